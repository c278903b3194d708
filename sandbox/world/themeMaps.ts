/*
 * Defines the themed maps, each of which gathers landmarks under a name, a short text, a marker
 * and a picture. Landmarks are referred to by key only, so their own data stays in one place, and
 * the finished entries go through `numbered` for export.
 */
import type { Subject } from '../pictures'
import type { LandmarkKey } from './landmarks'
import { numbered } from './numbered'
import type { View } from './pictures'

/** A map of landmarks that belong together. */
export interface ThemeMap {
  name: string
  digest: string
  /**
   * The drawing for this map, chosen apart from the animal in `view`. The two may differ: the
   * birding map has a kingfisher here and a bar-headed goose in its view.
   */
  marker: Subject
  /**
   * Light, far land and near ground, with an animal as an optional fourth part; the map of rocks
   * goes without one.
   */
  view: View
  /**
   * A landmark may belong to several maps: `weizhou` is in those of sea giants, reefs and rocks.
   * Code that joins the maps has to expect duplicates.
   */
  landmarks: LandmarkKey[]
}

/**
 * `satisfies` makes the compiler reject an unknown landmark key or marker, while the keys of the
 * maps stay exact for `ThemeMapKey`.
 */
const entries = {
  birding: {
    name: '观鸟圣地',
    digest: '从北方的芦苇荡到云南的鸟塘，一年里每个月都有一处正热闹。',
    marker: 'kingfisher',
    view: ['gold', 'summits', 'water', 'bar-headed-goose'],
    landmarks: [
      'qinghaiLake',
      'zhalong',
      'xingkai',
      'poyang',
      'yellowSea',
      'rongcheng',
      'yangxian',
      'baihualing',
      'yingjiang',
      'xixi',
    ],
  },
  seaGiants: {
    name: '海洋巨兽',
    digest: '太平洋的四个角落，鲸和海豚各有各的时间表。',
    marker: 'whale',
    view: ['gold', 'cliffs', 'sea', 'whale'],
    landmarks: ['weizhou', 'kaikoura', 'vavau', 'monterey'],
  },
  bigCats: {
    name: '大猫出没',
    digest: '虎、狮、豹和雪豹，各有各的山头。找它们以前，先认脚印。',
    marker: 'leopard',
    view: ['gold', 'savanna', 'grass', 'leopard'],
    landmarks: ['masaiMara', 'serengeti', 'samburu', 'ranthambore', 'tigerLeopardPark', 'angsai'],
  },
  polar: {
    name: '极地冰海',
    digest: '去南极要等那里的夏天，北极圈里冬天也有人出海。',
    marker: 'penguin',
    view: ['day', 'summits', 'ice', 'penguin'],
    landmarks: ['antarcticPeninsula', 'southGeorgia', 'svalbard', 'skjervoy', 'husavik'],
  },
  rainforests: {
    name: '热带雨林',
    digest: '湿、热、吵闹。从云南往南走，林子一片比一片高。',
    marker: 'frog',
    view: ['mist', 'forest', 'ferns', 'monkey'],
    landmarks: ['rainforest', 'elephantValley', 'yingjiang', 'danum'],
  },
  reefs: {
    name: '珊瑚花园',
    digest: '不会潜水也能去，有的地方站在齐腰深的水里就能看见鱼。',
    marker: 'clownfish',
    view: ['day', 'karst', 'sea', 'turtle'],
    landmarks: ['wuzhizhou', 'weizhou', 'rajaAmpat', 'jellyfishLake', 'heronIsland'],
  },
  plateau: {
    name: '高原秘境',
    digest: '平均海拔超过三千米。走慢一点，动物会自己出现在路边。',
    marker: 'donkey',
    view: ['day', 'summits', 'grass', 'donkey'],
    landmarks: ['qinghaiLake', 'hohXil', 'angsai', 'namtso', 'zoige'],
  },
  stars: {
    name: '沙海星空',
    digest: '离城市够远，也够干燥。没有月亮的晚上，抬头就是银河。',
    marker: 'two-hump-camel',
    view: ['night', 'dunes', 'sand', 'two-hump-camel'],
    landmarks: ['badainJaran', 'tarimPoplars', 'namtso', 'namib', 'merzouga'],
  },
  family: {
    name: '亲子自然',
    digest: '路好走，动物好找，孩子走累了有地方坐。',
    marker: 'baby-chick',
    view: ['mist', 'hills', 'water', 'duck'],
    landmarks: ['xixi', 'rongcheng', 'elephantValley', 'wolong', 'yangxian', 'yuanyang', 'redBeach'],
  },
  rocks: {
    name: '石头的故事',
    digest: '火山、雨水和风慢慢做出来的形状，大半坐高铁就能到。',
    marker: 'rock',
    view: ['gold', 'karst', 'water'],
    landmarks: ['liRiver', 'wulingyuan', 'huangshan', 'jiuzhaigou', 'changbai', 'weizhou'],
  },
  savanna: {
    name: '非洲草原',
    digest: '旱季从六月开始，动物都往有水的地方走，人也跟着走。',
    marker: 'elephant',
    view: ['dusk', 'savanna', 'grass', 'elephant'],
    landmarks: ['serengeti', 'masaiMara', 'amboseli', 'samburu', 'okavango'],
  },
  americas: {
    name: '美洲荒野',
    digest: '从阿拉斯加的白头海雕，一路看到安第斯山上的盐湖。',
    marker: 'bison',
    view: ['day', 'peaks', 'grass', 'bison'],
    landmarks: [
      'chilkat',
      'banff',
      'yellowstone',
      'monterey',
      'monarchReserve',
      'galapagos',
      'tambopata',
      'uyuni',
      'iguazu',
    ],
  },
} satisfies Record<string, ThemeMap>

/**
 * Follows the entries, so a new map extends this type by itself, and renaming a key shows up as a
 * type error wherever the old one is used.
 */
export type ThemeMapKey = keyof typeof entries
export const themeMaps = numbered<ThemeMapKey, ThemeMap>(6001, entries)

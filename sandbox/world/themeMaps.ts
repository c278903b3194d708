import type { Subject } from '../pictures'
import type { LandmarkKey } from './landmarks'
import { numbered } from './numbered'
import type { View } from './pictures'

/** Places that belong together, on a map of their own. */
export interface ThemeMap {
  name: string
  digest: string
  marker: Subject
  view: View
  landmarks: LandmarkKey[]
  /** The camera that shows them all. */
  centre: [latitude: number, longitude: number]
  zoom: number
}

const entries = {
  birding: {
    name: '观鸟圣地',
    digest: '从北方的芦苇荡到云南的鸟塘，一年里每个月都有一处正热闹。',
    marker: 'bird',
    view: ['gold', 'peaks', 'water', 'goose'],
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
    centre: [35, 112],
    zoom: 3,
  },
  seaGiants: {
    name: '海洋巨兽',
    digest: '哪片海有鲸，哪个月来，坐什么样的船去看，都标在这张图上。',
    marker: 'whale',
    view: ['gold', 'cliffs', 'sea', 'whale'],
    landmarks: ['weizhou', 'husavik', 'skjervoy', 'kaikoura', 'vavau', 'monterey', 'antarcticPeninsula'],
    centre: [20, 120],
    zoom: 2,
  },
  bigCats: {
    name: '大猫出没',
    digest: '虎、狮、豹和雪豹，各有各的山头。找它们以前，先认脚印。',
    marker: 'leopard',
    view: ['gold', 'savanna', 'grass', 'leopard'],
    landmarks: ['masaiMara', 'serengeti', 'samburu', 'ranthambore', 'tigerLeopardPark', 'angsai'],
    centre: [22, 82],
    zoom: 2,
  },
  polar: {
    name: '极地冰海',
    digest: '南北两头加起来，一年只有几个月能靠岸。',
    marker: 'penguin',
    view: ['day', 'peaks', 'ice', 'penguin'],
    landmarks: ['antarcticPeninsula', 'southGeorgia', 'svalbard', 'skjervoy', 'husavik'],
    centre: [5, -15],
    zoom: 1,
  },
  rainforests: {
    name: '热带雨林',
    digest: '湿、热、吵闹。这几片林子，都有能让你走到树冠高处的路。',
    marker: 'frog',
    view: ['mist', 'forest', 'ferns', 'monkey'],
    landmarks: ['rainforest', 'elephantValley', 'yingjiang', 'danum', 'tambopata', 'iguazu'],
    centre: [5, 60],
    zoom: 1,
  },
  reefs: {
    name: '珊瑚花园',
    digest: '不会潜水也能去，有的地方站在齐腰深的水里就能看见鱼。',
    marker: 'tropical-fish',
    view: ['day', 'karst', 'sea', 'turtle'],
    landmarks: ['wuzhizhou', 'weizhou', 'rajaAmpat', 'jellyfishLake', 'heronIsland'],
    centre: [0, 130],
    zoom: 3,
  },
  plateau: {
    name: '高原秘境',
    digest: '平均海拔超过三千米。走慢一点，动物会自己出现在路边。',
    marker: 'donkey',
    view: ['day', 'peaks', 'grass', 'donkey'],
    landmarks: ['qinghaiLake', 'hohXil', 'angsai', 'namtso', 'zoige'],
    centre: [34, 96.5],
    zoom: 5,
  },
  stars: {
    name: '沙海星空',
    digest: '离城市够远，也够干燥。没有月亮的晚上，抬头就是银河。',
    marker: 'two-hump-camel',
    view: ['night', 'dunes', 'sand', 'two-hump-camel'],
    landmarks: ['badainJaran', 'tarimPoplars', 'namtso', 'namib', 'merzouga', 'uyuni'],
    centre: [12, 25],
    zoom: 1,
  },
  family: {
    name: '亲子自然',
    digest: '路好走，动物好找，孩子走累了有地方坐。',
    marker: 'baby-chick',
    view: ['mist', 'hills', 'water', 'duck'],
    landmarks: ['xixi', 'rongcheng', 'elephantValley', 'wolong', 'yangxian', 'yuanyang', 'redBeach'],
    centre: [31, 110],
    zoom: 4,
  },
  rocks: {
    name: '石头的故事',
    digest: '火山、冰川、雨水和风，用几百万年做出来的形状。',
    marker: 'rock',
    view: ['mist', 'karst', 'water'],
    landmarks: ['liRiver', 'wulingyuan', 'huangshan', 'jiuzhaigou', 'changbai', 'yellowstone', 'banff', 'galapagos'],
    centre: [35, 165],
    zoom: 1,
  },
} satisfies Record<string, ThemeMap>

export type ThemeMapKey = keyof typeof entries
export const themeMaps = numbered<ThemeMapKey, ThemeMap>(6001, entries)

/*
 * Builds the two families of landmark filters, destinations and themes, from compact rows, and
 * then flattens them into one list of keywords. The level function gives each keyword its id and
 * view while the module loads, so the landmarks table must be ready by then. Levels keep the
 * grouping, whereas the flat list holds the same keyword objects without it.
 */
import { landmarks, type LandmarkKey } from './landmarks'
import type { View } from './pictures'

/** A keyword by which landmarks are filtered. */
export interface Keyword {
  id: number
  name: string
  view: View
  /**
   * Never empty for keywords built by level, because Row demands at least one landmark. The first
   * one matters most: it lends its view when the row has none.
   */
  landmarks: LandmarkKey[]
}

export interface KeywordLevel {
  /**
   * Must be a number written as a string, since level calculates the keyword ids from it.
   */
  id: string
  name: string
  keywords: Keyword[]
}

/** A keyword without a view of its own shows its first landmark. */
type Row = [name: string, landmarks: [LandmarkKey, ...LandmarkKey[]], view?: View]

/**
 * A keyword's id is 10,000 plus a hundred per level plus its place in the level: '日本', second in
 * level '1', gets 10,000 + 100 + 1 = 10,101. A level may therefore hold at most 100 rows before
 * its ids run into those of the next level number. Inserting or moving a row shifts the ids of the
 * rows after it, so append new rows where ids should stay as they are.
 */
const level = (id: string, name: string, rows: Row[]): KeywordLevel => ({
  id,
  name,
  keywords: rows.map(([keyword, at, view], place) => ({
    id: 10_000 + Number(id) * 100 + place,
    name: keyword,
    view: view ?? landmarks[at[0]].view,
    landmarks: at,
  })),
})

/**
 * A landmark need not be listed here to be reachable by keyword: rongcheng is missing under '中国'
 * but appears in a theme. '中国' shows the view of wulingyuan, the first in its list.
 */
export const destinations = [
  level('1', '亚洲', [
    [
      '中国',
      [
        'wulingyuan',
        'qinghaiLake',
        'rainforest',
        'liRiver',
        'jiuzhaigou',
        'wolong',
        'hulunbuir',
        'huangshan',
        'namtso',
        'zhalong',
        'yellowSea',
        'weizhou',
      ],
    ],
    ['日本', ['jigokudani']],
    ['印度', ['ranthambore']],
    ['尼泊尔', ['chitwan']],
    ['马来西亚', ['danum']],
    ['印度尼西亚', ['rajaAmpat']],
  ]),
  level('2', '欧洲', [
    ['冰岛', ['husavik']],
    ['挪威', ['skjervoy', 'svalbard']],
    ['法国', ['camargue']],
    ['俄罗斯', ['baikal']],
  ]),
  level('3', '非洲', [
    ['坦桑尼亚', ['serengeti']],
    ['肯尼亚', ['masaiMara', 'amboseli', 'samburu']],
    ['博茨瓦纳', ['okavango']],
    ['纳米比亚', ['namib']],
    ['摩洛哥', ['merzouga']],
  ]),
  level('4', '北美洲', [
    ['美国', ['yellowstone', 'chilkat', 'monterey']],
    ['加拿大', ['banff']],
    ['墨西哥', ['monarchReserve']],
  ]),
  level('5', '南美洲', [
    ['厄瓜多尔', ['galapagos']],
    ['秘鲁', ['tambopata']],
    ['阿根廷', ['iguazu']],
    ['玻利维亚', ['uyuni']],
  ]),
  level('6', '大洋洲', [
    ['澳大利亚', ['kangarooIsland', 'heronIsland']],
    ['新西兰', ['kaikoura']],
    ['汤加', ['vavau']],
    ['帕劳', ['jellyfishLake']],
  ]),
  level('7', '南极洲', [
    ['南极半岛', ['antarcticPeninsula']],
    ['南乔治亚岛', ['southGeorgia']],
  ]),
]

/**
 * Level ids must differ from those of the destinations, because both share one range of keyword
 * ids. Landmarks may recur freely, as weizhou does in four keywords of level '13'; a view of its
 * own then keeps such a keyword from looking like its first landmark.
 */
export const themes = [
  level('13', '海洋与岛屿', [
    ['出海看鲸', ['kaikoura', 'vavau', 'husavik', 'weizhou', 'monterey'], ['gold', 'cliffs', 'sea', 'whale']],
    ['珊瑚花园', ['rajaAmpat', 'heronIsland', 'wuzhizhou'], ['day', 'karst', 'sea', 'turtle']],
    ['与海豚同行', ['kaikoura']],
    ['企鹅海岸', ['southGeorgia', 'antarcticPeninsula']],
    ['退潮赶海', ['redBeach', 'yellowSea', 'weizhou']],
    ['海龟上岸', ['heronIsland', 'galapagos']],
    ['虎鲸峡湾', ['skjervoy']],
    ['海獭的湾', ['monterey']],
    ['无毒水母湖', ['jellyfishLake']],
    ['浮冰航行', ['antarcticPeninsula', 'svalbard']],
    ['天鹅过冬的湾', ['rongcheng']],
    ['火山岛', ['weizhou', 'galapagos'], ['dusk', 'cliffs', 'sea']],
    ['环礁与沙洲', ['heronIsland', 'jellyfishLake'], ['dawn', 'hills', 'sand']],
    ['候鸟滩涂', ['yellowSea', 'redBeach'], ['dawn', 'hills', 'water', 'bean-goose']],
    ['海豹晒太阳', ['monterey', 'antarcticPeninsula'], ['day', 'cliffs', 'water', 'harbour-seal']],
    ['浮潜入门', ['wuzhizhou', 'heronIsland']],
    ['海蚀崖', ['weizhou', 'kangarooIsland'], ['day', 'cliffs', 'sea']],
    ['峡湾看雪山', ['skjervoy', 'husavik'], ['dawn', 'peaks', 'sea']],
    ['海岛观星', ['heronIsland', 'vavau'], ['night', 'hills', 'sea']],
    ['海湾皮划艇', ['monterey', 'rajaAmpat'], ['mist', 'karst', 'sea']],
    ['座头鲸带娃', ['vavau']],
    ['沙漠入海', ['namib'], ['gold', 'dunes', 'sea']],
    ['海边的象龟', ['galapagos']],
    ['海岛上的袋鼠', ['kangarooIsland']],
  ]),
  level('14', '山野徒步', [
    ['峰林栈道', ['wulingyuan', 'huangshan']],
    ['雪山脚下', ['banff', 'amboseli', 'namtso']],
    ['高山草甸', ['zoige', 'changbai']],
    ['雨林步道', ['rainforest', 'danum', 'tambopata'], ['dawn', 'forest', 'ferns', 'butterfly']],
    ['湖边环线', ['kanas', 'jiuzhaigou', 'baikal']],
    ['峡谷穿越', ['angsai', 'chilkat'], ['gold', 'cliffs', 'grass', 'blue-sheep']],
  ]),
  level('15', '植物与花季', [
    ['胡杨金秋', ['tarimPoplars']],
    ['碱蓬红滩', ['redBeach'], ['dusk', 'hills', 'water']],
    ['夏日花海', ['hulunbuir', 'changbai', 'zoige'], ['day', 'hills', 'meadow', 'honeybee']],
    ['蕨与苔藓', ['shennongjia', 'wolong'], ['mist', 'forest', 'ferns']],
    ['山巅古松', ['huangshan']],
    ['望天树冠', ['rainforest'], ['gold', 'forest', 'ferns', 'bird']],
  ]),
  level('16', '地质与星空', [
    ['银河露营', ['namtso', 'badainJaran', 'merzouga']],
    ['喀斯特山水', ['liRiver', 'wulingyuan'], ['mist', 'karst', 'water']],
    ['沙丘日落', ['namib', 'badainJaran', 'merzouga']],
    ['间歇泉', ['yellowstone']],
    ['盐湖镜面', ['uyuni']],
    ['瀑布', ['iguazu', 'jiuzhaigou']],
  ]),
]

/**
 * Destinations come first, then themes, so the ids rise from 10,100 to 11,605.
 */
export const keywords = [...destinations, ...themes].flatMap((one) => one.keywords)

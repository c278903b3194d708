/*
 * Describes the guided trips on sale and joins them with the walks into one numbered record.
 * Departure dates are worked out when the module loads, as Saturdays at least ten days ahead, and
 * then serve as labels in `choices`. A process that keeps running therefore keeps the same dates.
 * Trips share the `Offer` shape with goods, so the shop prices and orders both in the same way.
 */
import { numbered, type Numbered } from '../numbered'
import type { View } from '../pictures'
import { departureDays } from '../seasonDays'
import type { Offer } from './offer'
import { walks } from './walks'

/**
 * Each view starts with three parts of a landscape, and some add an animal as a fourth. The casts
 * are needed because a bare array literal would be inferred as `string[]`.
 */
export const lineCategories = numbered(60_101, {
  desert: { name: '沙漠草原', view: ['gold', 'dunes', 'sand', 'two-hump-camel'] as View },
  wetland: { name: '湖泊湿地', view: ['dawn', 'hills', 'water', 'swan'] as View },
  sea: { name: '海岛海洋', view: ['day', 'cliffs', 'sea', 'dolphin'] as View },
  forest: { name: '走进森林', view: ['mist', 'forest', 'ferns'] as View },
  birds: { name: '四季观鸟', view: ['gold', 'hills', 'water', 'flamingo'] as View },
  savanna: { name: '非洲旷野', view: ['dusk', 'savanna', 'grass', 'elephant'] as View },
  peaks: { name: '高山峡谷', view: ['day', 'peaks', 'snow'] as View },
  polar: { name: '冰雪季节', view: ['dawn', 'summits', 'ice', 'penguin'] as View },
  karst: { name: '山石奇峰', view: ['mist', 'karst', 'ferns', 'monkey'] as View },
})

/**
 * Two lengths must be kept by hand, as the types do not check them: `views` follows the values of
 * the first choice, and `schedule` follows the days. `camelLakes` has three dates with three
 * views, and five days with five texts.
 */
export interface Trip extends Offer {
  category: keyof typeof lineCategories
  keywords: string[]
  /** One view for each value of the first choice. */
  views: [View, ...View[]]
  highlights: string[]
  /** One text for each day. */
  schedule: string[]
  stay: string
  traffic: string
  included: string
}

/**
 * These dates have names because `choices`, `soldOut` and `missing` must repeat exactly the same
 * label. `departures` loops until it has found all three, so the defaults serve only the type
 * checker.
 */
const [firstCamels = '', secondCamels = '', thirdCamels = ''] = departureDays('9–10月', 3)
/**
 * Gives every date the number 0, in date order. A label such as "1月9日" is not an integer key, so
 * the object keeps the order of insertion. If you change `count`, change the number of `views` in
 * that trip too.
 */
const leaving = (season: string, count: number) =>
  Object.fromEntries(departureDays(season, count).map((day) => [day, 0]))

/**
 * `satisfies` keeps the literal keys, from which the type of `lines` is made. The shop's first
 * cart names `rainforestNight` and the first orders name `cityBirds`, so those two must stay. A
 * walk with the same key as a trip here would replace it in `lines`, because the walks are spread
 * last.
 */
const entries = {
  camelLakes: {
    name: '双峰驼与沙漠湖泊五日',
    info: '跟着驼队走进巴丹吉林，在沙丘之间的湖边扎营。',
    category: 'desert',
    price: 5680,
    was: 6280,
    stock: 54,
    sold: 128,
    keywords: ['驼队', '沙漠湖泊', '星空'],
    choices: {
      出发日期: { [firstCamels]: 0, [secondCamels]: 0, [thirdCamels]: -300 },
      住宿: { 两人一帐: 0, 单人帐: 400 },
    },
    soldOut: `${thirdCamels},单人帐`,
    missing: `${secondCamels},单人帐`,
    views: [
      ['gold', 'dunes', 'sand', 'two-hump-camel'],
      ['dusk', 'dunes', 'sand', 'two-hump-camel'],
      ['day', 'dunes', 'water', 'two-hump-camel'],
    ],
    highlights: [
      '和双峰驼一起走四十公里，行李由它们背',
      '在四百多米高的沙丘上看日落',
      '没有灯的三个晚上，银河从东到西',
    ],
    schedule: [
      '阿拉善右旗集合，下午认识你的骆驼。',
      '走到第一个湖。湖水是咸的，岸边有一眼淡水泉。',
      '沿沙脊走，午后最热时休息，傍晚再出发。',
      '爬上必鲁图沙峰，晚上认星星。',
      '乘车出沙漠，中午解散。',
    ],
    stay: '四晚双人帐篷，备睡袋和防潮垫。早餐和晚餐由驼队的厨师做，午餐是路餐。',
    traffic: '集合地有往返金昌机场的接送车，约三小时。',
    included: '食宿、驼队、领队、保险。不含往返集合地的大交通。',
  },
  craneLake: {
    name: '草海越冬黑颈鹤三日',
    info: '清晨六点在湖边等，听一千只鹤同时醒来。',
    category: 'wetland',
    price: 1980,
    was: 2280,
    stock: 36,
    sold: 97,
    keywords: ['观鸟', '数鹤'],
    choices: { 出发日期: leaving('12月至次年2月', 2) },
    views: [
      ['dawn', 'hills', 'water'],
      ['mist', 'hills', 'water', 'bar-headed-goose'],
    ],
    highlights: ['每人一台单筒望远镜', '和巡护员一起数一次鹤', '夜里听斑头雁起飞'],
    schedule: ['威宁集合，傍晚看鹤归巢。', '天亮前到湖边，上午数鹤，下午走草甸。', '最后一次日出，早餐后解散。'],
    stay: '两晚湖边民宿，两人一间，有暖炉。',
    traffic: '威宁县城免费接送。',
    included: '住宿、两早两正餐、观鸟老师、望远镜、保险。',
  },
  whaleIsland: {
    name: '涠洲岛寻鲸四日',
    info: '跟研究船出海两次，拍下它们的背鳍。',
    category: 'sea',
    price: 3280,
    was: 3280,
    stock: 48,
    sold: 211,
    keywords: ['观鲸', '公民科学'],
    choices: { 出发日期: leaving('1–4月', 3) },
    views: [
      ['day', 'cliffs', 'sea', 'whale'],
      ['dawn', 'cliffs', 'sea', 'whale'],
      ['gold', 'cliffs', 'sea', 'whale'],
    ],
    highlights: ['看见鲸的机会约八成，没看见可以再来一次', '照片进入鲸的档案', '退潮时走一段火山海岸'],
    schedule: [
      '北海乘船上岛，晚上听鲸的故事。',
      '第一次出海。',
      '第二次出海，下午整理照片。',
      '看火山岩上的水洼，午后返回。',
    ],
    stay: '三晚岛上客栈，两人一间。',
    traffic: '含北海往返涠洲岛的船票。',
    included: '住宿、船票、出海、科考老师、保险。',
  },
  rainforestNight: {
    name: '版纳雨林夜观两日',
    info: '打着手电走两公里，认识三十种不睡觉的邻居。',
    category: 'forest',
    price: 680,
    was: 780,
    stock: 60,
    sold: 436,
    keywords: ['夜观', '亲子'],
    choices: { 人群: { 成人: 0, 儿童: -180 } },
    views: [
      ['night', 'forest', 'ferns'],
      ['dusk', 'forest', 'ferns'],
    ],
    highlights: ['只用红光，不惊动它们', '六岁以上都能走', '发光的蘑菇，运气好能看见'],
    schedule: ['下午认脚印，天黑后夜观两小时。', '清晨听鸟叫，上午解散。'],
    stay: '一晚树屋，蚊帐完好。',
    traffic: '景洪市区集合，含往返车。',
    included: '住宿、一早一晚餐、手电、雨靴、保险。',
  },
  cityBirds: {
    name: '奥森早鸟一日',
    info: '从日出开始的三小时，足够遇见二十种鸟。',
    category: 'wetland',
    price: 128,
    was: 158,
    stock: 80,
    sold: 1024,
    keywords: ['城市', '新手友好'],
    views: [['dawn', 'forest', 'water', 'duck']],
    highlights: ['望远镜可以借', '结束时你会有自己的第一份名录'],
    schedule: ['日出时在南门集合，沿湖走三公里，三小时后结束。'],
    stay: '当日往返，请自带早餐。',
    traffic: '地铁8号线森林公园南门站。',
    included: '观鸟老师、望远镜、保险。',
  },
  blueSheep: {
    name: '祁连山寻找岩羊四日',
    info: '它们贴着崖壁走路，像在看一本竖着的地图。',
    category: 'desert',
    price: 4380,
    was: 4680,
    stock: 24,
    sold: 63,
    keywords: ['摄影', '高原'],
    choices: { 出发日期: leaving('7–8月', 2) },
    views: [
      ['day', 'peaks', 'grass', 'blue-sheep'],
      ['gold', 'peaks', 'meadow', 'blue-sheep'],
    ],
    highlights: ['摄影师同行，车改装了拍摄窗', '清晨和傍晚各拍一次', '有机会遇见雪豹的脚印'],
    schedule: ['西宁集合，进山。', '在高山草甸等岩羊下来喝水。', '换一条山谷，傍晚看它们回到崖上。', '返回西宁。'],
    stay: '三晚牧民家，有氧气。',
    traffic: '全程越野车，每车三位客人。',
    included: '食宿、用车、摄影师、保险。',
  },
} satisfies Record<string, Trip>

/** The lines above, and walks at the landmarks. */
export const lines: Numbered<keyof typeof entries, Trip> = {
  ...numbered(75_001, entries),
  ...numbered(75_101, walks),
}

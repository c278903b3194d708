/*
 * Holds ready-made trip plans, each with its texts, its filters and the landmarks it visits. The
 * plans are first written as a plain object, which the compiler checks against FastPlan, and then
 * go through numbered with 6601. Season, duration and points are free text that nothing here
 * compares, so a change to one may call for a change to the others.
 */
import type { Priority } from '../../src/api/records/planner'
import type { LandmarkKey } from './landmarks'
import { numbered } from './numbered'
import type { View } from './pictures'

/** A ready-made trip plan. */
interface FastPlan {
  name: string
  tags: string[]
  season: string
  duration: string
  /** The travellers whom the trip suits, with the app's numbers: 1 for families, 2 for seniors, 3 for both. */
  suits: number
  priorities: Priority[]
  themes: string[]
  summary: string
  /**
   * One line can cover several days: grasslandDays lasts seven days but has three lines, for day
   * 1, days 2–4 and days 5–7.
   */
  points: string[]
  landmarks: LandmarkKey[]
  view: View
}

/**
 * The values of suits add up: craneWinter has 3, which is 1 for families plus 2 for seniors, and
 * grasslandDays has 0, for neither.
 */
const entries = {
  geeseSummer: {
    name: '斑头雁的夏天',
    tags: ['观鸟', '青海湖', '自驾'],
    season: '5–7月',
    duration: '5天',
    suits: 1,
    priorities: ['month', 'theme'],
    themes: ['观鸟'],
    summary: '从西宁出发，逆时针绕湖一圈，把两个清晨留给布哈河口。',
    points: [
      '第1天：西宁到二郎剑，傍晚在湖东沙地找普氏原羚。',
      '第2天：住到湖北岸的泉吉，下午先认路。',
      '第3天：五点半到布哈河口，斑头雁带着雏鸟下水。',
      '第4天：黑马河看日出，沿湖骑行二十公里。',
      '第5天：翻过日月山回西宁。',
    ],
    landmarks: ['qinghaiLake', 'zoige'],
    view: ['dawn', 'summits', 'water', 'bar-headed-goose'],
  },
  rainforestNights: {
    name: '跟着蛙声进雨林',
    tags: ['雨林', '夜观', '亲子'],
    season: '11月至次年4月',
    duration: '4天',
    suits: 1,
    priorities: ['theme', 'region'],
    themes: ['野生动物', '植物与花季'],
    summary: '白天在树冠上走，夜里打着手电找蛙，最后一天去看象。',
    points: [
      '第1天：到勐腊，天黑后在旅馆后面先听一遍蛙声。',
      '第2天：望天树走廊，早上八点前人最少。',
      '第3天：夜观两小时，穿长裤和雨靴。',
      '第4天：野象谷，沿高架栈道慢慢走。',
    ],
    landmarks: ['rainforest', 'elephantValley'],
    view: ['gold', 'forest', 'ferns'],
  },
  craneWinter: {
    name: '冬天去看大湖的鸟',
    tags: ['候鸟', '湿地', '慢行'],
    season: '11月至次年3月',
    duration: '4天',
    suits: 3,
    priorities: ['month', 'region', 'theme'],
    themes: ['观鸟'],
    summary: '一条不赶路的线：每天只去一片湖，中午回住处休息。',
    points: [
      '第1天：到鄱阳湖边的吴城，日落时去望湖亭。',
      '第2天：沿大堤走三公里，小天鹅就在浅滩上。',
      '第3天：转去荣成，住在天鹅湖边。',
      '第4天：早饭前再看一次天鹅起飞。',
    ],
    landmarks: ['poyang', 'rongcheng'],
    view: ['mist', 'hills', 'water', 'swan'],
  },
  grasslandDays: {
    name: '草原上的七天',
    tags: ['大迁徙', '摄影'],
    season: '7–10月',
    duration: '7天',
    suits: 0,
    priorities: ['month', 'theme'],
    themes: ['野生动物'],
    summary: '在马拉河两岸各住三晚，等角马自己决定哪天过河。',
    points: ['第1天：内罗毕飞往马赛马拉。', '第2–4天：清晨和傍晚各出去一次。', '第5–7天：过境到塞伦盖蒂北部。'],
    landmarks: ['masaiMara', 'serengeti', 'amboseli'],
    view: ['gold', 'savanna', 'grass', 'zebra'],
  },
  whaleIsland: {
    name: '到火山岛等鲸',
    tags: ['看鲸', '海岛', '周末'],
    season: '1–4月',
    duration: '3天',
    suits: 1,
    priorities: ['month', 'region', 'theme'],
    themes: ['海洋与岛屿'],
    summary: '出海两次，一次看天气，一次看运气。',
    points: ['第1天：北海乘船上岛，傍晚看火山岩。', '第2天：七点出海，备好晕船药。', '第3天：天气好就再出海一次。'],
    landmarks: ['weizhou', 'wuzhizhou'],
    view: ['dusk', 'cliffs', 'sea', 'whale'],
  },
} satisfies Record<string, FastPlan>

/**
 * The satisfies above checks the entries without widening their type, so keyof typeof entries is
 * the union of the five plan names. Had entries been declared as a Record with string keys, it
 * would be just string.
 */
export const fastPlans = numbered<keyof typeof entries, FastPlan>(6601, entries)

/*
 * Lists travel themes with their display texts, a subject and the landmarks that belong to them,
 * then numbers them. The entries are written first under readable keys, so that the numbered table
 * can take its key type from them.
 */
import type { Subject } from '../pictures/subjects'
import type { LandmarkKey } from './landmarks'
import { numbered } from './numbered'

/** A theme for which people like to travel at present. */
interface HotTheme {
  name: string
  line: string
  season: string
  duration: string
  subject: Subject
  landmarks: LandmarkKey[]
}

/**
 * With satisfies, the keys stay literal for keyof typeof entries, and subjects such as 'whale' are
 * checked as Subject instead of widening to string. A landmark may serve several themes:
 * elephantValley is in both rainforest and children. Seasons and durations are free text, so
 * '4–5月、11–12月' can name two periods.
 */
const entries = {
  cranes: {
    name: '追随鹤群',
    line: '一年里跟着鹤走两趟：春天看舞，冬天看群。',
    season: '4–5月、11–12月',
    duration: '4–6天',
    subject: 'red-crowned-crane',
    landmarks: ['zhalong', 'poyang', 'zoige', 'yellowSea'],
  },
  whales: {
    name: '与鲸同行',
    line: '每片海都有自己的鲸季，总有一处正当时。',
    season: '全年',
    duration: '5–8天',
    subject: 'whale',
    landmarks: ['weizhou', 'kaikoura', 'vavau', 'monterey', 'husavik'],
  },
  migration: {
    name: '草原大迁徙',
    line: '百万只角马过河，只用几分钟就能看懂什么叫远方。',
    season: '7–10月',
    duration: '7–10天',
    subject: 'zebra',
    landmarks: ['serengeti', 'masaiMara', 'amboseli'],
  },
  starlight: {
    name: '银河露营',
    line: '离城市足够远，抬头就是另一张地图。',
    season: '5–11月',
    duration: '3–4天',
    subject: 'tent',
    landmarks: ['badainJaran', 'namtso', 'tarimPoplars', 'namib'],
  },
  rainforest: {
    name: '雨林夜行',
    line: '关掉手电等一分钟，森林才开始说话。',
    season: '全年',
    duration: '3–5天',
    subject: 'frog',
    landmarks: ['rainforest', 'elephantValley', 'danum', 'tambopata'],
  },
  children: {
    name: '带孩子看动物',
    line: '路好走，动物好找，走累了有地方坐。',
    season: '3–5月',
    duration: '2–3天',
    subject: 'panda',
    landmarks: ['xixi', 'wolong', 'elephantValley', 'yangxian'],
  },
} satisfies Record<string, HotTheme>

export const hotThemes = numbered<keyof typeof entries, HotTheme>(6501, entries)

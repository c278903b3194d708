/*
 * Links the interests that a user can choose to the theme labels of the groups. Choices arrive as
 * ids, and labelsOf turns them into the labels by which fitting groups can be picked.
 */
import type { Subject } from '../pictures'
import { numbered } from './numbered'
import type { LabelKey } from './themeLabels'

interface Interest {
  name: string
  subject: Subject
  /** The theme labels whose groups fit the interest. */
  labels: LabelKey[]
}

const entries = {
  // These are the five interests that the app offers at its first start.
  safari: { name: '经典游猎之旅', subject: 'zebra', labels: ['cats', 'migration'] },
  photography: { name: '独特摄影地标', subject: 'camera', labels: ['lakes', 'desert', 'ice'] },
  culture: { name: '自然文化体验', subject: 'canoe', labels: ['plants', 'rocks', 'mountains'] },
  family: { name: '亲子友好旅行', subject: 'baby-chick', labels: ['shore', 'city'] },
  children: { name: '儿童博物教育', subject: 'magnifying-glass-tilted-left', labels: ['city', 'nightForest'] },
  birds: { name: '候鸟与湿地', subject: 'bar-headed-goose', labels: ['migration', 'lakes'] },
  ocean: { name: '鲸豚与海洋', subject: 'whale', labels: ['whales', 'shore'] },
  rainforest: { name: '雨林与夜观', subject: 'frog', labels: ['rainforest', 'nightForest'] },
  stars: { name: '沙漠与星空', subject: 'two-hump-camel', labels: ['desert'] },
  polar: { name: '极地与冰川', subject: 'penguin', labels: ['ice'] },
  plants: { name: '植物与四季', subject: 'maple-leaf', labels: ['plants'] },
  rocks: { name: '火山与岩石', subject: 'rock', labels: ['rocks'] },
} satisfies Record<string, Interest>

export type InterestKey = keyof typeof entries
export const interests = numbered<InterestKey, Interest>(1, entries)

/**
 * Collects the labels through a Set, so overlapping interests add a label once: the ids of safari
 * and birds give cats, migration and lakes, although both list migration. Unknown or repeated ids
 * change nothing, and an empty list gives an empty set, which means no labels and not all of them.
 */
export const labelsOf = (ids: number[]): Set<LabelKey> =>
  new Set(
    Object.values(interests)
      .filter(({ id }) => ids.includes(id))
      .flatMap(({ labels }) => labels),
  )

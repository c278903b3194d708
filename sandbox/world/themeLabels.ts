/*
 * Holds the titles and pictures of the theme labels and numbers them, with the key type taken from
 * the entries themselves.
 */
import { numbered } from './numbered'
import type { View } from './pictures'

interface Label {
  title: string
  /** The title covers the foot of the picture, so only a butterfly shows above it. */
  view: View
}

/**
 * `satisfies` checks each entry against `Label` but keeps the exact keys. With a plain
 * `Record<string, Label>` annotation, `LabelKey` would widen to any string and a misspelt key
 * would go unnoticed.
 */
const entries = {
  migration: { title: '候鸟迁徙', view: ['dusk', 'summits', 'water'] },
  nightForest: { title: '雨林夜行', view: ['night', 'forest', 'ferns'] },
  rainforest: { title: '雨林清晨', view: ['mist', 'forest', 'ferns'] },
  lakes: { title: '高原湖泊', view: ['day', 'peaks', 'water'] },
  cats: { title: '草原大猫', view: ['gold', 'savanna', 'grass'] },
  ice: { title: '极地冰海', view: ['day', 'summits', 'ice'] },
  shore: { title: '亲子赶海', view: ['dawn', 'cliffs', 'water'] },
  whales: { title: '跟着鲸走', view: ['gold', 'cliffs', 'sea'] },
  desert: { title: '沙漠星空', view: ['night', 'dunes', 'sand'] },
  mountains: { title: '山野邻居', view: ['mist', 'forest', 'ferns'] },
  city: { title: '城市自然', view: ['dawn', 'hills', 'meadow'] },
  plants: { title: '跟着植物走', view: ['gold', 'peaks', 'meadow', 'butterfly'] },
  rocks: { title: '石头的故事', view: ['mist', 'karst', 'water'] },
} satisfies Record<string, Label>

export type LabelKey = keyof typeof entries
export const themeLabels = numbered<LabelKey, Label>(8001, entries)

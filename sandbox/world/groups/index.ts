/*
 * Merges three label tables into one table of groups keyed by name, writes the label into each
 * group and passes the result on for numbering.
 */
import { numbered, type Numbered } from '../numbered'
import type { LabelKey } from '../themeLabels'
import type { Group } from './group'
import { nearby } from './nearby'
import { water } from './water'
import { wild } from './wild'

export type { Reference } from './group'

export type LabelledGroup = Group & { label: LabelKey }

/**
 * Names must differ across all labels, because fromEntries keeps only the last group of a name.
 * The first group under migration, for example, ends up at '跟着鸟鸣去旅行' with label 'migration'.
 */
const labelled: Record<string, LabelledGroup> = Object.fromEntries(
  Object.entries({ ...water, ...wild, ...nearby })
    .flatMap(([label, groups]) => groups.map((group) => ({ ...group, label: label as LabelKey })))
    .map((group) => [group.name, group]),
)

export const groups: Numbered<string, LabelledGroup> = numbered(4001, labelled)

import { numbered } from '../numbered'
import type { LabelKey } from '../themeLabels'
import type { GroupsByLabel } from './group'
import { birdsAndWater } from './birdsAndWater'

export type { Group, Reference } from './group'

const byLabel: GroupsByLabel = { ...birdsAndWater }

export const groups = numbered(
  4001,
  Object.fromEntries(
    Object.entries(byLabel)
      .flatMap(([label, list]) => list.map((group) => ({ ...group, label: label as LabelKey })))
      .map((group) => [group.name, group]),
  ),
)

import type { ActivityGroup, ActivityItem } from '@/api/records/activities'
import type { Id } from '@/api/records/common'
import { listOf } from '@/utils/listOf'

/** An item with its heading. Pages are counted in items, so a page may end within a group. */
export interface Entry {
  /** Contains the heading, since an item may stand under two, and the type. Empty when the item has no id. */
  id: string
  labelId: Id
  label: string
  item: ActivityItem
}

export const entriesOf = (groups: ActivityGroup[] | null | undefined): Entry[] =>
  listOf(groups).flatMap(({ activityLabelId, activityLabel: label = '', activityRelationVos }) => {
    const labelId = activityLabelId ?? label
    return listOf(activityRelationVos).map((item) => ({
      id: item.id ? `${labelId} ${item.type} ${item.id}` : '',
      labelId,
      label,
      item,
    }))
  })

export interface Shown {
  label: string
  items: ActivityItem[]
}

/** Groups neighbouring items with the same heading, whichever pages they came with. */
export function groupsOf(entries: Entry[]): Shown[] {
  const groups: Shown[] = []
  entries.forEach(({ labelId, label, item }, place) => {
    if (place && entries[place - 1]!.labelId === labelId) groups.at(-1)!.items.push(item)
    else groups.push({ label, items: [item] })
  })
  return groups
}

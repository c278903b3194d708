/*
 * Follows items from the server's groups to flat entries and back to groups, with the entries of
 * two pages joined in between.
 */
import { expect, test } from 'vitest'
import type { ActivityGroup } from '@/api/records/activities'
import { entriesOf, groupsOf } from './activityGroups'

/**
 * Each item gets its id as target and name too, but no type.
 */
const group = (activityLabelId: number, activityLabel: string, ...ids: number[]): ActivityGroup => ({
  activityLabelId,
  activityLabel,
  activityRelationVos: ids.map((id) => ({ id, targetId: id, name: `${id}` })),
})

test('a group may go on over two pages, and an item without contents is left out', () => {
  const first = entriesOf([group(1, 'A', 1, 2, 3), group(4, 'none'), group(2, 'B', 4, 5)])
  const second = entriesOf([group(2, 'B', 6), group(3, 'C', 1)])
  const groups = groupsOf([...first, ...second])
  expect(groups.map(({ label, items }) => [label, items.map(({ id }) => id)])).toEqual([
    ['A', [1, 2, 3]],
    ['B', [4, 5, 6]],
    ['C', [1]],
  ])
  // Item 1 stands under both A and C, yet all 3 + 2 + 1 + 1 entries have different ids, because
  // the id contains the heading.
  expect(new Set([...first, ...second].map(({ id }) => id)).size).toBe(7)
  expect(entriesOf(null)).toEqual([])
})

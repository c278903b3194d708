import { pageOf } from './pageOf'

/** One page of a long list of items, grouped by label. A group may continue on the next page. */
export function pageOfGroups<Label, Item>(
  items: [Label, Item][],
  page: number,
  limit: number,
  idOf: (label: Label) => unknown,
): [Label, Item[]][] {
  const groups: [Label, Item[]][] = []
  for (const [label, item] of pageOf(items, { page, limit })) {
    const last = groups.at(-1)
    if (last && idOf(last[0]) === idOf(label)) last[1].push(item)
    else groups.push([label, [item]])
  }
  return groups
}

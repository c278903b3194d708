import type { GuideGroup, GuideItem, GuidePage } from '@/api/records/landmark'

const PAGE = 30

const keyOf = (item: GuideItem): string =>
  `${item.type ?? ''}_${item.targetId || item.id || item.contentId || item.courseId || item.articleId || ''}`

export const itemsOf = ({ landmarkContentRelationVos }: GuideGroup): GuideItem[] => landmarkContentRelationVos ?? []

const groupOf = ({ labelId, label }: GuideGroup) => labelId ?? label

/** A group that goes on over a page border is one again. An item that comes again takes its earlier place. */
export function joinedGroups(groups: GuideGroup[]): GuideGroup[] {
  const joined: GuideGroup[] = []
  for (const group of groups) {
    const last = joined.at(-1)
    if (!last || groupOf(last) !== groupOf(group)) {
      joined.push(group)
      continue
    }
    const items = new Map([...itemsOf(last), ...itemsOf(group)].map((item) => [keyOf(item), item]))
    joined[joined.length - 1] = { ...last, landmarkContentRelationVos: [...items.values()] }
  }
  return joined
}

/** By the number of pages if it is told, else by that of all items, else by a short page. */
export function isLastGuidePage(answer: GuidePage | null, shown: GuideGroup[], asked: number): boolean {
  const { records, current, pages, total } = answer ?? {}
  if (!records?.length) return true
  if (Number(pages) > 0) return (Number(current) || asked) >= Number(pages)
  if (Number(total) > 0) return new Set(shown.flatMap(itemsOf).map(keyOf)).size >= Number(total)
  return records.flatMap(itemsOf).length < PAGE
}

const bare = (text?: string | null) => String(text ?? '').replace(/\s/g, '')

/** The group that a link means: by its name, else by its id; -1 while none is there. */
export function findGroup(groups: GuideGroup[], name: string, id: string): number {
  const named = name ? groups.findIndex(({ label }) => bare(label) === bare(name)) : -1
  if (named >= 0 || !id) return named
  return groups.findIndex(({ labelId }) => String(labelId ?? '') === id)
}

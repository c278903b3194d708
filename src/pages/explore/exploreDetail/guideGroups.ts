import type { GuideGroup, GuideItem, GuidePage } from '@/api/records/landmark'
import { listOf } from '@/utils/listOf'

const PAGE = 30

const keyOf = (item: GuideItem): string =>
  `${item.type ?? ''}_${item.targetId || item.id || item.contentId || item.courseId || item.articleId || ''}`

export const itemsOf = ({ landmarkContentRelationVos }: GuideGroup): GuideItem[] => listOf(landmarkContentRelationVos)

const groupOf = ({ labelId, label }: GuideGroup) => labelId ?? label

/** Joins the parts of a group that goes on over two pages. A repeated item keeps its earlier place. */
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

/** Decides by the number of pages if the answer has it, else by the number of all items, else by a short page. */
export function isLastGuidePage(answer: GuidePage | null, shown: GuideGroup[], asked: number): boolean {
  const { records, current, pages, total } = answer ?? {}
  if (!records?.length) return true
  if (Number(pages) > 0) return (Number(current) || asked) >= Number(pages)
  if (Number(total) > 0) return new Set(shown.flatMap(itemsOf).map(keyOf)).size >= Number(total)
  return records.flatMap(itemsOf).length < PAGE
}

const bare = (text?: string | null) => String(text ?? '').replace(/\s/g, '')

/** Finds the group of a link by its name, else by its id. Answers -1 when it is not there. */
export function findGroup(groups: GuideGroup[], name: string, id: string): number {
  const named = name ? groups.findIndex(({ label }) => bare(label) === bare(name)) : -1
  if (named >= 0 || !id) return named
  return groups.findIndex(({ labelId }) => String(labelId ?? '') === id)
}

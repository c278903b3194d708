/*
 * Turns a tap on one item of a list into the next step of a tap chain. Id, title and type are
 * worked out once, so `content` and `meta` agree, and the answer of `continueTapChain` goes back
 * unchanged.
 */
import type { ActivityItem } from '@/api/records/activities'
import { continueTapChain } from '@/composables/startTapChain'
import type { Page } from '@/composables/usePage'
import type { ChainRef } from '@/log/behaviorChain'

const place = {
  pageName: '专题详情',
  url: 'pages/lineAndCommodity/specialDetail',
  componentName: 'subject-collection-detail',
  componentTitle: '专题合集',
}

/** Adds the tap on a topic's card to the journey. Answers null when there is no journey. */
export function activityChainRef(
  page: Page,
  ref: ChainRef | null | undefined,
  item: ActivityItem,
  index: number,
): ChainRef | null {
  // `||` also passes over 0 and empty texts: targetId 0 with id 12 gives '12', and with neither
  // the id is ''.
  const contentId = String(item.targetId || item.id || '')
  const contentTitle = item.name || item.courseCollectName || item.course_collect_name || ''
  // The fallback is for the log fields only; `targetPage` below tests `item.type` itself.
  const contentType = item.type || 'collect'
  return continueTapChain(page, ref, {
    chainKey: 'special-detail-child',
    step: 'collection_click',
    eventName: 'specialDetailCollectionClick',
    place,
    content: { contentId, contentTitle, contentType },
    meta: {
      itemId: contentId,
      itemTitle: contentTitle,
      itemType: contentType,
      targetPage: item.type === 'speciesChecklist' ? 'pages/explore/list' : 'pages/newKnowledge/article/articleCollect',
    },
    extra: { listIndex: String(index) },
  })
}

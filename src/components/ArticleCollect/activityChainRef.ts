import type { ActivityItem } from '@/api/records/activities'
import type { Page } from '@/composables/usePage'
import type { ChainRef } from '@/log/behaviorChain'

const chainKey = 'special-detail-child'
const pageInfo = {
  pageName: '专题详情',
  url: 'pages/lineAndCommodity/specialDetail',
  componentName: 'subject-collection-detail',
  componentTitle: '专题合集',
}

/** Adds the tap on a topic's card to the journey; without one there is nothing to add to. */
export function activityChainRef(
  page: Page,
  ref: ChainRef | null | undefined,
  item: ActivityItem,
  index: number,
): ChainRef | null {
  if (!ref?.chainId) return null
  const contentId = String(item.targetId || item.id || '')
  const contentTitle = item.name || item.courseCollectName || item.course_collect_name || ''
  const contentType = item.type || 'collect'
  const current = { ...pageInfo, contentId, contentTitle, contentType }
  const told = {
    itemId: contentId,
    itemTitle: contentTitle,
    itemType: contentType,
    targetPage: item.type === 'speciesChecklist' ? 'pages/explore/list' : 'pages/newKnowledge/article/articleCollect',
  }
  page.restoreBehaviorChain(ref, { chainKey, pageInfo, entry: current, autoEnter: false })
  page.pushBehaviorStep('collection_click', {
    chainKey,
    eventName: 'specialDetailCollectionClick',
    pageInfo,
    current,
    title: contentTitle,
    type: contentType,
    extra: { ...told, listIndex: String(index) },
  })
  return page.createBehaviorChainRef(chainKey, told)
}

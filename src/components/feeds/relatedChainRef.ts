import type { CourseWaterfallItem } from '@/api/records/feeds'
import type { Page } from '@/composables/usePage'
import type { ChainRef } from '@/log/behaviorChain'

const article = {
  pageName: '文章详情',
  url: 'pages/newKnowledge/article/courseArticle',
  componentName: 'article-related-content',
  componentTitle: '相关文章推荐',
}

/** Adds the tap on related content to the journey; without one there is nothing to add to. */
export function relatedChainRef(
  page: Page,
  ref: ChainRef | null,
  item: CourseWaterfallItem,
  targetPage: string,
): ChainRef | null {
  if (!ref) return null
  const chainKey = ref.chainKey || 'course-waterfall-related'
  const content = {
    contentId: String(item.targetId || item.id || ''),
    contentTitle: item.course_collect_name || item.courseCollectName || item.title || '',
    contentType: item.type || '',
  }
  const current = { ...article, ...content }
  const extra = {
    relatedContentId: content.contentId,
    relatedContentTitle: content.contentTitle,
    relatedContentType: content.contentType,
    targetPage,
  }
  page.restoreBehaviorChain(ref, { chainKey, pageInfo: article, entry: current, autoEnter: false })
  page.pushBehaviorStep('related_content_click', {
    chainKey,
    eventName: 'sortDetailArticleRelatedContentClick',
    pageInfo: article,
    current,
    title: content.contentTitle,
    type: content.contentType,
    extra,
  })
  return page.createBehaviorChainRef(chainKey, extra)
}

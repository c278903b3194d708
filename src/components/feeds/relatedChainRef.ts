/*
 * Describes a tap on a related item for `continueTapChain`, which gets the page, the current
 * journey and the content that was tapped. The content's id, title and type are sent twice, once
 * as the content itself and once among the extra fields.
 */
import type { CourseWaterfallItem } from '@/api/records/feeds'
import { continueTapChain } from '@/composables/startTapChain'
import type { Page } from '@/composables/usePage'
import type { ChainRef } from '@/log/behaviorChain'

const article = {
  pageName: '文章详情',
  url: 'pages/newKnowledge/article/courseArticle',
  componentName: 'article-related-content',
  componentTitle: '相关文章推荐',
}

/** Adds the tap on related content to the user's journey, if there is one. */
export function relatedChainRef(
  page: Page,
  ref: ChainRef | null,
  item: CourseWaterfallItem,
  targetPage: string,
): ChainRef | null {
  // `||` also passes over 0 and an empty text, so a `targetId` of 0 falls back to `id`. With
  // neither, the result is '' and not 'undefined'.
  const contentId = String(item.targetId || item.id || '')
  const contentTitle = item.course_collect_name || item.courseCollectName || item.title || ''
  const contentType = item.type || ''
  return continueTapChain(page, ref, {
    chainKey: ref?.chainKey || 'course-waterfall-related',
    step: 'related_content_click',
    eventName: 'sortDetailArticleRelatedContentClick',
    place: article,
    content: { contentId, contentTitle, contentType },
    meta: {
      relatedContentId: contentId,
      relatedContentTitle: contentTitle,
      relatedContentType: contentType,
      targetPage,
    },
  })
}

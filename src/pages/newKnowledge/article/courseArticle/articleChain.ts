/*
 * Describes the article reader for the log: its steps, its enter and exit events, and the data
 * sent along. The article is read through a function at each call, so the log follows when another
 * article takes its place, while the collection's id stays the one given at setup. The names for
 * cards stand apart, because one step serves two kinds of cards.
 */
import type { Id } from '@/api/records/common'
import type { Course } from '@/api/records/courses'
import type { ContentChain, StepNames } from '@/composables/useContentChain'

const named = (component: string, title: string, event: string): StepNames => ({ component, title, event })

/**
 * `satisfies` checks every entry but keeps the exact keys, from which the type of the permitted
 * steps is derived. `inline_card_click` has only an event here, as its component and title depend
 * on the card and come from `cardNames`.
 */
const steps = {
  related_article_click: named('article-related-reading', '相关阅读点击', 'sortDetailArticleRelatedArticleClick'),
  related_landmark_click: named(
    'article-related-landmark',
    '相关文章关联地标',
    'sortDetailArticleRelatedLandmarkClick',
  ),
  collect_view: named('article-collect-view', '查看合集', 'sortDetailArticleCollectView'),
  share: named('article-share', '文章分享', 'sortDetailArticleShare'),
  like: named('article-like', '文章点赞', 'sortDetailArticleLike'),
  collect: named('article-collect', '文章收藏', 'sortDetailArticleCollect'),
  comment: named('article-comment', '文章评论', 'sortDetailArticleComment'),
  follow: named('article-follow', '关注作者', 'articleDetailFollowClick'),
  author_click: named('article-author', '作者主页', 'articleDetailAuthorClick'),
  audio_play: named('article-audio-play', '播放音频', 'articleDetailAudioPlay'),
  audio_add: named('article-audio-add', '添加音频', 'articleDetailAudioAdd'),
  audio_list: named('article-audio-list', '查看音频列表', 'articleDetailAudioList'),
  more_action: named('article-more', '更多操作', 'articleDetailMoreAction'),
  image_preview: named('article-image', '文章图片预览', 'articleDetailImagePreview'),
  product_click: named('article-product', '文章内商品点击', 'articleDetailProductClick'),
  inline_card_click: { event: 'sortDetailArticleInlineCardClick' },
  inline_video_play: named('article-inline-video', '文内视频播放', 'sortDetailArticleInlineVideoPlay'),
} satisfies Record<string, StepNames>

/** The steps of the reader for the log. The reader continues a journey from another page but begins none of its own. */
export const articleChain = (article: () => Course | null, collectId: Id): ContentChain<keyof typeof steps> => ({
  pageName: '文章详情页',
  chainKey: 'sort-detail-course',
  component: 'sort-detail-course',
  title: '文章详情',
  type: 'course',
  // Null until an article is there.
  content: () => {
    const shown = article()
    return shown && { contentId: shown.id, contentTitle: shown.title, contentType: 'course' }
  },
  // An id of 0 means no collection and is logged as an empty string, whether it is the number 0 or
  // the text "0". An id of "12" stays "12".
  extra: () => ({
    articleId: String(article()?.id ?? ''),
    articleTitle: article()?.title ?? '',
    collectId: Number(collectId) === 0 ? '' : String(collectId),
  }),
  enter: { step: 'detail_enter', event: 'sortDetailArticleEnter' },
  exit: { event: 'sortDetailArticleExit', component: 'sort-detail-course-exit', title: '文章离开' },
  ends: { hide: 'hide', unload: 'page-unload' },
  steps,
})

/** Both kinds of cards log the same step under names of their own. */
export const cardNames = (isList: boolean) =>
  isList
    ? { component: 'article-inline-species-list', title: '文内物种列表卡片点击' }
    : { component: 'article-inline-species-card', title: '文内物种卡片点击' }

/*
 * Describes a moment's page for the log and hands that description to `useMomentJourney`. The
 * moment comes in as a function, so `content` and `extra` read whatever moment is there when they
 * are called. The chain key is built at setup from the query's id, without waiting for the moment.
 */
import type { Moment } from '@/api/records/feeds'
import type { ContentChain } from '@/composables/useContentChain'
import { stepNames, useMomentJourney } from '@/composables/useMomentJourney'
import type { Page } from '@/composables/usePage'

const names = stepNames('article', 'articleDetail')
/**
 * `Step` is derived from these keys, so a key added here also becomes a permitted step name.
 */
const steps = {
  share: names('share', '图文分享', 'Share'),
  more_open: names('more-open', '打开更多操作', 'MoreOpen'),
  more_action: names('more', '更多操作', 'MoreAction'),
  image_preview: names('image', '图文图片预览', 'ImagePreview'),
  author_click: names('author', '作者主页', 'AuthorClick'),
  follow: names('follow', '关注作者', 'FollowClick'),
  comment: names('comment', '图文评论', 'Comment'),
  like: names('like', '图文点赞', 'Like'),
  collect: names('collect', '图文收藏', 'Collect'),
}
type Step = keyof typeof steps

const chainOf = (id: string | undefined, moment: () => Moment | null): ContentChain<Step> => ({
  pageName: 'ugc图文详情页',
  chainKey: `article-detail-${id || 'page'}`,
  component: 'article-detail-page',
  title: 'ugc图文详情页',
  // Null as long as there is no moment.
  content: () => {
    const shown = moment()
    return shown && { contentId: shown.id, contentTitle: shown.title ?? '', contentType: 'moment-article' }
  },
  // Before the moment is there, each field is an empty string, not the text "undefined", since `??
  // ''` applies inside `String`.
  extra: () => ({
    momentId: String(moment()?.id ?? ''),
    momentTitle: moment()?.title ?? '',
    ownerId: String(moment()?.owner?.uid ?? ''),
  }),
  begins: () => ({ scene: 'article', enterEventName: 'articleDetailEnter', enterStepName: 'enter' }),
  enter: { event: 'articleDetailEnter' },
  exit: { event: 'articleDetailExit', component: 'article-detail-exit', title: 'ugc图文详情离开' },
  ends: { hide: 'hide', unload: 'destroy' },
  steps,
})

/** The steps on the page of a moment with pictures, for the log. */
export const useMomentChain = (page: Page, moment: () => Moment | null) =>
  useMomentJourney(page, chainOf(page.query.id, moment))

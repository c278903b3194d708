import type { Moment } from '@/api/records/feeds'
import { useContentChain, type ContentChain } from '@/composables/useContentChain'
import type { Page } from '@/composables/usePage'
import type { ChainRef } from '@/log/behaviorChain'
import { onPageHide, onPageUnload } from '@/platform/lifecycle'

/** Every step also tells its own event among the rest. */
const names = (component: string, title: string, event: string) => ({
  component: `article-${component}`,
  title,
  event: `articleDetail${event}`,
  extra: { eventName: `articleDetail${event}` },
})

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
  content: () => {
    const shown = moment()
    return shown && { contentId: shown.id, contentTitle: shown.title ?? '', contentType: 'moment-article' }
  },
  extra: () => ({
    momentId: String(moment()?.id ?? ''),
    momentTitle: moment()?.title ?? '',
    ownerId: String(moment()?.owner?.uid ?? ''),
  }),
  begins: () => ({ scene: 'article', enterEventName: 'articleDetailEnter', enterStepName: 'enter' }),
  enter: { event: 'articleDetailEnter' },
  exit: { event: 'articleDetailExit', component: 'article-detail-exit', title: 'ugc图文详情离开' },
  steps,
})

interface Fields {
  contentId?: string
  contentTitle?: string
  contentType?: string
  [field: string]: string | undefined
}

/** The journey through a moment. Each step answers the reference for the page that it may open. */
export function useMomentChain(page: Page, moment: () => Moment | null) {
  const chain = chainOf(page.query.id, moment)
  const { enter, end, stepTo } = useContentChain(page, chain)

  /** Who leaves before the moment has come has left it all the same. */
  let hasLeft = false
  function leave(exitType: 'back' | 'hide' | 'destroy'): void {
    if (!hasLeft) end(exitType)
    hasLeft = true
  }
  onPageHide(() => leave('hide'))
  onPageUnload(() => leave('destroy'))

  return {
    enter,
    leave,
    step(name: Step, fields: Fields = {}): ChainRef | null {
      const { contentId, contentTitle, contentType } = { ...chain.content(), ...fields }
      return stepTo(name, fields, { content: { contentId, contentTitle, contentType } })
    },
  }
}

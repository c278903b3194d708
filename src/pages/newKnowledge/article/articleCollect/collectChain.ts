/*
 * Describes a collection's page and its two steps for the log. The collection is read through a
 * function at each call, so one description serves both before and after loading. `extra` is the
 * common source: `goesOn` and `begins` call it again to fill their `meta`.
 */
import type { Id } from '@/api/records/common'
import type { CollectInfo } from '@/api/records/courses'
import type { ContentChain } from '@/composables/useContentChain'

/** The steps of the page for the log. Nothing is logged before the collection has loaded. */
export function collectChain(collection: () => CollectInfo | null, cameFrom: Id): ContentChain<'item_click' | 'share'> {
  const extra = () => {
    // The empty object stands in for a collection that is null, so all three fields become empty
    // strings.
    const { id, courseCollectName, description } = collection() ?? {}
    return {
      collectId: String(id ?? ''),
      collectTitle: courseCollectName ?? '',
      collectDescription: description ?? '',
    }
  }
  return {
    pageName: '文章合集',
    chainKey: 'article-collect',
    component: 'article-collect-page',
    title: '文章合集页',
    type: 'articleCollect',
    // Null until the collection is there.
    content: () => {
      const shown = collection()
      return (
        shown && {
          contentId: shown.id,
          contentTitle: shown.courseCollectName ?? '',
          contentType: 'articleCollect',
        }
      )
    },
    extra,
    enter: { event: 'articleCollectEnter', extra: { sourceChainId: cameFrom } },
    goesOn: () => ({ meta: extra() }),
    // `chainTitle` equals `collectTitle` in `meta`, as both come from `extra`.
    begins: () => ({ scene: 'article_collect', chainTitle: extra().collectTitle, meta: extra() }),
    steps: {
      item_click: {
        event: 'articleCollectItemClick',
        component: 'article-collect-item',
        title: '文章合集单集点击',
        extra: { eventName: 'articleCollectItemClick' },
      },
      share: {
        event: 'articleCollectShare',
        component: 'article-collect-share',
        title: '文章合集分享',
        extra: { eventName: 'articleCollectShare' },
      },
    },
  }
}

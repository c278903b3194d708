/*
 * Connects the species list page to the log through `useContentChain`. The page gives its
 * checklist and filters as functions and gets back `enter` and `step`. A step is about the
 * checklist unless the caller names other content, and `step` shapes that content into the fields
 * and the record before it passes them to `stepTo`.
 */
import { useContentChain, type Content } from '@/composables/useContentChain'
import type { Page } from '@/composables/usePage'

/**
 * The keys are also the names that `step` accepts, so a new step needs only an entry here.
 */
const steps = {
  card_view: { event: 'speciesList_card_view', title: '查看物种卡片' },
  popup_close: { event: 'speciesList_popup_close', component: 'species-card-close', title: '关闭物种卡片' },
  collect: { event: 'speciesList_collect', title: '物种收藏' },
  uncollect: { event: 'speciesList_uncollect', title: '取消物种收藏' },
  detail_click: { event: 'speciesList_detail_click', component: 'view-species-detail', title: '查看物种详情' },
  filter_change: { event: 'speciesList_filter_change' },
  search_submit: { event: 'speciesList_search_submit', component: 'species-search-input', title: '提交物种搜索' },
  back_click: { event: 'speciesList_back_click', component: 'species-list-back', title: '返回物种列表来源页' },
}

interface Listed {
  checklist: () => { id: string; name: string }
  /** The present filters. */
  choices: () => Record<string, string>
}

/** The journey through the species list, for the log. */
export function useSpeciesListChain(page: Page, { checklist, choices }: Listed) {
  const about = () => ({ checklistId: checklist().id, checklistTitle: checklist().name })
  // Serves both as the chain's content and as the default of `step`, where it is evaluated anew at
  // each call.
  const itself = (): Content => {
    const { id, name } = checklist()
    return { contentId: id, contentTitle: name, contentType: 'species-checklist' }
  }
  const { enter, stepTo } = useContentChain(page, {
    pageName: '物种筛选页',
    chainKey: 'species-list',
    component: 'species-list-page',
    title: '物种筛选页',
    content: itself,
    extra: about,
    choices,
    enter: { event: 'speciesListEnter' },
    exit: { event: 'speciesListExit', component: 'species-list-exit', title: '物种筛选页离开' },
    ends: { unload: 'page-unload' },
    goesOn: () => ({ scene: 'speciesList', meta: about() }),
    // An empty checklist name falls back to the page's title.
    begins: () => ({ scene: 'speciesList', meta: about(), chainTitle: checklist().name || '物种筛选页' }),
    steps,
  })

  return {
    enter,
    /** Logs a step about `content`, which the record also names among its fields. Returns the next page's reference. */
    step(name: keyof typeof steps, content = itself(), extra = {}, told: Parameters<typeof stepTo>[2] = {}) {
      // The id becomes a string, and a missing one becomes an empty string. `extra` comes last, so
      // its fields win over those of the content.
      const fields = { ...content, contentId: String(content.contentId ?? ''), ...extra }
      // `told` is spread first, so it can add options but can't replace the content or the
      // record's type.
      return stepTo(name, fields, { ...told, content, record: { type: content.contentType } })
    },
  }
}

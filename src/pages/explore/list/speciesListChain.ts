/*
 * Builds the description of the species list's journey that the log works with: names, events and
 * the steps a user can take. It logs nothing itself. The checklist and the filters come in as
 * functions, so what is read from them is as fresh as the call that asks for it.
 */
import type { ContentChain } from '@/composables/useContentChain'

/**
 * The names under which a step can be logged; each has its entry in `steps` below.
 */
type Step =
  | 'card_view'
  | 'popup_close'
  | 'collect'
  | 'uncollect'
  | 'detail_click'
  | 'filter_change'
  | 'search_submit'
  | 'back_click'

/** The steps of the species list for the log. `choices` gives the present filters. */
export function speciesListChain(
  checklist: () => { id: string; name: string },
  choices: () => Record<string, string>,
): ContentChain<Step> {
  // Shared by `extra`, `goesOn` and `begins`, so that all three name the same checklist.
  const about = () => ({ checklistId: checklist().id, checklistTitle: checklist().name })
  return {
    pageName: '物种筛选页',
    chainKey: 'species-list',
    component: 'species-list-page',
    title: '物种筛选页',
    // A function, because the checklist's name may change after the chain was built.
    content: () => ({
      contentId: checklist().id,
      contentTitle: checklist().name,
      contentType: 'species-checklist',
    }),
    extra: about,
    choices,
    enter: { event: 'speciesListEnter', record: { type: 'speciesList' } },
    exit: {
      event: 'speciesListExit',
      component: 'species-list-exit',
      title: '物种筛选页离开',
      record: { type: 'speciesList' },
    },
    ends: { unload: 'page-unload' },
    goesOn: () => ({ scene: 'speciesList', meta: about() }),
    // An empty name, as before the checklist is known, falls back to the page's own title.
    begins: () => ({ scene: 'speciesList', meta: about(), chainTitle: checklist().name || '物种筛选页' }),
    steps: {
      card_view: { event: 'speciesList_card_view', title: '查看物种卡片' },
      popup_close: { event: 'speciesList_popup_close', component: 'species-card-close', title: '关闭物种卡片' },
      collect: { event: 'speciesList_collect', title: '物种收藏' },
      uncollect: { event: 'speciesList_uncollect', title: '取消物种收藏' },
      detail_click: { event: 'speciesList_detail_click', component: 'view-species-detail', title: '查看物种详情' },
      filter_change: { event: 'speciesList_filter_change' },
      search_submit: {
        event: 'speciesList_search_submit',
        component: 'species-search-input',
        title: '提交物种搜索',
      },
      back_click: { event: 'speciesList_back_click', component: 'species-list-back', title: '返回物种列表来源页' },
    },
  }
}

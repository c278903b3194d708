/*
 * Describes the planner page to useContentChain: its names in the log, its enter and exit events
 * and its four steps. The time of the latest show is kept here, and the way out turns it into the
 * length of the stay.
 */
import { useContentChain } from '@/composables/useContentChain'
import type { Page } from '@/composables/usePage'
import { onPageShow } from '@/platform/lifecycle'

/** The steps of the planner for the log. `choices` gives the number of choices so far. */
export function usePlannerChain(page: Page, choices: () => Record<string, string>) {
  // In ms, and set anew at each show, so the time that the page was hidden does not count in the
  // next stay.
  let shownAt = 0
  onPageShow(() => void (shownAt = Date.now()))

  return useContentChain(page, {
    pageName: '行程规划页',
    chainKey: 'travel-plan',
    component: 'travel-plan-planner',
    title: '行程规划页',
    type: 'travel_plan',
    content: (stepTitle = '行程规划') => ({ contentTitle: stepTitle, contentType: 'planner' }),
    begins: () => ({ scene: 'travel_plan', chainTitle: '行程规划' }),
    entersAgain: true,
    enter: {
      event: 'travelPlanPlannerPageEnter',
      component: 'travel-plan-planner-page',
      title: '行程规划页面进入',
      // A getter, so the choices are counted when the field is read, not when this object is
      // built.
      get extra() {
        return choices()
      },
    },
    exit: {
      event: 'travelPlanPlannerPageLeave',
      component: 'travel-plan-planner-page-exit',
      title: '行程规划页面离开',
    },
    ends: { hide: 'hide', unload: 'unload' },
    // Shown at 1000 and left at 4500, the page logs a stayTime of "3500".
    wayOut: (triggerType) => ({ triggerType, stayTime: String(Date.now() - shownAt), ...choices() }),
    steps: {
      next_step: { event: 'travelPlanPlannerNextStep', component: 'travel-plan-next', title: '下一步' },
      prev_step: { event: 'travelPlanPlannerPrevStep', component: 'travel-plan-prev', title: '上一步' },
      submit: { event: 'travelPlanPlannerSubmit', component: 'travel-plan-submit', title: '智能匹配目的地' },
      theme_precise: {
        event: 'travelPlanThemePreciseClick',
        component: 'travel-plan-theme-precise',
        title: '探索更多细分主题',
      },
    },
  })
}

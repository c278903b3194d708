import { shallowRef } from 'vue'
import { useContentChain } from '@/composables/useContentChain'
import type { Page } from '@/composables/usePage'

/** Continues the journey that led to a trip. Without such a journey nothing is logged. */
export function useResultChain(page: Page, isFastTravel: boolean) {
  const { id = '', title = '' } = page.query
  const name = isFastTravel ? '快捷出行推荐方案' : '智能筛选匹配结果'
  // The log has always had this name with an invisible letter in it.
  const component = 'fast-travel-match\u200c-results'
  const record = { type: 'travel_plan' }
  const chain = useContentChain(page, {
    pageName: `${name}页`,
    chainKey: 'travel-plan',
    component,
    title: name,
    content: (stepTitle) =>
      stepTitle
        ? { contentTitle: stepTitle, contentType: 'result' }
        : { contentId: id, contentTitle: title, contentType: 'travelmatch' },
    enter: { event: 'travelPlanFilterResultEnter', record: { title, type: 'travelPlan' } },
    exit: { event: 'travelPlanFilterResultExit', title: `${name}页离开`, content: {} },
    ends: { unload: 'unload' },
    wayOut: () => ({}),
    steps: {
      toggle_route: {
        event: 'travelPlanRouteToggle',
        component: 'travel-plan-route-toggle',
        title: '路线建议展开收起',
        record,
      },
      replanning: {
        event: 'travelPlanReplanningClick',
        component: 'travel-plan-replanning',
        title: '重新规划',
        record,
      },
    },
  })
  chain.enter()
  const chainRef = shallowRef(chain.refOf())
  return {
    /** The journey so far, for the page that opens next. */
    chainRef,
    step: (...told: Parameters<typeof chain.stepTo>) => void (chainRef.value = chain.stepTo(...told)),
  }
}

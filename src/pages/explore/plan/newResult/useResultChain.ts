import { shallowRef } from 'vue'
import { continueTapChain } from '@/composables/startTapChain'
import { useContentChain } from '@/composables/useContentChain'
import type { Page } from '@/composables/usePage'

const KEY = 'travel-plan'

const steps = {
  toggle_route: { event: 'travelPlanRouteToggle', component: 'travel-plan-route-toggle', title: '路线建议展开收起' },
  replanning: { event: 'travelPlanReplanningClick', component: 'travel-plan-replanning', title: '重新规划' },
}

/** Continues the journey that led to a trip. Without such a journey nothing is logged. */
export function useResultChain(page: Page, isFastTravel: boolean) {
  const { id = '', title = '' } = page.query
  const name = isFastTravel ? '快捷出行推荐方案' : '智能筛选匹配结果'
  const pageName = `${name}页`
  const chain = useContentChain(page, {
    pageName,
    chainKey: KEY,
    // The log has always had this name with an invisible letter in it.
    component: 'fast-travel-match\u200c-results',
    title: name,
    content: () => ({ pageName: name, contentId: id, contentTitle: title, contentType: 'travelmatch' }),
    enter: { event: 'travelPlanFilterResultEnter', record: { title, type: 'travelPlan' } },
    exit: { event: 'travelPlanFilterResultExit', title: `${pageName}离开`, content: {} },
    ends: { unload: 'unload' },
    wayOut: () => ({}),
    steps: {},
  })
  chain.enter()
  const chainRef = shallowRef(chain.refOf())

  return {
    /** The journey so far, for the page that opens next. */
    chainRef,
    /** In the log, each step is also the new entry of the journey. */
    step(step: keyof typeof steps, meta: Record<string, string> = {}): void {
      const { event: eventName, component: componentName, title: componentTitle } = steps[step]
      chainRef.value = continueTapChain(page, chainRef.value, {
        chainKey: KEY,
        step,
        eventName,
        place: { pageName, url: page.route, componentName, componentTitle },
        content: { contentTitle: componentTitle, contentType: 'result' },
        type: 'travel_plan',
        meta,
      })
    },
  }
}

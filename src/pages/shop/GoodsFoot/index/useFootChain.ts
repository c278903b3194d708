import type { Page } from '@/composables/usePage'
import { onPageShow, onPageUnload } from '@/platform/lifecycle'

const KEY = 'goods-foot-page'

const steps = {
  tab_click: ['goods-foot-tab', '浏览记录分类切换', 'goodsFootTabClick'],
  swiper_change: ['goods-foot-swiper', '浏览记录分类滑动', 'goodsFootSwiperChange'],
  edit_toggle: ['goods-foot-edit', '浏览记录编辑切换', 'goodsFootEditToggle'],
  edit_cancel: ['goods-foot-edit-cancel', '浏览记录退出编辑', 'goodsFootEditCancel'],
} as const

/** The visit to the history, from its first show to its end; `leaving` is what the end tells. */
export function useFootChain(page: Page, leaving: () => Record<string, string>) {
  const placeOf = (componentName = KEY, componentTitle = '浏览记录页') => {
    const pageInfo = { pageName: '浏览记录', url: 'pages/shop/GoodsFoot/index', componentName, componentTitle }
    return { pageInfo, current: { ...pageInfo, contentId: '', contentTitle: componentTitle, contentType: 'page' } }
  }

  let hasEntered = false
  onPageShow(() => {
    if (hasEntered) return
    hasEntered = true
    const { pageInfo, current } = placeOf()
    const enter = { enterEventName: 'goodsFootEnter', enterStepName: 'enter', autoEnter: false }
    page.startBehaviorChain({ scene: 'goods-foot', chainKey: KEY, pageInfo, source: current, entry: current, ...enter })
    const eventName = 'goodsFootEnter'
    page.pushBehaviorStep('enter', { chainKey: KEY, eventName, pageInfo, current, countAsAction: false })
  })
  onPageUnload(() => {
    const extra = { exitType: 'unload', ...leaving() }
    page.endBehaviorChain({
      chainKey: KEY,
      exitEventName: 'goodsFootExit',
      ...placeOf('goods-foot-exit', '浏览记录离开'),
      extra,
    })
  })

  return function step(name: keyof typeof steps, extra: Record<string, string> = {}): void {
    const [component, title, eventName] = steps[name]
    page.pushBehaviorStep(name, { chainKey: KEY, eventName, ...placeOf(component, title), extra, countAsAction: true })
  }
}

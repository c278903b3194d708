import { useContentChain, type StepNames } from '@/composables/useContentChain'
import type { Page } from '@/composables/usePage'
import { onPageShow } from '@/platform/lifecycle'

const KEY = 'goods-foot-page'
const TITLE = '浏览记录页'

const named = (event: string, component: string, title: string): StepNames => ({ event, component, title })

/** The journey of one visit to the history, for the log. `leaving` gives the fields of its last record. */
export function useFootChain(page: Page, leaving: () => Record<string, string>) {
  // Each visit begins a journey of its own, also when another one led here.
  const { enter, step } = useContentChain(
    { ...page, chainRef: null },
    {
      pageName: '浏览记录',
      chainKey: KEY,
      component: KEY,
      title: TITLE,
      content: (contentTitle = TITLE) => ({ contentTitle, contentType: 'page' }),
      begins: () => ({ scene: 'goods-foot' }),
      enter: named('goodsFootEnter', KEY, TITLE),
      exit: {
        ...named('goodsFootExit', 'goods-foot-exit', '浏览记录离开'),
        content: { contentTitle: '浏览记录离开', contentType: 'page' },
      },
      wayOut: (exitType) => ({ exitType, ...leaving() }),
      steps: {
        tab_click: named('goodsFootTabClick', 'goods-foot-tab', '浏览记录分类切换'),
        swiper_change: named('goodsFootSwiperChange', 'goods-foot-swiper', '浏览记录分类滑动'),
        edit_toggle: named('goodsFootEditToggle', 'goods-foot-edit', '浏览记录编辑切换'),
        edit_cancel: named('goodsFootEditCancel', 'goods-foot-edit-cancel', '浏览记录退出编辑'),
      },
      ends: { unload: 'unload' },
    },
  )
  onPageShow(() => enter())
  return step
}

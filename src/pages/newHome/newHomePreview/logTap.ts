import { initData, writeMainLog, type BehaviorArgs } from '@/log/alilog'
import { trackEvent, writeEventLog } from '@/log/eventTracker'
import { useAppStore } from '@/store'

/** The page's records name the home tab, which it previews. */
export const home = { url: 'pages/newHome/newHome', pageName: '首页' }

interface Tap {
  code: string
  title: string
  event: string
  /** What the event calls the component. */
  component: string
  /** What the event is about. */
  content?: object
  args?: BehaviorArgs
  itemType?: string
}

/** The two records of one tap. */
export function logTap({ code, title, event, component, content = {}, args = {}, itemType = '' }: Tap): void {
  writeMainLog('click', {
    ...initData(),
    ...{ page_code: home.url, page_title: home.pageName, module_code: code, module_title: title },
    ...{ user_id: useAppStore().userInfo.uid || '', item_type: itemType, args },
  })
  writeEventLog(trackEvent(event, content, { ...home, componentName: code, componentTitle: component }))
}

import { useAppStore } from '@/store'
import { initData, setArgs, writeMainLog, type BehaviorArgs, type BehaviorRecord } from './alilog'
import { trackEvent, writeEventLog } from './eventTracker'

interface Tap {
  bhvType?: string
  moduleCode?: string
  moduleTitle?: string
  /** When given, an event record is written too. */
  eventName?: string
  eventData?: object
  /** Where the event calls the module something else. */
  eventTitle?: string
  /** Without a `useid` it is the signed-in user's; null is nobody's. */
  args?: BehaviorArgs
  itemType?: string
  /** The record to start from in place of the page's fresh one. */
  customLog?: () => BehaviorRecord
}

/** The two writes of one tap in one call, its event record, then its behaviour record: both name the given page. */
export function createPageClickTracker({ pageCode = '', pageTitle = '' } = {}) {
  return ({
    bhvType = 'click',
    moduleCode = '',
    moduleTitle = '',
    eventName = '',
    eventData = {},
    eventTitle = moduleTitle,
    args: item = {},
    itemType = '',
    customLog,
  }: Tap): BehaviorRecord => {
    const store = useAppStore()
    const userId = (store.isLogin && store.userInfo.uid) || ''
    const record = customLog?.() ?? {
      ...initData(),
      page_code: pageCode,
      page_title: pageTitle,
      user_id: userId,
      item_type: itemType,
    }
    const { useid = userId } = item
    const args = setArgs(
      item.id || null,
      item.collcet_id || null,
      item.title || null,
      item.pic || null,
      item.desc || null,
      item.user_name || null,
      useid || null,
      item.type || null,
      item.publish_time || null,
      item.index ?? null,
      item.count ?? null,
    )
    if (eventName) {
      const component = { componentName: moduleCode, componentTitle: eventTitle }
      writeEventLog(trackEvent(eventName, eventData, { pageName: pageTitle, url: pageCode, ...component }))
    }
    return writeMainLog(bhvType, { ...record, module_code: moduleCode, module_title: moduleTitle, args })
  }
}

/** What belongs to the home tab writes in its name wherever it stands. */
export const homeTab = { pageCode: 'pages/newHome/newHome', pageTitle: '首页' }
export const trackHomeTap = createPageClickTracker(homeTab)

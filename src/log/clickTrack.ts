import { useAppStore } from '@/store'
import { initData, setItem, writeMainLog, type BehaviorArgs, type BehaviorRecord } from './alilog'
import { trackEvent, writeEventLog, type PageInfo } from './eventTracker'

/** The fields of a tap, as pages name them. */
export interface Tap {
  bhvType?: string
  moduleCode?: string
  moduleTitle?: string
  /** With a name, the tap also writes an event record. */
  eventName?: string
  eventData?: object
  /** The module's title in the event record, if it differs there. */
  eventTitle?: string
  /** The item that was tapped. */
  args?: BehaviorArgs
  itemType?: string
}

/** Writes the event record of a tap that has an event, then its behaviour record, which starts from `record`. */
export function writeTap(tap: Tap, place: PageInfo, record: Partial<BehaviorRecord>): BehaviorRecord {
  const { bhvType = 'click', moduleCode = '', moduleTitle = '', eventName, eventData = {} } = tap
  if (eventName) {
    const component = { componentName: moduleCode, componentTitle: tap.eventTitle ?? moduleTitle }
    writeEventLog(trackEvent(eventName, eventData, { ...place, ...component }))
  }
  return writeMainLog(bhvType, { ...record, module_code: moduleCode, module_title: moduleTitle })
}

interface TrackedTap extends Tap {
  /** The record to start with, instead of a new one for the page. */
  customLog?: () => BehaviorRecord
}

/**
 * This function belongs to the interface of the module. The app's own taps go through `logTap` of `usePage`. Empty fields
 * of the item are sent as null. An item without `useid` gets the id of the logged-in user, and an item with null gets none.
 */
export function createPageClickTracker({ pageCode = '', pageTitle = '' } = {}) {
  return ({ args: item = {}, itemType = '', customLog, ...tap }: TrackedTap): BehaviorRecord => {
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
    const args = setItem({
      id: item.id || null,
      collcet_id: item.collcet_id || null,
      title: item.title || null,
      pic: item.pic || null,
      desc: item.desc || null,
      user_name: item.user_name || null,
      useid: useid || null,
      type: item.type || null,
      publish_time: item.publish_time || null,
      index: item.index ?? null,
      count: item.count ?? null,
    })
    return writeTap(tap, { pageName: pageTitle, url: pageCode }, { ...record, args })
  }
}

/** Components of the home tab log their taps under the home tab, even when they stand on another page. */
export const homeTab = { url: 'pages/newHome/newHome', pageName: '首页' }

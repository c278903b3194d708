import { useAppStore } from '@/store'
import { initData, setArgs, writeMainLog, type BehaviorArgs, type BehaviorRecord } from './alilog'
import type { TrackedEvent } from './eventTracker'

interface Tap {
  bhvType?: string
  moduleCode?: string
  moduleTitle?: string
  /** When given, an event record is written too. */
  eventName?: string
  eventData?: object
  args?: BehaviorArgs
  /** The record to start from in place of the page's fresh one. */
  customLog?: () => BehaviorRecord
}

interface PageOfTap {
  writeEventFun(eventName: string, content: object, componentTitle: string, componentName: string): TrackedEvent
}

/** The two writes of one tap in one call: its event record, then its behaviour record. */
export function createPageClickTracker(page: PageOfTap, { pageCode = '', pageTitle = '' } = {}) {
  return ({
    bhvType = 'click',
    moduleCode = '',
    moduleTitle = '',
    eventName = '',
    eventData = {},
    args: item = {},
    customLog,
  }: Tap): BehaviorRecord => {
    const store = useAppStore()
    const userId = (store.isLogin && store.userInfo.uid) || ''
    const record = customLog?.() ?? {
      ...initData(),
      page_code: pageCode,
      page_title: pageTitle,
      user_id: userId,
    }
    const args = setArgs(
      item.id || null,
      item.collcet_id || null,
      item.title || null,
      item.pic || null,
      item.desc || null,
      item.user_name || null,
      item.useid || userId || null,
      item.type || null,
      item.publish_time || null,
      item.index ?? null,
      item.count ?? null,
    )
    if (eventName) page.writeEventFun(eventName, eventData, moduleTitle, moduleCode)
    return writeMainLog(bhvType, { ...record, module_code: moduleCode, module_title: moduleTitle, args })
  }
}

import type { Page } from '@/composables/usePage'
import type { BehaviorArgs, BehaviorRecord } from './alilog'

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

/** The two writes of one tap in one call: its event record, then its behaviour record. */
export function createPageClickTracker(
  page: Pick<Page, 'alilog' | 'store' | 'writeEventFun'>,
  { pageCode = '', pageTitle = '' } = {},
) {
  return ({
    bhvType = 'click',
    moduleCode = '',
    moduleTitle = '',
    eventName = '',
    eventData = {},
    args: item = {},
    customLog,
  }: Tap): BehaviorRecord => {
    const { alilog, store, writeEventFun } = page
    const userId = (store.isLogin && store.userInfo.uid) || ''
    const record = customLog?.() ?? {
      ...alilog.initData(),
      page_code: pageCode,
      page_title: pageTitle,
      user_id: userId,
    }
    const args = alilog.setArgs(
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
    if (eventName) writeEventFun(eventName, eventData, moduleTitle, moduleCode)
    return alilog.writeMainLog(bhvType, { ...record, module_code: moduleCode, module_title: moduleTitle, args })
  }
}

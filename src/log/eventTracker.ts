import type { Id } from '@/api/records/common'
import { isTab } from '@/platform/navigation'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { randomUuid } from '@/utils/uuid'
import { beHaviorLog } from './alilog'
import { createLogQueue } from './logClient'

/** The place of an event. Callers may add fields, which are sent too. */
export interface PageInfo {
  pageName?: string
  url?: string
  componentName?: string
  componentTitle?: string
  pageTitle?: string
  [field: string]: unknown
}

export interface TrackedEvent {
  eventIds: string[]
  pageInfo: PageInfo
  browsePath: string
  accessChain: { eventId: string; currentPageInfo: PageInfo }[]
  user_id?: Id
  imei?: Id
  [field: string]: unknown
}

/** Keeps the path of events since the page where the present chain began. */
export class EventTracker {
  private eventIds: string[] = []
  private accessChain: TrackedEvent['accessChain'] = []
  private browsePath: string[] = []
  private chainRootUrl = ''
  private hasLeftRoot = false
  private lastPageUrl = ''

  track(content: object, pageInfo: PageInfo): TrackedEvent {
    this.moveTo(pageInfo.url ?? '')
    const eventId = randomUuid()
    const { url = '', componentName } = pageInfo
    this.eventIds.push(eventId)
    this.accessChain.push({ eventId, currentPageInfo: pageInfo })
    this.browsePath.push(componentName ? `${url}@${componentName}` : url)
    return {
      ...content,
      eventIds: [...this.eventIds],
      pageInfo,
      browsePath: this.browsePath.join(','),
      accessChain: [...this.accessChain],
    }
  }

  private moveTo(page: string): void {
    if (isTab(page) && this.lastPageUrl && this.lastPageUrl !== page) this.restartAt(page)
    if (!this.chainRootUrl) this.chainRootUrl = page
    if (this.chainRootUrl && page && page !== this.chainRootUrl) this.hasLeftRoot = true
    if (this.chainRootUrl && page === this.chainRootUrl && this.hasLeftRoot) this.restartAt(page)
    this.lastPageUrl = page
  }

  private restartAt(root: string): void {
    this.eventIds = []
    this.accessChain = []
    this.browsePath = []
    this.chainRootUrl = root || this.chainRootUrl
    this.hasLeftRoot = false
    this.lastPageUrl = this.chainRootUrl
  }
}

const tracker = new EventTracker()

/** Adds an event to the path. The event's name does not go into the record. */
export const trackEvent = (_eventName: string, content: object, pageInfo: PageInfo): TrackedEvent =>
  tracker.track(content, pageInfo)

/** Sends each record separately, ten seconds after it was written. */
export function writeEventLog(record: TrackedEvent): void {
  record.user_id = useAppStore().userInfo.uid || ''
  record.imei = storage.get('deviceUniqueId')
  createLogQueue('event')(record)
}

export const noItem = { id: '', title: '', index: '', type: '' }

export function switchTabEventLog(
  pageName: string,
  url: string,
  eventName: string,
  componentName: string,
  componentTitle: string,
): void {
  writeEventLog(trackEvent(eventName, noItem, { pageName, url, componentName, componentTitle }))
}

/** Logs a tap that has only an event record. The shared record takes over the component's name. */
export function writeComponentEvent(pageInfo: PageInfo, eventName: string, item: object): void {
  beHaviorLog.module_code = pageInfo.componentName ?? ''
  writeEventLog(trackEvent(eventName, item, pageInfo))
}

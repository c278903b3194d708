import { inject, onScopeDispose, reactive } from 'vue'
import type { Id } from '@/api/records/common'
import { beHaviorLog, initData, setItem, type BehaviorRecord } from '@/log/alilog'
import { createBehaviorChains, parseChainRef } from '@/log/behaviorChain'
import { writeTap, type Tap } from '@/log/clickTrack'
import { noItem, trackEvent, writeEventLog, type PageInfo, type TrackedEvent } from '@/log/eventTracker'
import { trackTabbarEnter } from '@/log/tabbarTracker'
import type { Query } from '@/platform/address'
import { onPageUnload, pageScopeKey } from '@/platform/lifecycle'
import { closePages, isInFront } from '@/platform/navigation'
import { shareRecordOf } from '@/services/sharing'
import { useAppStore } from '@/store'

interface PageTap extends Tap {
  /** Logs the tap under another page's name, which stays in `pageInfo`. */
  as?: { url?: string; pageName: string }
  /** The user of the behaviour record. By default this is the signed-in user. */
  userId?: Id
}

/** Pages and components without a descriptor of their own share this one, so each reads what another has written. */
const sharedPageInfo: PageInfo = reactive({ pageName: 'index', url: '', componentName: '' })

/**
 * Everything that belongs to one page or component: the page's query, its descriptor, its behaviour chains and records,
 * its timers. `own` is its page descriptor.
 */
export function usePage(own?: PageInfo) {
  const page = inject(pageScopeKey, null)?.page
  const route = page?.route ?? ''
  const pageInfo: PageInfo = own ? reactive({ url: route, componentName: '', ...own }) : sharedPageInfo
  const chains = createBehaviorChains(() => pageInfo)
  const query: Query = page?.query ?? {}

  /** A fresh behaviour record of this page. */
  function initLogData(): BehaviorRecord {
    const user_id: Id = useAppStore().userInfo.uid || ''
    return { ...initData(), page_code: route, page_title: pageInfo.pageName ?? '', user_id }
  }

  let open = true
  const timers = new Set<ReturnType<typeof setTimeout>>()
  const end = () => {
    open = false
    for (const timer of timers) clearTimeout(timer)
  }
  onPageUnload(end)
  onScopeDispose(end)

  return {
    /** This page in the stack. */
    self: page,
    route,
    query,
    /** The journey that the page before handed over. */
    get chainRef() {
      return parseChainRef(query.chainRef)
    },
    pageInfo,
    /** The record that a share from the phone's own menu sends. */
    share: shareRecordOf(page),

    startBehaviorChain: chains.start,
    getBehaviorChain: chains.get,
    pushBehaviorStep: chains.push,
    endBehaviorChain: chains.end,
    createBehaviorChainRef: chains.createRef,
    restoreBehaviorChain: chains.restore,
    clearBehaviorChain: chains.clear,
    trackTabbarSwitch: (extra: object = {}) => trackTabbarEnter({ pageInfo, chainId: chains.get()?.chainId }, extra),

    /**
     * Logs a tap on this page: a behaviour record and, with an `eventName`, an event record. Fields that `args` does
     * not name are left out of the record, without `args` they are all null.
     */
    logTap({ as, userId, args, itemType, ...tap }: PageTap): void {
      if (as) Object.assign(pageInfo, as)
      const { url = route } = as ?? {}
      const record: Partial<BehaviorRecord> = { ...initLogData(), page_code: url }
      if (userId) record.user_id = userId
      if (itemType) record.item_type = itemType
      if (args) record.args = setItem(args)
      writeTap(tap, { ...pageInfo, url }, record)
    },
    /** Writes an event record without a behaviour record. */
    writeEventFun(eventName: string, content: object = noItem, componentTitle = '', componentName = ''): TrackedEvent {
      const event = trackEvent(eventName, content, { ...pageInfo, url: route, componentName, componentTitle })
      writeEventLog(event)
      return event
    },

    initLogData,
    /** The log's shared record (likes, shares, sign-ins) names this page until another page claims it. */
    claimSharedRecord(pageCode = route): void {
      beHaviorLog.page_code = pageCode
    },

    /** False, too, when the user is on the way to another page. */
    isInFront: () => isInFront(page),
    /** Closes this page. Pages that the user has opened above it stay. */
    close: () => closePages(page ? [page] : []),

    /** A timer that ends with the page. */
    later(ms: number, run: () => void): () => void {
      const timer = setTimeout(() => {
        timers.delete(timer)
        run()
      }, ms)
      timers.add(timer)
      return () => clearTimeout(timer)
    },
    every(ms: number, run: () => void): () => void {
      const timer = setInterval(run, ms)
      timers.add(timer)
      return () => clearInterval(timer)
    },

    /** Use it for an answer that only fills the page: after the page has closed it never settles. */
    forView<T>(answer: Promise<T>): Promise<T> {
      return new Promise((resolve, reject) => {
        answer.then(
          (value) => open && resolve(value),
          (failure) => open && reject(failure),
        )
      })
    },
  }
}

export type Page = ReturnType<typeof usePage>

/*
 * Logs a user's journey over several pages as a chain of numbered steps. `start` builds a chain
 * and keeps it in a Map under its key; `push` and `end` look it up there and hand it to `record`,
 * which writes the event and then updates the chain. To carry a journey on, one page makes a copy
 * with `createRef`, and the next reads it with `parseChainRef` and passes it to `restore`. Without
 * a chain under the key, `push`, `end` and `createRef` answer null and log nothing.
 */
import type { Id } from '@/api/records/common'
import { device } from '@/platform/device'
import { trackEvent, writeEventLog, type PageInfo, type TrackedEvent } from './eventTracker'

export interface ContentNode {
  pageName: string
  pageUrl: string
  componentName: string
  componentTitle: string
  contentId: string
  contentTitle: string
  contentType: string
}

/** The fields of a node as callers may name them. */
export interface NodeInput extends Partial<Omit<ContentNode, 'contentId'>> {
  /**
   * The short names from here on count only where the long one is empty: `url` for `pageUrl`, `id`
   * for `contentId`, and likewise for title and type.
   */
  url?: string
  contentId?: Id
  id?: Id
  title?: string
  type?: string
}

export interface ChainStep {
  stepName: string
  stepTitle: string
  eventName: string
  time: number
}

interface ChainFields {
  chainId: string
  chainKey: string
  scene: string
  chainTitle: string
  referrerChainId: string
  /**
   * Both times are in ms since the epoch. `startedAt` stays the same over all pages, while
   * `lastStepAt` moves with each step.
   */
  startedAt: number
  lastStepAt: number
  actionCount: number
  steps: ChainStep[]
  meta: Record<string, unknown>
}

export interface BehaviorChain extends ChainFields {
  source: ContentNode
  entry: ContentNode
}

/** A journey as one page hands it to the next, in the query parameter `chainRef`. */
export type ChainRef = BehaviorChain

/**
 * Includes the chain's own fields, so that `restore` can pass a whole reference on as options.
 */
export interface BehaviorChainOptions extends Partial<ChainFields> {
  pageInfo?: PageInfo
  source?: NodeInput
  entry?: NodeInput
  autoEnter?: boolean
  enterStepName?: string
  enterEventName?: string
  enterStepTitle?: string
  exitStepName?: string
  exitEventName?: string
  exitStepTitle?: string
  keepAlive?: boolean
  title?: string
  type?: string
  extra?: Record<string, unknown>
}

export interface StepOptions {
  chainKey?: string
  eventName?: string
  pageInfo?: PageInfo
  current?: NodeInput
  stepTitle?: string
  title?: string
  type?: string
  extra?: Record<string, unknown>
  /**
   * Left out, the name of the step decides: those in `PASSIVE_STEPS` do not count, others do.
   */
  countAsAction?: boolean
}

const PASSIVE_STEPS = ['enter', 'view', 'expose', 'exit']

/**
 * Empty texts are skipped, so `pathTitles` can have fewer parts than `pathSteps`.
 */
const joined = (texts: string[]) => texts.filter(Boolean).join('>')

/**
 * Page and component fields fall back to the page, but content fields do not, as a page has none.
 * An id of 5 becomes "5"; a missing id or 0 becomes an empty text.
 */
function nodeOf(given: NodeInput | undefined, page: PageInfo): ContentNode {
  const node = given ?? {}
  return {
    pageName: node.pageName || page.pageName || '',
    pageUrl: node.pageUrl || node.url || page.url || '',
    componentName: node.componentName || page.componentName || '',
    componentTitle: node.componentTitle || page.componentTitle || '',
    contentId: String(node.contentId || node.id || ''),
    contentTitle: node.contentTitle || node.title || '',
    contentType: node.contentType || node.type || '',
  }
}

/** Names the fields `sourcePageName`, `entryPageName` and so on. */
const prefixed = (prefix: string, node: ContentNode) =>
  Object.fromEntries(
    Object.entries(node).map(([field, value]) => [`${prefix}${field.charAt(0).toUpperCase()}${field.slice(1)}`, value]),
  )

/**
 * Makes a full chain from partial options. Id, times, count and steps are taken over when given,
 * which is how a restored chain keeps its history. Steps and `meta` are copied, so adding to the
 * chain leaves the caller's objects alone.
 */
function build(options: BehaviorChainOptions, page: PageInfo): BehaviorChain {
  const { scene } = options
  const source = nodeOf(options.source, page)
  const entry = nodeOf(options.entry, page)
  const startedAt = options.startedAt || Date.now()
  return {
    chainId: options.chainId || [scene || 'behavior', Date.now(), Math.floor(Math.random() * 1000)].join('-'),
    chainKey: options.chainKey || scene || 'default',
    scene: scene || 'default',
    chainTitle:
      options.chainTitle || source.contentTitle || entry.contentTitle || page.componentTitle || page.pageName || '',
    referrerChainId: options.referrerChainId || '',
    source,
    entry,
    meta: { ...options.meta },
    startedAt,
    lastStepAt: options.lastStepAt || startedAt,
    actionCount: Number(options.actionCount) || 0,
    steps: Array.isArray(options.steps) ? options.steps.map((step) => ({ ...step })) : [],
  }
}

/**
 * Keeps the chains of one page or component. A chain follows one journey of the user over several pages and logs its
 * steps. `ownPage` gives the page that the steps happen on.
 */
export function createBehaviorChains(ownPage?: () => PageInfo) {
  // There is one chain for each key. Opening another under the same key replaces the first without
  // an exit step.
  const chains = new Map<string, BehaviorChain>()

  // `ownPage` is asked again at each step, so it may answer differently over time. A field given
  // with the call wins, and an empty one falls back.
  function pageOf({ pageInfo }: { pageInfo?: PageInfo }): PageInfo {
    const own = ownPage?.() ?? {}
    return {
      pageName: pageInfo?.pageName || own.pageName || '',
      url: pageInfo?.url || own.url || '',
      componentName: pageInfo?.componentName || own.componentName || '',
      componentTitle: pageInfo?.componentTitle || own.componentTitle || '',
    }
  }

  // Every step is logged here, whether it enters, continues or ends a chain.
  function record(chain: BehaviorChain, stepName: string, options: StepOptions): TrackedEvent {
    const now = Date.now()
    const page = pageOf(options)
    const current = nodeOf(options.current, page)
    // `??` keeps an explicit false, which `||` would override for a step such as "submit".
    const isAction = options.countAsAction ?? !PASSIVE_STEPS.includes(stepName)
    const actionCount = chain.actionCount + (isAction ? 1 : 0)
    const eventName = options.eventName || ['behavior', chain.scene, stepName].join('_')
    const stepTitle =
      options.stepTitle || current.contentTitle || current.componentTitle || page.componentTitle || page.pageName || ''
    // The new step is part of the list before the event is built, so `stepIndex` counts from 1 and
    // the paths include the current step.
    const steps = [...chain.steps, { stepName, stepTitle, eventName, time: now }]
    // The order of the spreads matters: `meta` replaces the standard fields of the same name, and
    // `extra` replaces both.
    const event = trackEvent(
      eventName,
      {
        eventName,
        id: chain.chainId,
        chainId: chain.chainId,
        chainKey: chain.chainKey,
        scene: chain.scene,
        step: stepName,
        stepIndex: steps.length,
        devicePlatform: device().platform,
        title: options.title || current.contentTitle || current.componentTitle || chain.chainTitle,
        type: options.type || chain.scene,
        chainTitle: chain.chainTitle,
        referrerChainId: chain.referrerChainId,
        ...prefixed('source', chain.source),
        ...prefixed('entry', chain.entry),
        ...prefixed('current', current),
        ...(ownPage && { contentCategory: '' }),
        stayTime: now - chain.startedAt,
        stepStayTime: now - chain.lastStepAt,
        actionCount,
        hasAction: actionCount > 0 ? '1' : '0',
        pathSteps: joined(steps.map((step) => step.stepName)),
        pathTitles: joined(steps.map((step) => step.stepTitle)),
        ...chain.meta,
        ...options.extra,
      },
      page,
    )
    writeEventLog(event)
    // This must follow the event. With `lastStepAt` set earlier, `stepStayTime` would always be 0.
    Object.assign(chain, { steps, lastStepAt: now, actionCount })
    return event
  }

  function open(options: BehaviorChainOptions, entry = options.entry): BehaviorChain {
    const chain = build(options, pageOf(options))
    chains.set(chain.chainKey, chain)
    // Just an explicit false skips the enter step; a missing value logs it.
    if (options.autoEnter !== false) {
      record(chain, options.enterStepName || 'enter', {
        eventName: options.enterEventName,
        pageInfo: options.pageInfo,
        current: entry,
        stepTitle: options.enterStepTitle,
        title: options.title,
        type: options.type,
        extra: options.extra,
        countAsAction: false,
      })
    }
    return chain
  }

  return {
    start: (options: BehaviorChainOptions = {}): BehaviorChain => open(options),

    // Returns the live chain and not a copy, so changes to it show up in later steps.
    get: (chainKey = 'default'): BehaviorChain | null => chains.get(chainKey) ?? null,

    push(stepName: string, options: StepOptions = {}): TrackedEvent | null {
      const chain = chains.get(options.chainKey ?? 'default')
      return chain ? record(chain, stepName, options) : null
    },

    end(options: BehaviorChainOptions & StepOptions = {}): TrackedEvent | null {
      const chainKey = options.chainKey ?? 'default'
      const chain = chains.get(chainKey)
      if (!chain) return null
      // The exit names replace `eventName` and `stepTitle` even when they are undefined. An
      // `eventName` among the options is thus ignored, and the default name is used.
      const event = record(chain, options.exitStepName || 'exit', {
        ...options,
        eventName: options.exitEventName,
        stepTitle: options.exitStepTitle,
        countAsAction: false,
      })
      // The chain goes only after its exit is logged. With `keepAlive` it stays, and further steps
      // can follow.
      if (!options.keepAlive) chains.delete(chainKey)
      return event
    },

    // The given `meta` is added to the copy alone. It therefore appears in the steps of the next
    // page, not in those of this one.
    createRef(chainKey = 'default', meta: Record<string, unknown> = {}): ChainRef | null {
      const chain = chains.get(chainKey)
      if (!chain) return null
      return {
        ...chain,
        steps: chain.steps.map((step) => ({ ...step })),
        source: { ...chain.source },
        entry: { ...chain.entry },
        meta: { ...chain.meta, ...meta },
      }
    },

    /** Continues the chain of the page before, with the same id, start time and counts. */
    restore(ref: ChainRef | null | undefined, options: BehaviorChainOptions = {}): BehaviorChain {
      // Without a usable reference the journey begins anew, so a page need not check whether it
      // was given one.
      if (!ref?.chainId) return open(options)
      // Empty options are filtered out, so they cannot erase what the reference holds. The filter
      // would also drop `autoEnter: false`, which is why it is set again afterwards. The id always
      // comes from the reference, and in `meta` the new page's fields win.
      const continued: BehaviorChainOptions = {
        ...ref,
        ...Object.fromEntries(Object.entries(options).filter(([, value]) => value)),
        autoEnter: options.autoEnter,
        chainId: ref.chainId,
        chainKey: options.chainKey || ref.chainKey || options.scene || 'default',
        meta: { ...ref.meta, ...options.meta },
      }
      return open(continued)
    },

    // Forgets the chain without logging an exit.
    clear: (chainKey = 'default'): void => void chains.delete(chainKey),
  }
}

/** Reads a reference from a query value. Answers null when the value holds none. */
export function parseChainRef(value: string | object | undefined): ChainRef | null {
  if (!value) return null
  try {
    const ref = (typeof value === 'string' ? JSON.parse(value) : value) as ChainRef | null
    // JSON such as "5" is valid but no object, so it counts as no reference. The fields are not
    // checked here; `build` replaces missing ones.
    return ref && typeof ref === 'object' ? ref : null
  } catch {
    return null
  }
}

/** A tap on one module of a page, as the page's chain maker takes it. */
export interface ModuleTap {
  moduleCode: string
  moduleTitle: string
  chainKey?: string
  contentId?: Id
  contentTitle?: string
  contentType?: string
  eventName?: string
  extra?: Record<string, unknown>
}

/** A page hands this function to its components. It logs the tap and answers the reference for the next page. */
export type CreateChain = (tap: ModuleTap) => ChainRef | null

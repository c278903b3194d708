import type { Id } from '@/api/records/common'
import type { BehaviorChainOptions, ChainRef } from '@/log/behaviorChain'
import { onPageHide, onPageShow, onPageUnload } from '@/platform/lifecycle'
import type { Page } from './usePage'

/** The content that a step is about. */
export interface Content {
  /** The name of the content's place in the log. By default it is that of the page. */
  pageName?: string
  contentId?: Id
  contentTitle?: string
  contentType?: string
}

export interface StepNames {
  event: string
  /** The component that was used, and its title. By default both are those of the page. */
  component?: string
  title?: string
  extra?: Record<string, unknown>
  /** True for something that shows by itself, without an action of the user. */
  isPassive?: boolean
  /** The title and the type of the record. By default they are the content's title and the type of the chain. */
  record?: { title?: string; type?: string }
}

/** How a page names itself and its steps in the log. */
export interface ContentChain<Step extends string> {
  pageName: string
  chainKey: string
  /** The component that stands for the whole page, and its title. */
  component: string
  title: string
  /** The type of the records. By default it is the scene of the journey, which may have begun on another page. */
  type?: string
  /** The content that the page shows. Nothing is recorded while it is null. */
  content: (stepTitle?: string) => Content | null
  /** Fields that each step records. */
  extra?: () => Record<string, unknown>
  /** Fields that the user's steps record, but not enter and exit. */
  choices?: () => Record<string, unknown>
  enter: StepNames & { step?: string }
  /** The exit is about the page's content, unless it names another one. */
  exit?: StepNames & { content?: Content }
  /** The fields that tell how the user left. By default `exitType` is the only one. */
  wayOut?: (exitType: string) => Record<string, unknown>
  steps: Record<Step, StepNames>
  /** The exit types for a page that hides or closes. The journey ends there only if the type is given. */
  ends?: { hide?: string; unload?: string }
  /** Each show of the page is a visit of its own, with its enter and its exit. */
  entersAgain?: boolean
  /** Options for a journey that began on another page. */
  goesOn?: () => BehaviorChainOptions
  /** Options for a journey that begins here. Without them nothing is recorded when no journey has led here. */
  begins?: () => BehaviorChainOptions
}

interface Told extends Partial<Pick<StepNames, 'event' | 'component' | 'title' | 'record'>> {
  content?: Content
  /** Fields for the next page. By default it gets all fields of the step. */
  meta?: Record<string, unknown>
}

/** The page's address, and the chains that hold its journey. */
export type Journey = Pick<
  Page,
  | 'route'
  | 'chainRef'
  | 'getBehaviorChain'
  | 'startBehaviorChain'
  | 'restoreBehaviorChain'
  | 'pushBehaviorStep'
  | 'endBehaviorChain'
  | 'createBehaviorChainRef'
>

/** Continues the journey that led to the page, and hands it to the pages that open from here. */
export function useContentChain<Step extends string>(page: Journey, chain: ContentChain<Step>) {
  const { pageName, chainKey, ends = {}, wayOut = (exitType: string) => ({ exitType }) } = chain
  let ref = page.chainRef?.chainId ? page.chainRef : null
  let entered = false
  let left = false

  function placeOf({ component = chain.component, title = chain.title }: Partial<StepNames>, content: Content) {
    const place = { pageName, url: page.route, componentName: component, componentTitle: title }
    const current = { ...place, ...content, contentId: String(content.contentId ?? '') }
    return { pageInfo: place, current }
  }

  /** Tells whether there is a journey to write to, and restores or begins it if needed. */
  function isOnItsWay(): boolean {
    if (page.getBehaviorChain(chainKey)) return true
    const content = chain.content()
    if (!content || !(ref || chain.begins)) return false
    const { pageInfo, current: entry } = placeOf({}, content)
    const options = { chainKey, pageInfo, entry, autoEnter: false }
    if (ref) page.restoreBehaviorChain(ref, { ...options, ...chain.goesOn?.() })
    else page.startBehaviorChain({ ...chain.begins?.(), ...options, source: entry })
    return true
  }

  const optionsOf = (names: StepNames, content: Content, extra?: object) => ({
    ...placeOf(names, content),
    type: chain.type,
    ...names.record,
    chainKey,
    eventName: names.event,
    extra: { ...chain.extra?.(), ...names.extra, ...extra },
  })

  function renewRef(meta?: Record<string, unknown>): ChainRef | null {
    ref = page.createBehaviorChainRef(chainKey, meta) ?? ref
    return ref
  }

  /** Call it once the page has content to show, and with `anew` when other content has replaced that. */
  function enter({ anew = false } = {}): void {
    if ((entered && !anew) || !isOnItsWay()) return
    entered = true
    const { step = 'enter' } = chain.enter
    page.pushBehaviorStep(step, { ...optionsOf(chain.enter, chain.content()!), countAsAction: false })
  }

  function write(name: Step, extra: Record<string, unknown>, told: Told): Record<string, unknown> | null {
    if (!isOnItsWay()) return null
    const { event, component, title, record } = told
    const given = Object.fromEntries(Object.entries({ event, component, title, record }).filter(([, value]) => value))
    const names = { ...chain.steps[name], ...given } as StepNames
    const content = told.content ?? chain.content(names.title ?? '') ?? {}
    const options = optionsOf(names, content, { ...chain.choices?.(), ...extra })
    page.pushBehaviorStep(name, { ...options, countAsAction: !names.isPassive })
    return options.extra
  }

  /**
   * Call it before the page goes back. The hooks below call it when the page hides or closes. Only the first exit counts,
   * also when the page had no content yet and nothing was recorded.
   */
  function end(exitType: string): void {
    if (!chain.exit || left || (chain.entersAgain && !entered)) return
    left = !chain.entersAgain
    if (!isOnItsWay()) return
    if (chain.entersAgain) entered = false
    const { event: exitEventName } = chain.exit
    const options = optionsOf(chain.exit, chain.exit.content ?? chain.content() ?? {}, wayOut(exitType))
    page.endBehaviorChain({ ...options, exitEventName })
  }
  if (ends.hide) onPageHide(() => end(ends.hide!))
  if (ends.unload) onPageUnload(() => end(ends.unload!))
  if (chain.entersAgain) {
    onPageShow(() => {
      enter()
      if (entered) renewRef()
    })
  }

  return {
    enter,
    end,
    /** Records something that the user did. */
    step: (name: Step, extra: Record<string, unknown> = {}, told: Told = {}): void => void write(name, extra, told),
    /** Records a step that opens a page, and answers the reference for that page. */
    stepTo(name: Step, extra: Record<string, unknown> = {}, told: Told = {}): ChainRef | null {
      const recorded = write(name, extra, told)
      return recorded && renewRef(told.meta ?? recorded)
    },
    /** The reference for a page that opens without a step. */
    refOf: (meta?: Record<string, unknown>) => (isOnItsWay() ? renewRef(meta) : null),
  }
}

import type { Id } from '@/api/records/common'
import type { BehaviorChainOptions, ChainRef } from '@/log/behaviorChain'
import { onPageHide, onPageShow, onPageUnload } from '@/platform/lifecycle'
import type { Page } from './usePage'

/** What a step is about. */
export interface Content {
  contentId?: Id
  contentTitle?: string
  contentType?: string
}

export interface StepNames {
  event: string
  /** The component that was used and its title: of the page unless named here or with the step itself. */
  component?: string
  title?: string
  extra?: Record<string, unknown>
  /** Something that shows, not something that the user does. */
  isPassive?: boolean
  /** What its record is called; usually title and type of the content. */
  record?: { title?: string; type?: string }
}

/** How a page names itself in the log, and the things that people do on it. */
export interface ContentChain<Step extends string> {
  pageName: string
  chainKey: string
  /** The component that stands for the whole page, and its title. */
  component: string
  title: string
  /** What the page shows; null while nothing can be told of it, and so nothing is recorded. */
  content: (stepTitle?: string) => Content | null
  /** Travels with every step. */
  extra?: () => Record<string, unknown>
  /** Travels with what people do, but not with enter and exit. */
  choices?: () => Record<string, unknown>
  enter: StepNames & { step?: string }
  /** It is about what the page shows, unless it has a content of its own. */
  exit?: StepNames & { content?: Content }
  /** What the exit tells of the way out; usually its name as `exitType`. */
  wayOut?: (exitType: string) => Record<string, unknown>
  steps: Record<Step, StepNames>
  /** The exit type of each way out that ends the journey here. */
  ends?: { hide?: string; unload?: string }
  /** Each show is a visit of its own, with its enter and its exit. */
  entersAgain?: boolean
  /** For a journey that began on another page. */
  goesOn?: () => BehaviorChainOptions
  /** Where none came, one begins here. Without it nothing is recorded then. */
  begins?: () => BehaviorChainOptions
}

interface Told extends Partial<Pick<StepNames, 'event' | 'component' | 'title' | 'record'>> {
  content?: Content
  /** What the next page learns with the journey; usually all that the step tells. */
  meta?: Record<string, unknown>
}

/** Where the page is, and the chains that its journey is kept in. */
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

/** Goes on with the journey that led to the page, and hands it to the pages that open from here. */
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

  /** Whether there is a journey to write to. */
  function isOnItsWay(): boolean {
    if (page.getBehaviorChain(chainKey)) return true
    const content = chain.content()
    if (!content || !(ref || chain.begins)) return false
    const { pageInfo, current: entry } = placeOf({}, content)
    const options = { chainKey, pageInfo, entry, autoEnter: false }
    if (ref) page.restoreBehaviorChain(ref, { ...chain.goesOn?.(), ...options })
    else page.startBehaviorChain({ ...chain.begins?.(), ...options, source: entry })
    return true
  }

  const optionsOf = (names: StepNames, content: Content, extra?: object) => ({
    ...placeOf(names, content),
    ...names.record,
    chainKey,
    eventName: names.event,
    extra: { ...chain.extra?.(), ...names.extra, ...extra },
  })

  function renewRef(meta?: Record<string, unknown>): ChainRef | null {
    ref = page.createBehaviorChainRef(chainKey, meta) ?? ref
    return ref
  }

  /** Call it once the page has something to show; `anew` when that was replaced by something else. */
  function enter({ anew = false } = {}): void {
    if ((entered && !anew) || !isOnItsWay()) return
    entered = true
    const { step = 'enter' } = chain.enter
    const options = optionsOf(chain.enter, chain.content()!)
    page.pushBehaviorStep(step, { type: options.current.contentType, ...options, countAsAction: false })
  }

  function write(name: Step, extra: Record<string, unknown>, told: Told): Record<string, unknown> | null {
    if (!isOnItsWay()) return null
    const { event, component, title, record } = told
    const given = Object.fromEntries(Object.entries({ event, component, title, record }).filter(([, value]) => value))
    const names = { ...chain.steps[name], ...given } as StepNames
    const content = told.content ?? chain.content(names.title ?? '') ?? {}
    const options = optionsOf(names, content, { ...chain.choices?.(), ...extra })
    page.pushBehaviorStep(name, { type: options.current.contentType, ...options, countAsAction: !names.isPassive })
    return options.extra
  }

  /** The way back tells it before it leaves; the page's other ends are heard here. */
  function end(exitType: string): void {
    if (!chain.exit || left || (chain.entersAgain && !entered) || !isOnItsWay()) return
    left = !chain.entersAgain
    if (chain.entersAgain) entered = false
    const { event: exitEventName } = chain.exit
    const options = optionsOf(chain.exit, chain.exit.content ?? chain.content() ?? {}, wayOut(exitType))
    page.endBehaviorChain({ type: options.current.contentType, ...options, exitEventName })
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
    /** Records what the user did. */
    step: (name: Step, extra: Record<string, unknown> = {}, told: Told = {}): void => void write(name, extra, told),
    /** The same, for a step that opens a page: the reference goes with it. */
    stepTo(name: Step, extra: Record<string, unknown> = {}, told: Told = {}): ChainRef | null {
      const recorded = write(name, extra, told)
      return recorded && renewRef(told.meta ?? recorded)
    },
    /** The journey as far as it has come, for what opens pages by itself. */
    refOf: (meta?: Record<string, unknown>) => (isOnItsWay() ? renewRef(meta) : null),
  }
}

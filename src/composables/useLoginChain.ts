import type { ChainRef } from '@/log/behaviorChain'
import { onPageHide, onPageShow, onPageUnload } from '@/platform/lifecycle'
import type { Page } from './usePage'

/** How a login page names itself in the log, and the things that people do on it. */
export interface LoginPageNames<Step extends string> {
  pageName: string
  title: string
  component: string
  /** What the names of its enter and exit events begin with. */
  event: string
  steps: Record<Step, StepNames>
}
/** Component and title can also be told with the step itself. */
interface StepNames {
  event: string
  component?: string
  title?: string
  extra?: Record<string, string>
}

/** Goes on with the journey that led to the login; without one nothing is recorded. */
export function useLoginChain<Step extends string>(page: Page, names: LoginPageNames<Step>) {
  const { pageName, title, component, event, steps } = names
  let ref = page.chainRef?.chainId ? page.chainRef : null
  const chainKey = ref?.chainKey || 'login-flow'
  let entered = false

  function placeOf(componentName: string, componentTitle: string, contentTitle = title) {
    const pageInfo = { pageName, url: page.route, componentName, componentTitle }
    return { pageInfo, current: { ...pageInfo, contentId: '', contentTitle, contentType: 'login' } }
  }

  function ensureChain(): void {
    if (page.getBehaviorChain(chainKey)) return
    const { pageInfo, current: entry } = placeOf(component, pageName)
    page.restoreBehaviorChain(ref, { chainKey, pageInfo, entry, autoEnter: false })
  }

  onPageShow(() => {
    if (!ref || entered) return
    entered = true
    ensureChain()
    page.pushBehaviorStep('enter', {
      ...placeOf(`${component}-enter`, `${pageName}进入`),
      chainKey,
      eventName: `${event}Enter`,
      title,
      type: 'login',
      countAsAction: false,
    })
    ref = page.createBehaviorChainRef(chainKey)
  })

  function exit(exitType: string): void {
    if (!entered) return
    entered = false
    page.endBehaviorChain({
      ...placeOf(`${component}-exit`, `${pageName}离开`),
      chainKey,
      exitEventName: `${event}Exit`,
      title,
      type: 'login',
      extra: { exitType },
    })
  }
  onPageHide(() => exit('hide'))
  onPageUnload(() => exit('unload'))

  /** Records what the user did; answers the reference for the page that it opens. */
  return function step(name: Step, told: Record<string, string> = {}): ChainRef | null {
    if (!ref) return null
    const { event: eventName, component = '', title = '', extra: usual } = steps[name]
    const { component: toldComponent = component, title: toldTitle = title, ...more } = told
    const extra = { ...usual, ...more }
    ensureChain()
    page.pushBehaviorStep(name, {
      ...placeOf(toldComponent, toldTitle, toldTitle),
      chainKey,
      eventName,
      title: toldTitle,
      type: 'login',
      extra,
    })
    ref = page.createBehaviorChainRef(chainKey, extra)
    return ref
  }
}

export type AccountStep =
  'tab_switch' | 'switch_form' | 'submit' | 'register_click' | 'send_code' | 'forget_password' | 'view_agreement'
export type RecordStep<Step extends string = AccountStep> = (
  name: Step,
  told?: Record<string, string>,
) => ChainRef | null

import type { ChainRef } from '@/log/behaviorChain'
import { useContentChain, type StepNames } from './useContentChain'
import type { Page } from './usePage'

/** How a login page names itself in the log, and the things that people do on it. */
export interface LoginPageNames<Step extends string> {
  pageName: string
  title: string
  component: string
  /** The names of the enter and exit events begin with this. */
  event: string
  steps: Record<Step, StepNames>
}

/** Continues the journey that led to the login. Without such a journey nothing is recorded. */
export function useLoginChain<Step extends string>(page: Page, names: LoginPageNames<Step>) {
  const { pageName, title, component, event, steps } = names
  const { stepTo } = useContentChain(page, {
    pageName,
    chainKey: page.chainRef?.chainKey || 'login-flow',
    component,
    title: pageName,
    type: 'login',
    content: (stepTitle = title) => ({ contentTitle: stepTitle, contentType: 'login' }),
    enter: { event: `${event}Enter`, component: `${component}-enter`, title: `${pageName}进入` },
    exit: { event: `${event}Exit`, component: `${component}-exit`, title: `${pageName}离开` },
    steps,
    ends: { hide: 'hide', unload: 'unload' },
    entersAgain: true,
  })

  /** Records a step and returns the reference for the page that it opens. */
  return (name: Step, { component, title, ...extra }: Record<string, string> = {}): ChainRef | null =>
    stepTo(name, extra, { component, title })
}

export type AccountStep =
  'tab_switch' | 'switch_form' | 'submit' | 'register_click' | 'send_code' | 'forget_password' | 'view_agreement'
export type RecordStep<Step extends string = AccountStep> = (
  name: Step,
  told?: Record<string, string>,
) => ChainRef | null

import type { ChainRef } from '@/log/behaviorChain'
import { useContentChain, type ContentChain, type Journey, type StepNames } from './useContentChain'

/** Names the steps of one page. Each record of a step also holds the name of its event. */
export const stepNames =
  (page: string, events: string) =>
  (component: string, title: string, step: string): StepNames => {
    const event = `${events}${step}`
    return { component: `${page}-${component}`, title, event, extra: { eventName: event } }
  }

/** Logs the user's journey through moments. */
export function useMomentJourney<Step extends string>(page: Journey, chain: ContentChain<Step>) {
  const { enter, end, stepTo } = useContentChain(page, chain)
  return {
    enter,
    end,
    /** Logs a step about the moment that shows, or about the content in `fields`. Returns the next page's reference. */
    step(name: Step, fields: Partial<Record<string, string>> = {}): ChainRef | null {
      const { contentId, contentTitle, contentType } = { ...chain.content(), ...fields }
      return stepTo(name, fields, { content: { contentId, contentTitle, contentType } })
    },
  }
}

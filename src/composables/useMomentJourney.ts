import type { ChainRef } from '@/log/behaviorChain'
import { useContentChain, type ContentChain, type Journey, type StepNames } from './useContentChain'

/** Names the steps of one page. Each also tells its own event among the rest. */
export const stepNames =
  (page: string, events: string) =>
  (component: string, title: string, step: string): StepNames => {
    const event = `${events}${step}`
    return { component: `${page}-${component}`, title, event, extra: { eventName: event } }
  }

/** The journey through what people post. */
export function useMomentJourney<Step extends string>(page: Journey, chain: ContentChain<Step>) {
  const { enter, end, stepTo } = useContentChain(page, chain)
  return {
    enter,
    end,
    /** It is about the moment that shows, unless its fields name something else. For the page that it may open. */
    step(name: Step, fields: Partial<Record<string, string>> = {}): ChainRef | null {
      const { contentId, contentTitle, contentType } = { ...chain.content(), ...fields }
      return stepTo(name, fields, { content: { contentId, contentTitle, contentType } })
    },
  }
}

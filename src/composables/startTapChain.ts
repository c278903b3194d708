import type { ChainRef, NodeInput } from '@/log/behaviorChain'
import type { Page } from './usePage'

interface Tap {
  scene: string
  chainKey: string
  eventName: string
  /** The page and the component that were tapped. */
  place: { pageName: string; url: string; componentName: string; componentTitle: string }
  content: Pick<NodeInput, 'contentId' | 'contentTitle' | 'contentType'>
  title: string
  stepTitle?: string
  /** The type of the record. By default it is the scene. */
  type?: string
  meta: Record<string, unknown>
}

/** A tap that leads away begins a journey of its own, which goes on in the next page. */
export function startTapChain(page: Page, tap: Tap): ChainRef | null {
  const { scene, chainKey, eventName, place: pageInfo, title, stepTitle = title, type = scene, meta } = tap
  const current = { ...pageInfo, ...tap.content, contentId: String(tap.content.contentId ?? '') }
  const told = { chainKey, pageInfo, autoEnter: false }
  page.startBehaviorChain({ ...told, scene, chainTitle: title, source: current, entry: current, meta })
  page.pushBehaviorStep('click', {
    chainKey,
    eventName,
    pageInfo,
    current,
    title: stepTitle,
    type,
    countAsAction: true,
    extra: meta,
  })
  const ref = page.createBehaviorChainRef(chainKey, meta)
  // The page may live as long as the app, so the journey is removed here.
  page.clearBehaviorChain(chainKey)
  return ref
}

interface NextTap extends Pick<Tap, 'chainKey' | 'eventName' | 'place' | 'content' | 'meta'> {
  step: string
  /** The type of the record. By default it is that of the content. */
  type?: string
  /** `extra` belongs to this step only; `meta` is also handed to the next page. */
  extra?: Record<string, unknown>
}

/** Adds a tap that opens a page to the journey `ref`, which goes on in that page. Without a journey it logs nothing. */
export function continueTapChain(page: Page, ref: ChainRef | null | undefined, tap: NextTap): ChainRef | null {
  if (!ref?.chainId) return null
  const { chainKey, eventName, place: pageInfo, content, meta, step, type = content.contentType } = tap
  const current = { ...pageInfo, ...content, contentId: String(content.contentId ?? '') }
  page.restoreBehaviorChain(ref, { chainKey, pageInfo, entry: current, autoEnter: false })
  page.pushBehaviorStep(step, {
    chainKey,
    eventName,
    pageInfo,
    current,
    title: content.contentTitle,
    type,
    extra: { ...meta, ...tap.extra },
  })
  return page.createBehaviorChainRef(chainKey, meta)
}

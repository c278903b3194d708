import { keepShown } from './lifecycle'
import { definePort } from './port'

export type ShareScene = 'WXSceneSession' | 'WXSenceTimeline'
export type SharedItem =
  | { kind: 'page'; href: string; title: string; summary: string; thumbnail: string }
  | { kind: 'picture'; picture: string }

export interface ShareOffer {
  title: string
  path: string
  imageUrl: string
  desc?: string
  content?: string
}

interface ShareCalls {
  shareToWechat(scene: ShareScene, item: SharedItem): Promise<void>
  /** Takes what the phone's own share menu asked for. */
  offer(to: 'friend' | 'timeline', offer: ShareOffer): Promise<void>
}
const share = definePort<ShareCalls, { to: 'friend' | 'timeline' }>('share')

/** Resolves only after WeChat reported success. */
export const shareToWechat = (scene: ShareScene, item: SharedItem): Promise<void> =>
  keepShown(share.call.shareToWechat(scene, item))

export function onShareRequest(
  run: (to: 'friend' | 'timeline') => ShareOffer,
  done: (shared: boolean) => void = () => {},
): void {
  share.on(({ to }) => {
    share.call.offer(to, run(to)).then(
      () => to === 'friend' && done(true),
      () => to === 'friend' && done(false),
    )
  })
}

import { keepShown } from './lifecycle'
import type { SharedItem, ShareOffer, ShareScene } from './phoneShell'
import { definePort } from './port'

const share = definePort('share')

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

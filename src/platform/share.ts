/*
 * Shares go out in two ways, by the app's own call or as the answer to a share menu, and both pass
 * picture addresses through `sharedUrl` before the port gets them.
 */
import { sharedUrl } from './files'
import { keepShown } from './lifecycle'
import type { SharedItem, ShareOffer, ShareScene } from './phoneShell'
import { definePort } from './port'

const share = definePort('share')

const readable = async (item: SharedItem): Promise<SharedItem> =>
  item.kind === 'page'
    ? { ...item, thumbnail: await sharedUrl(item.thumbnail) }
    : { ...item, picture: await sharedUrl(item.picture) }

/** Resolves only after WeChat reported success, so not at all when the user stays in WeChat. */
export async function shareToWechat(scene: ShareScene, item: SharedItem): Promise<void> {
  const sent = await readable(item)
  await keepShown(share.call.shareToWechat(scene, sent))
}

export function onShareRequest(run: (to: 'friend' | 'timeline') => ShareOffer, done: (shared: boolean) => void): void {
  const answer = async (to: 'friend' | 'timeline') => {
    const offer = run(to)
    const imageUrl = await sharedUrl(offer.imageUrl)
    await keepShown(share.call.offer(to, { ...offer, imageUrl }))
  }
  share.on(({ to }) => {
    // Only 'friend' reports to `done`; for 'timeline' both outcomes are dropped. Since `answer` is
    // async, an error thrown by `run` also ends in `done(false)`.
    answer(to).then(
      () => to === 'friend' && done(true),
      () => to === 'friend' && done(false),
    )
  })
}

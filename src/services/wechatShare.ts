import { incomeIntegral } from '@/api/goodsApi'
import type { Id } from '@/api/records/common'
import { toast } from '@/platform/feedback'
import { download } from '@/platform/files'
import { compressPicture } from '@/platform/media'
import { copyText } from '@/platform/phone'
import type { PlatformError } from '@/platform/port'
import type { SharedItem, ShareScene } from '@/platform/phoneShell'
import { shareToWechat } from '@/platform/share'
import { useAppStore } from '@/store'
import { shareText } from '@/utils/shareText'
import { forUser } from './forUser'

/** The content that a page hands to the sheets that share it. */
export interface ShareData {
  href: string
  title: string
  /** A text, which may be HTML. */
  summary: string
  imageUrl: string
  id?: Id
  type?: string
}

/**
 * Shares an item and shows a failure. Answers whether the item was shared, or nothing at all: users who stay in WeChat
 * know what they have sent there, and are told nothing when they come back.
 */
export async function shareItem(scene: ShareScene, item: SharedItem): Promise<boolean> {
  try {
    await shareToWechat(scene, item)
    return true
  } catch (failure) {
    const { code, message } = failure as PlatformError
    void toast(code === '' ? '分享失败' : message, { ms: 2000 })
    return false
  }
}

/** Shares an item, for which a logged-in user gets points. WeChat may report the share when another user has logged in. */
export async function shareForReward(scene: ShareScene, item: SharedItem): Promise<void> {
  const isShared = await forUser(shareItem(scene, item)).catch(() => false)
  if (!isShared || !useAppStore().isLogin) return
  await incomeIntegral({ category: 'integral', number: 3, title: '转发奖励', type: 'share' }).catch(() => {})
}

/** How long a share waits for its picture on a slow network, in ms. */
const PATIENCE = 3000

/** Makes the picture small enough for WeChat. One that can't be read in time is sent by its address. */
const thumbnailOf = (address: string): Promise<string> =>
  Promise.race([shrink(address), new Promise<string>((late) => setTimeout(late, PATIENCE, address))])

async function shrink(address: string): Promise<string> {
  try {
    const { status, path } = await download(address)
    if (status !== 200) return address
    const name = path.slice(path.lastIndexOf('/') + 1)
    return await compressPicture(path, { path: `_doc/photoData/${name}`, width: 80, height: 80, quality: 8 })
  } catch {
    return address
  }
}

/** The content's page on the web, as a card with picture, title and the beginning of its summary. */
export async function sharePage(scene: ShareScene, { href, title, summary, imageUrl }: ShareData): Promise<void> {
  const thumbnail = await thumbnailOf(imageUrl)
  await shareForReward(scene, { kind: 'page', href, title, summary: shareText(summary), thumbnail })
}

export const sharePicture = (scene: ShareScene, picture: string): Promise<void> =>
  shareForReward(scene, { kind: 'picture', picture })

/** Answers whether the link was copied. */
export async function copyLink(href: string): Promise<boolean> {
  if (!href) return false
  try {
    await copyText(href)
  } catch {
    void toast('复制失败', { ms: 2000 })
    return false
  }
  void toast('链接已复制', { ms: 2000 })
  return true
}

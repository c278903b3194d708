import { toast } from '@/platform/feedback'
import type { OpenPage } from '@/platform/navigation'
import { pageStack } from '@/platform/navigation'
import type { ShareOffer } from '@/platform/phoneShell'
import { onShareRequest } from '@/platform/share'

const records = new WeakMap<object, ShareOffer>()
const fresh = (): ShareOffer => ({
  title: 'Morvatell',
  path: '/pages/index/index',
  imageUrl: '',
  desc: '',
  content: '',
})

/** All components of a page write into the same record. */
export function shareRecordOf(page: OpenPage | undefined): ShareOffer {
  const known = page && records.get(page)
  if (known) return known
  const record = fresh()
  if (page) records.set(page, record)
  return record
}

/** Answers a share from the phone's own menu with the record of the page in front. */
export function answerShareRequests(): void {
  onShareRequest(
    (to) => {
      const record = shareRecordOf(pageStack().at(-1))
      if (to === 'friend') return record
      return { title: record.title, imageUrl: record.imageUrl, path: '/pages/newHome/newHome' }
    },
    (shared) => void toast(shared ? '分享成功' : '分享失败'),
  )
}

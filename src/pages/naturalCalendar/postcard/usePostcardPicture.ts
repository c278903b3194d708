import { ref } from 'vue'
import type { Page } from '@/composables/usePage'
import { publicAddress } from '@/config/settings'
import { elementToPng } from '@/platform/canvas'
import { device } from '@/platform/device'
import { toast } from '@/platform/feedback'
import { uploadBody } from '@/platform/objectStorage'
import { formatDateTime } from '@/utils/dates'

/** The user waits at most this long, in seconds. */
const LOOKS = 30

/** Turns the postcard into a picture and uploads it while the user still looks at the preview. */
export function usePostcardPicture({ later, every }: Page, openedAt: Date) {
  const postcardSrc = ref('')
  const stage = ref<'layout' | 'making' | 'made'>('layout')
  /** Counts the attempts. Each has a sheet of its own, which loads its pictures anew. */
  const attempt = ref(1)
  let hasFailed = false

  async function make(postcard: HTMLElement): Promise<void> {
    const scale = /iphone|ipod|ios/i.test(device().userAgent) ? 4 : 2
    try {
      const picture = await elementToPng(postcard, scale)
      const key = `/upload/${formatDateTime(openedAt, 'yyyy/mm/dd')}/${Date.now()}.png`
      postcardSrc.value = publicAddress((await uploadBody(picture, key)).Location)
    } catch (failure) {
      console.warn('The postcard could not be made', failure)
      hasFailed = true
    }
  }

  let looks = 0
  let stop: (() => void) | undefined
  function look(): void {
    if (!looks && hasFailed) {
      hasFailed = false
      attempt.value += 1
    }
    looks += 1
    stage.value = 'making'
    if (postcardSrc.value) {
      stop?.()
      later(looks === 1 ? 1000 : 0, () => (stage.value = 'made'))
    } else if (looks < LOOKS) {
      stop ??= every(1000, look)
    } else {
      stop?.()
      stop = undefined
      looks = 0
      hasFailed = true
      stage.value = 'layout'
      void toast('请检查您的网络是否正常', { ms: 2000 })
    }
  }

  return { postcardSrc, stage, attempt, make, look }
}

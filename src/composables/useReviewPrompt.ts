import { watch } from 'vue'
import { askForReview } from '@/platform/appStore'
import { isIos } from '@/platform/device'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'

const DELAY = 120_000

/** Asks for a rating in the App Store when it is due while the page is open. Only one page asks. */
export function useReviewPrompt(): void {
  const store = useAppStore()
  let asked = false
  function ask(): void {
    if (!store.isEjectComment) return
    asked = true
    store.setIsEjectComment(false)
    storage.set('pinglunData', Date.now())
    askForReview().catch(() => {})
  }
  watch(
    () => store.isEjectComment,
    (due) => {
      if (due && !asked && isIos()) setTimeout(ask, DELAY)
    },
  )
}

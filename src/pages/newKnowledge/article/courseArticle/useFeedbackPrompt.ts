import { ref } from 'vue'
import type { Page } from '@/composables/usePage'
import { storage } from '@/store/storage'
import { isFeedbackDue, nextFeedbackDay } from './feedbackDates'

const READING = 30_000

/** Asks for feedback after some reading. When several articles are open, only one of them asks. */
export function useFeedbackPrompt({ later }: Page) {
  const asks = ref(false)
  const isDue = () => isFeedbackDue(storage.get('feedbackTime'), Number(storage.get('deviceActiveCount')))
  if (isDue()) {
    later(READING, () => {
      if (!isDue()) return
      storage.set('feedbackTime', nextFeedbackDay())
      asks.value = true
    })
  }
  return asks
}

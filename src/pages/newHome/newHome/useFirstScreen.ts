import { onMounted, ref } from 'vue'
import type { Page } from '@/composables/usePage'
import { firstScreen } from '@/platform/lifecycle'
import { preparePage } from '@/platform/navigation'

/** An answer that comes sooner after the first frame needs no skeleton before it. */
const QUICK = 150

/** What lies below the first screen waits until its largest picture is there, or has kept it waiting for long. */
export function useFirstScreen({ later }: Page) {
  const isWaiting = ref(false)
  onMounted(() => requestAnimationFrame(() => later(QUICK, () => void (isWaiting.value = true))))
  const isDrawn = ref(false)
  void firstScreen.then(() => {
    isDrawn.value = true
    preparePage('pages/newHome/pastIssuesSpecialSubject')
  })
  return { isWaiting, isDrawn }
}

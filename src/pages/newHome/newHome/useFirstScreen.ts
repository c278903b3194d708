import { onMounted, ref } from 'vue'
import type { Page } from '@/composables/usePage'
import { firstScreen } from '@/platform/lifecycle'
import { preparePage } from '@/platform/navigation'

/** In ms. When the answer comes sooner than this after the first frame, no skeleton shows. */
const QUICK = 150

/** Contents below the first screen wait for the largest picture above, but not for long. */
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

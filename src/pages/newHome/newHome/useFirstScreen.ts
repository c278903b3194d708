import { onMounted, ref, shallowRef } from 'vue'
import type { Page } from '@/composables/usePage'
import { firstScreenShown } from '@/platform/lifecycle'
import { preparePage } from '@/platform/navigation'
import { untilItComes } from '@/platform/secondTry'

/** In ms. When the answer comes sooner than this after the first frame, no skeleton shows. */
const QUICK = 150

/** Contents below the first screen, and their code, wait for the largest picture above, but not for long. */
export const belowFirstScreen = firstScreenShown.then(() => untilItComes(() => import('./belowFirstScreen')))

export function useFirstScreen({ later }: Page) {
  const isWaiting = ref(false)
  onMounted(() => requestAnimationFrame(() => later(QUICK, () => void (isWaiting.value = true))))
  const below = shallowRef<Awaited<typeof belowFirstScreen>>()
  void belowFirstScreen.then((components) => {
    below.value = components
    preparePage('pages/newHome/pastIssuesSpecialSubject')
  })
  return { isWaiting, below }
}

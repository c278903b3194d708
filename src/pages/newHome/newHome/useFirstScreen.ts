import { ref, watchEffect } from 'vue'
import type { Page } from '@/composables/usePage'

const PATIENCE = 1500
/** An answer that comes sooner needs no skeleton before it. */
const QUICK = 150

/** What lies below the first screen waits until its largest picture is there, or has kept it waiting for long. */
export function useFirstScreen({ later }: Page) {
  const isDrawn = ref(false)
  const isWaiting = ref(false)
  later(QUICK, () => void (isWaiting.value = true))
  const setDrawn = () => void (isDrawn.value = true)
  /** The picture has loaded; it is on the screen a frame later. */
  const pictureLoaded = () => requestAnimationFrame(() => later(0, setDrawn))
  later(PATIENCE, setDrawn)
  const drawn = new Promise<void>((resolve) => watchEffect(() => isDrawn.value && resolve()))
  return { isWaiting, isDrawn, pictureLoaded, drawn }
}

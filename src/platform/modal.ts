import { computed, ref } from 'vue'

/** How many layers cover the whole app just now. */
export const modalLayers = ref(0)

/** How many of them leave nothing of the app in sight. */
const covers = ref(0)
export const isCovered = computed(() => covers.value > 0)
/** Call what it returns when the layer goes. */
export function coverApp(): () => void {
  covers.value += 1
  return () => void (covers.value -= 1)
}

/** For such a layer: it takes the focus, and nothing below it can be reached. */
export const vModal = {
  mounted(layer: HTMLElement): void {
    modalLayers.value += 1
    layer.focus({ preventScroll: true })
  },
  unmounted(): void {
    modalLayers.value -= 1
  },
}

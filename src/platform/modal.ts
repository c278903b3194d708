import { computed, ref } from 'vue'

/** How many layers cover the whole app just now. */
export const modalLayers = ref(0)

/** How many of these layers hide the app completely. */
const covers = ref(0)
export const isCovered = computed(() => covers.value > 0)
/** Returns a function that the layer calls when it closes. */
export function coverApp(): () => void {
  covers.value += 1
  return () => void (covers.value -= 1)
}

/** Use it on a layer that covers the whole app. The layer gets the focus, and nothing below it can be reached. */
export const vModal = {
  mounted(layer: HTMLElement): void {
    modalLayers.value += 1
    layer.focus({ preventScroll: true })
  },
  unmounted(): void {
    modalLayers.value -= 1
  },
}

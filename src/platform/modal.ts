import { ref } from 'vue'

/** How many layers cover the whole app just now. */
export const modalLayers = ref(0)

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

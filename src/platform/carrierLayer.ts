/*
 * Mounts the sign-in component as a Vue app of its own, in a new element of the body. The returned
 * function takes both away.
 */
import { createApp } from 'vue'
import CarrierLogin from './CarrierLogin.vue'
import type { CarrierScreen } from './signIn'

export interface CarrierActions {
  confirm(): Promise<void>
  other(): void
  leave(): void
}

/** Returns a function that closes the layer. */
export function showCarrierLayer(screen: CarrierScreen, actions: CarrierActions): () => void {
  const place = document.body.appendChild(document.createElement('div'))
  const layer = createApp(CarrierLogin, { screen, actions })
  layer.mount(place)
  return () => {
    // A second call finds the element detached and does nothing.
    if (!place.isConnected) return
    layer.unmount()
    place.remove()
  }
}

/*
 * Shows a dialog as a Vue app of its own and turns its answer into a promise.
 */
import { createApp } from 'vue'
import type { Consent } from './app'
import ConsentDialog from './ConsentDialog.vue'

/** Asks before the app itself starts. */
export function askConsent(consent: Consent): Promise<boolean> {
  return new Promise((resolve) => {
    const place = document.body.appendChild(document.createElement('div'))
    const dialog = createApp(ConsentDialog, {
      ...consent,
      // Comes after the spread, so no field of `consent` can replace it.
      onAnswer(accepted: boolean) {
        dialog.unmount()
        place.remove()
        resolve(accepted)
      },
    })
    dialog.mount(place)
  })
}

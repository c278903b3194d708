import { quietMoment } from './lifecycle'

/**
 * From the next start on the app's files come from the phone; with a connection the newest build starts all the same.
 * Browsers allow it on https and localhost only. While the app is being written nothing is kept.
 */
export async function keepAppOnPhone(): Promise<void> {
  await quietMoment()
  try {
    const { serviceWorker } = navigator
    if (import.meta.env.PROD) await serviceWorker.register('/keeper.js')
    else await (await serviceWorker.getRegistration())?.unregister()
  } catch (error) {
    console.debug('The app stays on its server', error)
  }
}

import { quietMoment } from './lifecycle'

/**
 * From the next start on the app's files come from the phone; with a connection the newest build starts all the same.
 * Browsers allow it on https and localhost only.
 */
export async function keepAppOnPhone(): Promise<void> {
  await quietMoment()
  await navigator.serviceWorker?.register('/keeper.js')
}

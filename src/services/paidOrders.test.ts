/*
 * Plays a second window that pays an order, and checks that isPaidHere follows it.
 */
import { expect, test } from 'vitest'
import { effect } from 'vue'
import { isPaidHere, notePaid } from './paidOrders'

test('what one window has paid, all windows know', () => {
  notePaid('here')
  let isShownAsPaid = false
  effect(() => (isShownAsPaid = isPaidHere('there')))
  const stored = JSON.parse(localStorage.getItem('paidOrders')!) as object
  localStorage.setItem('paidOrders', JSON.stringify({ ...stored, there: Date.now() }))
  // Browsers send this event only to the other windows, so the test sends it itself; without it
  // the effect would not run again.
  dispatchEvent(new StorageEvent('storage', { key: 'paidOrders' }))
  expect(isShownAsPaid).toBe(true)
  notePaid('later')
  expect(['here', 'there', 'later'].filter(isPaidHere)).toEqual(['here', 'there', 'later'])
})

/*
 * Sends made-up clicks through the capturing listeners that importing `./taps` installs, and reads
 * from `defaultPrevented` or from a spy whether they got through. The tests share the module's
 * memory of the last accepted tap, so `tap` counts its own clock forward from test to test. A pair
 * therefore starts with a tap 1000 ms after the previous one, well past the 300 ms in which a
 * touch can count as a second tap.
 */
import { expect, test, vi } from 'vitest'
import { ignoreNextTap } from './taps'

const touch = { detail: 1, pointerType: 'touch', clientX: 100, clientY: 100 }
const mouse = { ...touch, pointerType: 'mouse' }
const key = { ...touch, detail: 0, pointerType: '' }

let now = 0
/** Answers whether the tap was heard. */
function tap(target: Element, ms: number, given: object): boolean {
  const event = new Event('click', { bubbles: true, cancelable: true })
  // Own properties shadow the event's read-only `timeStamp` and give a plain `Event` the mouse
  // fields that the listener reads.
  const fields = Object.entries({ ...given, timeStamp: (now += ms) }).map(([name, value]) => [name, { value }])
  target.dispatchEvent(Object.defineProperties(event, Object.fromEntries(fields)))
  return !event.defaultPrevented
}
const added = (markup: string) => {
  document.body.insertAdjacentHTML('beforeend', markup)
  return document.body.lastElementChild!
}

test('the second half of a double tap counts only where quick taps are taken', () => {
  const button = added('<button>')
  const count = added('<div data-quick-taps><button>-</button><button>+</button></div>')
  const [less, more] = count.children as unknown as [Element, Element]
  // Only the pair's second tap, 150 ms later, is in doubt. It passes when both taps lie in the
  // same marked element, so plus and then minus count, but an outside button and then plus do not.
  const takes = (first: Element, second: Element) => [tap(first, 1000, touch), tap(second, 150, touch)]
  expect(takes(button, button)).toEqual([true, false])
  expect(takes(more, more)).toEqual([true, true])
  expect(takes(more, less)).toEqual([true, true])
  expect(takes(button, more)).toEqual([true, false])
})

test('a double click goes nowhere when its first half has hit something else', () => {
  const [fold, map] = [document.createElement('button'), document.createElement('div')]
  document.body.append(fold, map)
  const zoom = vi.fn()
  map.addEventListener('dblclick', zoom)
  map.dataset.quickTaps = ''
  const doubleClick = (first: HTMLElement) => {
    tap(first, 1000, mouse)
    // After `fold` this click is dropped and the remembered `detail` stays 1, which stops the
    // `dblclick` too. After `map` it is accepted and remembered with 2, so the `dblclick` reaches
    // `zoom`.
    tap(map, 150, { ...mouse, detail: 2 })
    map.dispatchEvent(new Event('dblclick', { bubbles: true }))
  }
  doubleClick(fold)
  expect(zoom).not.toHaveBeenCalled()
  doubleClick(map)
  expect(zoom).toHaveBeenCalledOnce()
})

test('the tap that ends a long press goes nowhere', () => {
  const heard = vi.fn()
  document.body.addEventListener('click', heard)
  ignoreNextTap()
  // This click uses up the mark that `ignoreNextTap` has set, so the next one is heard.
  document.body.click()
  expect(heard).not.toHaveBeenCalled()
  document.body.click()
  expect(heard).toHaveBeenCalledOnce()
})

// Columns: wait in ms, first tap, second tap, whether the second is dropped. With a mouse an even
// `detail` decides, whatever the wait. At 0 ms a repeat with the same `detail` is a label's echo
// and passes, while a higher one is judged as a click of its own.
test.each([
  ['a hasty finger', 150, touch, touch, true],
  ['a finger that takes its time', 400, touch, touch, false],
  ['a finger elsewhere', 150, touch, { ...touch, clientX: 200 }, false],
  ['a tap that a label passes on', 0, touch, touch, false],
  ['a double click', 400, mouse, { ...mouse, detail: 2 }, true],
  ['a double click within one moment', 0, mouse, { ...mouse, detail: 2 }, true],
  ['the third of four fast clicks', 150, mouse, { ...mouse, detail: 3 }, false],
  ['two clicks', 150, mouse, mouse, false],
  ['a held key', 30, key, key, false],
])('%s', (_, ms, first, second, isSecond) => {
  expect([tap(document.body, 1000, first), tap(document.body, ms, second)]).toEqual([true, !isSecond])
})

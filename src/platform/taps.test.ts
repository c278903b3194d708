import { expect, test } from 'vitest'
import { isSecondTap } from './taps'

const touch = { detail: 1, pointerType: 'touch', clientX: 100, clientY: 100 }
const mouse = { ...touch, pointerType: 'mouse' }
const key = { ...touch, detail: 0, pointerType: '' }

let now = 0
function tapAfter(ms: number, given: object): boolean {
  const fields = Object.entries({ ...given, timeStamp: (now += ms) }).map(([name, value]) => [name, { value }])
  dispatchEvent(Object.defineProperties(new Event('click'), Object.fromEntries(fields)))
  return isSecondTap()
}

test.each([
  ['a hasty finger', 150, touch, touch, true],
  ['a finger that takes its time', 400, touch, touch, false],
  ['a finger elsewhere', 150, touch, { ...touch, clientX: 200 }, false],
  ['a tap that a label passes on', 0, touch, touch, false],
  ['a double click', 400, mouse, { ...mouse, detail: 2 }, true],
  ['a double click within one moment', 0, mouse, { ...mouse, detail: 2 }, true],
  ['two clicks', 150, mouse, mouse, false],
  ['a held key', 30, key, key, false],
])('%s', (_, ms, first, second, isSecond) => {
  expect([tapAfter(1000, first), tapAfter(ms, second)]).toEqual([false, isSecond])
})

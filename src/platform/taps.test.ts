import { expect, test, vi } from 'vitest'
import { ignoreNextTap, isSecondTap } from './taps'

const touch = { detail: 1, pointerType: 'touch', clientX: 100, clientY: 100 }
const mouse = { ...touch, pointerType: 'mouse' }
const key = { ...touch, detail: 0, pointerType: '' }

let now = 0
function tapAfter(ms: number, given: object): boolean {
  const fields = Object.entries({ ...given, timeStamp: (now += ms) }).map(([name, value]) => [name, { value }])
  dispatchEvent(Object.defineProperties(new Event('click'), Object.fromEntries(fields)))
  return isSecondTap()
}

/** Answers whether the second of two hasty taps reaches what lies there by then. */
function reaches(change: (first: HTMLElement) => HTMLElement): boolean {
  const button = () => document.body.appendChild(document.createElement('button'))
  const tap = (target: HTMLElement, ms: number) => {
    const event = new Event('click', { bubbles: true, cancelable: true })
    const fields = Object.entries({ ...touch, timeStamp: (now += ms) }).map(([name, value]) => [name, { value }])
    target.dispatchEvent(Object.defineProperties(event, Object.fromEntries(fields)))
    return !event.defaultPrevented
  }
  const first = button()
  tap(first, 1000)
  return tap(change(first), 150)
}

test('the second half of a double tap only reaches what the first half has tapped', () => {
  expect(reaches((first) => first)).toBe(true)
  const next = document.createElement('button')
  expect(reaches((first) => (first.replaceWith(next), next))).toBe(false)
  expect(reaches((first) => (first.remove(), document.body))).toBe(false)
})

test('a double tap presses a mark once', () => {
  expect(reaches((first) => (first.setAttribute('aria-pressed', 'true'), first))).toBe(false)
})

test('a double click goes nowhere when its first half has hit something else', () => {
  const [fold, map] = [document.createElement('button'), document.createElement('div')]
  document.body.append(fold, map)
  const zoom = vi.fn()
  map.addEventListener('dblclick', zoom)
  const doubleClick = (first: HTMLElement) => {
    first.click()
    map.click()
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
  document.body.click()
  expect(heard).not.toHaveBeenCalled()
  document.body.click()
  expect(heard).toHaveBeenCalledOnce()
})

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

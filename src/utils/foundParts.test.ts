/*
 * Checks that matches are marked in either case, that pattern characters count literally, and that
 * an empty keyword marks nothing.
 */
import { expect, test } from 'vitest'
import { foundParts } from './foundParts'

test.for([
  ['Lake Lakeside', 'lake', '[Lake] [Lake]side'],
  ['青海湖(北岸)', '(', '青海湖[(]北岸)'],
  ['a.b*c', '.b*', 'a[.b*]c'],
  ['涠洲岛', '', '涠洲岛'],
  ['涠洲岛', '湖', '涠洲岛'],
])('in "%s" finds "%s"', ([text, keyword, marked]) => {
  const parts = foundParts(text!, keyword!).map((part) => (part.isFound ? `[${part.text}]` : part.text))
  expect(parts.join('')).toBe(marked)
})

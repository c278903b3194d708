/*
 * Checks the scaling of pictures and the balance of the two columns. In the column tests a card is
 * simply a number that is also its height, so the expected sums can be read off the lists.
 */
import { expect, it } from 'vitest'
import { fitted, noCards, place, takeOut, type Columns, type Side } from './columns'

// The width limits both large pictures: 176.25 / 1080 is less than 368 / 1920, and 1920 times that
// scale gives 313.333.
it.each([
  ['tall', [1080, 1920], [176.25, 313.333]],
  ['wide', [300, 200], [176.25, 117.5]],
  ['small, without enlarging it', [100, 100], [100, 100]],
])('fits a picture that is %s', (_, [width = 0, height = 0], [fitWidth = 0, fitHeight = 0]) => {
  const size = fitted({ width, height }, { width: 176.25, height: 368 })
  expect(size.width).toBeCloseTo(fitWidth)
  expect(size.height).toBeCloseTo(fitHeight, 2)
})

it('adds a card to the shorter column, or to the given one when both are equally high', () => {
  let columns = noCards<number>()
  // 300 goes left by the default tie, then 200 and 100 go right. Both are now 300 high, so 50 goes
  // left again.
  for (const height of [300, 200, 100, 50]) columns = place(columns, height, height)
  expect(columns).toEqual({ left: [300, 50], right: [200, 100], leftHeight: 350, rightHeight: 300 })
  expect(place(noCards<number>(), 7, 7, 'right').right).toEqual([7])
})

it.each<[string, Side, Columns<number>, Partial<Columns<number>>]>([
  [
    'the left column, and moves a card over that makes it as high as the right one was',
    'left',
    { left: [100, 90], right: [100, 150], leftHeight: 190, rightHeight: 250 },
    { left: [100, 150], right: [100], leftHeight: 250, rightHeight: 100 },
  ],
  [
    'the left column, and moves no card over that would make it higher than the right one was',
    'left',
    { left: [110, 90], right: [100, 150], leftHeight: 200, rightHeight: 250 },
    { left: [110], right: [100, 150], leftHeight: 110, rightHeight: 250 },
  ],
  [
    'the right column, and moves no card over that would only make it as high as the left one was',
    'right',
    { left: [100, 150], right: [100, 90], leftHeight: 250, rightHeight: 190 },
    { left: [100, 150], right: [100] },
  ],
])('takes a card out of %s', (_, side, columns, expected) => {
  // Taking 90 out leaves 100, 110 and 100 in the three cases, and the other column's last card is
  // 150. The left side accepts 100 + 150 = 250 against 250 but refuses 260, while the right side
  // refuses even 250.
  expect(takeOut(columns, side, 90, (height) => height)).toMatchObject(expected)
})

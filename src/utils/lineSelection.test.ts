/*
 * Plays taps on a travel line through one selection object per test, which the functions change in
 * place, so each expectation depends on the calls before it.
 */
import { expect, test } from 'vitest'
import type { GoodsCombination } from '@/api/records/goods'
import { ChangeAttr, newSelection } from './goodsSelection'
import { changeTravellers, takeLine, tapBookButton } from './lineSelection'

const line = { storeName: '夜观', image: 'fern.jpg', price: 680, integral: 0, stock: 9, uniqueId: 'own' }
const adult: GoodsCombination = { image: 'owl.jpg', price: 680, integral: 0, stock: 3, uniqueId: 'adult' }
const attrValueArr = ['儿童', '成人']
const productAttr = [{ attrName: '人群', attrValueArr, attrValue: attrValueArr.map((attr) => ({ attr })) }]

test('the first tap shows the choices, and the second books if the choice is offered', () => {
  const selection = newSelection()
  takeLine(selection, { productAttr, productValue: { 成人: adult, 满员: { ...adult, stock: 0 } } }, line)
  // 儿童, the first value, has no entry in productValue, so the choice starts empty with a count of
  // 0.
  expect(selection.attr.productSelect).toMatchObject({ price: 680, stock: 0, uniqueId: '', cart_num: 0 })
  // The first tap sets isOpen; the second finds no chosen key and refuses, leaving the sheet open.
  expect([tapBookButton(selection), tapBookButton(selection)]).toEqual(['choose', 'refuse'])
  expect(selection.attr.cartAttr).toBe(true)

  ChangeAttr(selection, line, { value: '成人', indexw: 0, indexn: 1 })
  expect(tapBookButton(selection)).toBe('book')
  expect(selection).toMatchObject({ cart_num: 1, attr: { cartAttr: false } })

  // The stock is 3: the count goes from 1 to 2, to 3, stays at 3, then drops to 2.
  for (const more of [true, true, true, false]) changeTravellers(selection, more)
  expect(selection.cart_num).toBe(2)
  ChangeAttr(selection, line, { value: '满员', indexw: 0, indexn: 2 })
  // With a stock of 0 the guard in changeTravellers skips ChangeCartNum, which would lower the
  // count to 0.
  changeTravellers(selection, true)
  expect(selection.cart_num).toBe(1)
})

test('the sheet of a line without choices stays open until it is booked; after the user has closed it, one tap books', () => {
  const selection = newSelection()
  takeLine(selection, {}, line)
  expect(selection.attr.productSelect).toMatchObject({ stock: 9, uniqueId: 'own', cart_num: 1 })
  expect([tapBookButton(selection), tapBookButton(selection)]).toEqual(['choose', 'book'])
  expect(selection.attr.cartAttr).toBe(true)
  // isOpen stays true after closing, so the next tap skips 'choose'.
  selection.attr.cartAttr = false
  expect(tapBookButton(selection)).toBe('book')
})

/*
 * Walks one selection of goods through choosing values, changing the quantity, reloading and
 * tapping the buy button. The functions change the selection in place, so each step starts from
 * what the one before it left, and a fresh selection is built before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import type { GoodsAttribute, GoodsCombination } from '@/api/records/goods'
import {
  ChangeAttr,
  ChangeCartNum,
  keyWith,
  newSelection,
  renewGoods,
  takeGoods,
  tapBuyButton,
  type GoodsSelection,
} from './goodsSelection'

const attribute = (attrName: string, ...attrValueArr: string[]): GoodsAttribute => ({
  attrName,
  attrValueArr,
  attrValue: attrValueArr.map((attr) => ({ attr })),
})
const combination = (uniqueId: string, stock: number): GoodsCombination => ({
  uniqueId,
  stock,
  image: `${uniqueId}.jpg`,
  price: 60,
  integral: 0,
})
const goods = { storeName: '围巾', image: 'scarf.jpg', price: 50, integral: 0, stock: 9 }
/**
 * Two of the four possible pairs are offered, and "b" is sold out. The keys put the size before
 * the colour, although the attributes are listed the other way round.
 */
const offered = () => ({
  productAttr: [attribute('颜色', '红色', '蓝色'), attribute('尺码', 'XL', 'M')],
  productValue: { 'XL,红色': combination('a', 3), 'M,红色': combination('b', 0) },
})
/**
 * Reads `selection` when called, so it also works on one that a test has put in its place.
 */
const choose = (attributeAt: number, value: number) =>
  ChangeAttr(selection, goods, {
    value: keyWith(selection.attr.productAttr, attributeAt, value),
    indexw: attributeAt,
    indexn: value,
  })

let selection: GoodsSelection
beforeEach(() => {
  selection = newSelection('7')
  takeGoods(selection, offered(), goods)
})

test('the first combination is chosen at the start; one that is not offered cannot be bought and is not marked', () => {
  expect(selection).toMatchObject({ attrValue: 'XL,红色', attrTxt: '已选择', cart_num: 1 })
  // Blue with XL has no entry, so the goods' own picture and price show, with a stock of 0.
  choose(0, 1)
  expect(selection).toMatchObject({ attrValue: '', attrTxt: '请选择', cart_num: 0 })
  expect(selection.attr.productSelect).toMatchObject({ image: 'scarf.jpg', price: 50, stock: 0, uniqueId: '' })
  expect(selection.attr.productAttr.map(({ index }) => index)).toEqual([0, 0])
  ChangeCartNum(selection, true)
  expect(selection.cart_num).toBe(0)

  // With no combinations at all, the goods' own stock of 9 counts, but their id is not taken over
  // while attributes exist.
  takeGoods(selection, { ...offered(), productValue: {} }, { ...goods, uniqueId: 'own' })
  expect(selection.attr.productSelect).toMatchObject({ stock: 9, uniqueId: '', cart_num: 1 })
})

test('the quantity stays between one and the stock, and goes back to one with another value', () => {
  // Five taps from 1 would give 6, but "a" has a stock of 3.
  for (let tap = 0; tap < 5; tap += 1) ChangeCartNum(selection, true)
  expect([selection.cart_num, selection.attr.productSelect.cart_num]).toEqual([3, 3])
  choose(1, 1)
  expect(selection.attr.productSelect).toMatchObject({ uniqueId: 'b', cart_num: 1 })
  // With a stock of 0 the upper limit wins and gives 0; the tap down then lifts the quantity to 1
  // again.
  ChangeCartNum(selection, true)
  expect(selection.cart_num).toBe(0)
  ChangeCartNum(selection, false)
  expect(selection.cart_num).toBe(1)
})

test('goods that are loaded again keep the choice, with its new price and stock', () => {
  ChangeCartNum(selection, true)
  // The quantity was 2, and the new stock of 1 lowers it.
  renewGoods(selection, { ...offered(), productValue: { 'XL,红色': { ...combination('a', 1), price: 70 } } }, goods)
  expect(selection.attr.productSelect).toMatchObject({ price: 70, stock: 1, cart_num: 1 })
  // The chosen pair is gone, and the choice becomes empty instead of moving to the one still
  // offered.
  renewGoods(selection, { ...offered(), productValue: { 'M,红色': combination('b', 1) } }, goods)
  expect(selection.attrValue).toBe('')
})

test('the first tap shows the sheet and the second buys; after the sheet was closed, the next tap shows it again', () => {
  // The tap runs first, so both flags show the state after it.
  const tap = () => [tapBuyButton(selection), selection.attr.cartAttr, selection.isOpen]
  expect(tap()).toEqual(['choose', true, true])
  expect(tap()).toEqual(['buy', false, true])
  // The backend refused the order, so the next tap tries again at once.
  expect(tap()).toEqual(['buy', false, true])
  selection.isOpen = selection.attr.cartAttr = false
  expect(tap()[0]).toBe('choose')

  choose(0, 1)
  expect(tap()).toEqual(['refuse', true, true])
  selection = newSelection('8')
  // Goods without attributes leave nothing to choose, so the first tap already buys.
  takeGoods(selection, { productAttr: [], productValue: {} }, { ...goods, uniqueId: 'own' })
  expect(tap()).toEqual(['buy', true, true])
  selection.cart_num = 0
  expect(tap()).toEqual(['refuse', true, true])
})

import type { Id } from '@/api/records/common'
import type { GoodsAttribute, GoodsChoices, GoodsCombination, ListedGoods } from '@/api/records/goods'

/** What is chosen, as it is shown and bought. */
interface ProductSelect extends GoodsCombination {
  store_name: string
  cart_num: number
}

/** What a goods page keeps and its sheet shows. The functions below change the selection that they are given. */
export interface GoodsSelection {
  /** The goods' own. */
  id: Id
  attr: {
    /** The sheet is shown. */
    cartAttr: boolean
    productAttr: GoodsAttribute[]
    productSelect: Partial<ProductSelect>
  }
  productValue: GoodsChoices['productValue']
  /** The key of the chosen combination; '' when there is none. */
  attrValue: string
  attrTxt: '已选择' | '请选择'
  /** The same as in `productSelect`. */
  cart_num: number
  /** The sheet was opened to buy. */
  isOpen: boolean
}

/** The goods themselves, as far as a selection needs them. */
export type SelectedGoods = Pick<ListedGoods, 'storeName' | 'image' | 'price' | 'integral'> & {
  stock: number
  uniqueId?: string
}

export const newSelection = (id: Id = ''): GoodsSelection => ({
  id,
  attr: { cartAttr: false, productAttr: [], productSelect: {} },
  productValue: {},
  attrValue: '',
  attrTxt: '请选择',
  cart_num: 1,
  isOpen: false,
})

/** The order of the attributes does not count, nor does the phone's language. */
const keyOf = (values: (string | undefined)[]): string => [...values].sort().join()

/** The key of what a tap would choose: one value anew, those of the other attributes as they are. */
export const keyWith = (attributes: GoodsAttribute[], attribute?: number, value?: number): string =>
  keyOf(attributes.map(({ attrValueArr, index = 0 }, place) => attrValueArr[place === attribute ? value! : index]))

function select(
  selection: GoodsSelection,
  { storeName }: SelectedGoods,
  key: string,
  { image, price, integral, stock, uniqueId }: GoodsCombination,
  count: number,
): void {
  selection.attr.productSelect = { store_name: storeName, image, price, integral, stock, uniqueId, cart_num: count }
  selection.cart_num = count
  selection.attrValue = key
  selection.attrTxt = key ? '已选择' : '请选择'
}

const itself = ({ image, price, integral = 0, stock, uniqueId = '' }: SelectedGoods): GoodsCombination => ({
  ...{ image, price, integral, stock, uniqueId },
})

/** Chooses the first value of each attribute. */
export function DefaultSelect(selection: GoodsSelection, goods: SelectedGoods): void {
  const { productAttr } = selection.attr
  for (const attribute of productAttr) attribute.index = 0
  const key = keyWith(productAttr)
  const first = productAttr.length ? selection.productValue[key] : undefined
  if (first) select(selection, goods, key, first, 1)
  else select(selection, goods, '', { ...itself(goods), ...(productAttr.length && { uniqueId: '' }) }, 1)
}

/** Takes what the goods offer, and chooses the first. */
export function takeGoods(
  selection: GoodsSelection,
  { productAttr, productValue }: GoodsChoices,
  goods: SelectedGoods,
) {
  selection.attr.productAttr = productAttr
  selection.productValue = productValue
  DefaultSelect(selection, goods)
}

/** The same goods, asked for again: the choice stays as far as it is still offered, at today's price and stock. */
export function renewGoods(selection: GoodsSelection, offered: GoodsChoices, goods: SelectedGoods): void {
  const { attrValue, cart_num, attr } = selection
  const marks = attr.productAttr.map(({ index }) => index)
  takeGoods(selection, offered, goods)
  const chosen = attrValue ? selection.productValue[attrValue] : undefined
  if (attrValue && !chosen) return
  selection.attr.productAttr.forEach((attribute, place) => (attribute.index = marks[place]))
  const { stock = 0 } = chosen ?? goods
  if (chosen) select(selection, goods, attrValue, chosen, Math.min(cart_num, stock))
  else selection.cart_num = selection.attr.productSelect.cart_num = Math.min(cart_num, stock)
}

/** A tapped value: `value` is the key of what it would choose, `indexw` its attribute's place, `indexn` its own. */
export interface AttrChange {
  value: string
  indexw: number
  indexn: number
}

/** What the sheet asks its page to do. */
export type SheetMessage =
  | { action: 'ChangeAttr'; value: AttrChange }
  | { action: 'ChangeCartNum'; value: boolean }
  /** The user has closed it. */
  | { action: 'changeattr'; value: false }

export function ChangeAttr(
  selection: GoodsSelection,
  goods: SelectedGoods,
  { value, indexw, indexn }: AttrChange,
): void {
  const found = selection.productValue[value]
  if (!found) return select(selection, goods, '', { ...itself(goods), stock: 0, uniqueId: '' }, 0)
  const attribute = selection.attr.productAttr[indexw]
  if (attribute) attribute.index = indexn
  select(selection, goods, value, found, 1)
}

/** One more, or one less: never above the stock, never below 1. */
export function ChangeCartNum(selection: GoodsSelection, more: boolean): void {
  const { productAttr, productSelect } = selection.attr
  const chosen = selection.productValue[selection.attrValue] ?? (productAttr.length ? undefined : productSelect)
  if (!chosen) return
  const count = selection.cart_num
  selection.cart_num = more ? Math.min(count + 1, chosen.stock || 0) : Math.max(count - 1, 1)
  productSelect.cart_num = selection.cart_num
}

/** What a tap on the buy button does: it shows the sheet, tells that nothing can be bought, or buys. */
export function tapBuyButton(selection: GoodsSelection): 'choose' | 'refuse' | 'buy' {
  const { attr, attrValue, isOpen, productValue, cart_num } = selection
  if (attrValue) attr.cartAttr = !isOpen
  else {
    attr.cartAttr = isOpen || !attr.cartAttr
    selection.isOpen = true
  }
  if (attr.cartAttr && !selection.isOpen) {
    selection.isOpen = true
    return 'choose'
  }
  const isMissing = attr.productAttr.length > 0 && !productValue[attrValue]
  if (!isMissing && cart_num > 0) return 'buy'
  attr.cartAttr = true
  return 'refuse'
}

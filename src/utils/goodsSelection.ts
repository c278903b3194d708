import type { Id } from '@/api/records/common'
import type { GoodsAttribute, GoodsChoices, GoodsCombination, ListedGoods } from '@/api/records/goods'

/** The chosen combination, as the sheet shows it and the cart takes it. */
interface ProductSelect extends GoodsCombination {
  store_name: string
  cart_num: number
}

/** The choice on a goods page, which the page shares with its sheet. The functions below change it in place. */
export interface GoodsSelection {
  /** The id of the goods. */
  id: Id
  attr: {
    /** True while the sheet is open. */
    cartAttr: boolean
    productAttr: GoodsAttribute[]
    productSelect: Partial<ProductSelect>
  }
  productValue: GoodsChoices['productValue']
  /** The key of the chosen combination; '' when there is none. */
  attrValue: string
  attrTxt: '已选择' | '请选择'
  /** The quantity, the same as in `productSelect`. */
  cart_num: number
  /** True when the buy button has opened the sheet, so that the next tap buys. */
  isOpen: boolean
}

/** The fields of the goods that a selection needs. */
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

/** The order of the attributes makes no difference, and neither does the phone's language. */
const keyOf = (values: (string | undefined)[]): string => [...values].sort().join()

/** The key of the combination with one value changed. The other attributes keep theirs. */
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
  image,
  price,
  integral,
  stock,
  uniqueId,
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

/** Takes over the combinations on offer and chooses the first. */
export function takeGoods(
  selection: GoodsSelection,
  { productAttr, productValue }: GoodsChoices,
  goods: SelectedGoods,
) {
  selection.attr.productAttr = productAttr
  selection.productValue = productValue
  DefaultSelect(selection, goods)
}

/** Takes over goods that were loaded again. The choice stays if it is still offered, with the new price and stock. */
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

/** A tap on a value: `value` is the new combination's key, `indexw` the attribute's index, `indexn` the value's. */
export interface AttrChange {
  value: string
  indexw: number
  indexn: number
}

/** A request of the sheet to its page. */
export type SheetMessage =
  | { action: 'ChangeAttr'; value: AttrChange }
  | { action: 'ChangeCartNum'; value: boolean }
  /** The user has closed the sheet. */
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

/** Changes the quantity by one, between 1 and the stock. */
export function ChangeCartNum(selection: GoodsSelection, more: boolean): void {
  const { productAttr, productSelect } = selection.attr
  const chosen = selection.productValue[selection.attrValue] ?? (productAttr.length ? undefined : productSelect)
  if (!chosen) return
  const count = selection.cart_num
  selection.cart_num = more ? Math.min(count + 1, chosen.stock || 0) : Math.max(count - 1, 1)
  productSelect.cart_num = selection.cart_num
}

/** Handles a tap on the buy button. Answers whether the sheet opens, the goods cannot be bought, or the user buys. */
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

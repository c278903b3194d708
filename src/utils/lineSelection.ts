import type { GoodsChoices } from '@/api/records/goods'
import { ChangeAttr, ChangeCartNum, takeGoods, type GoodsSelection, type SelectedGoods } from './goodsSelection'
import { listOf } from './listOf'

/** Travel lines use the selection of goods. Only the first choice and the button work differently. */
export function takeLine(
  selection: GoodsSelection,
  { productAttr, productValue }: Partial<GoodsChoices>,
  line: SelectedGoods,
  take = takeGoods,
): void {
  const attributes = listOf(productAttr)
  take(selection, { productAttr: attributes, productValue: productValue ?? {} }, line)
  if (attributes.length && !selection.attrValue) ChangeAttr(selection, line, { value: '', indexw: 0, indexn: 0 })
}

/** Adds a traveller while places are left, or removes one. */
export function changeTravellers(selection: GoodsSelection, more: boolean): void {
  const { stock = 0 } = selection.attr.productSelect
  if (!more || selection.cart_num < stock) ChangeCartNum(selection, more)
}

/** Handles a tap on 马上报名. The first tap shows the sheet. After the user has closed the sheet, a tap books at once. */
export function tapBookButton(selection: GoodsSelection): 'choose' | 'refuse' | 'book' {
  const { attr, attrValue, isOpen, productValue, cart_num } = selection
  attr.cartAttr = attrValue ? !isOpen : isOpen || !attr.cartAttr
  if (attr.cartAttr && !isOpen) {
    selection.isOpen = true
    return 'choose'
  }
  const isMissing = attr.productAttr.length > 0 && !productValue[attrValue]
  if (!isMissing && cart_num > 0) return 'book'
  attr.cartAttr = true
  return 'refuse'
}

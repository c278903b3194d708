import type { GoodsChoices } from '@/api/records/goods'
import { ChangeAttr, ChangeCartNum, takeGoods, type GoodsSelection, type SelectedGoods } from './goodsSelection'
import { listOf } from './listOf'

/** A travel line is chosen like goods, but for where it begins and what its button does. */
export function takeLine(
  selection: GoodsSelection,
  { productAttr, productValue }: Partial<GoodsChoices>,
  line: SelectedGoods,
): void {
  const attributes = listOf(productAttr)
  takeGoods(selection, { productAttr: attributes, productValue: productValue ?? {} }, line)
  if (attributes.length && !selection.attrValue) ChangeAttr(selection, line, { value: '', indexw: 0, indexn: 0 })
}

/** One more, as long as places are left, or one less. */
export function changeTravellers(selection: GoodsSelection, more: boolean): void {
  const { stock = 0 } = selection.attr.productSelect
  if (!more || selection.cart_num < stock) ChangeCartNum(selection, more)
}

/** What a tap on 马上报名 does. The first one shows the sheet; whoever has closed that books at once. */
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

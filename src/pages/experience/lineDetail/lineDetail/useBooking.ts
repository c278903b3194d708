/*
 * Keeps the user's selection for a travel line and turns a tap on the book button into a cart
 * entry and an open order page. Each new line flows through a synchronous watcher into one
 * reactive `selection`, which the messages of the sheet change and `goCat` reads. `line` must hold
 * a line before an attribute changes or a booking starts, because both read it without a check.
 */
import { reactive, watch, type Ref } from 'vue'
import { postCartAdd } from '@/api/goodsApi'
import type { Line } from '@/api/records/goods'
import type { Page } from '@/composables/usePage'
import { useSubmit } from '@/composables/useSubmit'
import { toast } from '@/platform/feedback'
import { openPage } from '@/platform/navigation'
import { isRefusal, tellRefusal } from '@/services/preLogin'
import { ChangeAttr, newSelection, renewGoods, takeGoods, type SheetMessage } from '@/utils/goodsSelection'
import { changeTravellers, takeLine, tapBookButton } from '@/utils/lineSelection'

const MESSAGE = { ms: 2000 }

/** The user's choice for a travel line, and the way to the checkout. `load` loads the line again. */
export function useBooking(page: Page, line: Readonly<Ref<Line | null>>, load: () => Promise<void>) {
  const selection = reactive(newSelection())
  /** A login in the middle of a booking loads the line again. The user's choice stays. */
  const take = (given: Line | null, former: Line | null) =>
    given && takeLine(selection, given, given.storeInfo, former ? renewGoods : takeGoods)
  // The sync flush brings the selection up to date before the code that set `line` goes on.
  // Without `immediate`, a line that is already there when the composable is called isn't taken.
  watch(line, take, { flush: 'sync' })

  function changeFun({ action, value }: SheetMessage): void {
    if (action === 'ChangeAttr') ChangeAttr(selection, line.value!.storeInfo, value)
    else if (action === 'ChangeCartNum') changeTravellers(selection, value)
    else selection.attr.cartAttr = value
  }

  const selecAttrTap = () => void (selection.isOpen = selection.attr.cartAttr = true)

  async function addToCart({ storeInfo, storeShopInfo }: Line): Promise<void> {
    const { id: productId, merId } = storeInfo
    const { uniqueId = '' } = selection.attr.productSelect
    const merName = storeShopInfo?.shopName ?? ''
    const entry = { type: 'line', productId, cartNum: selection.cart_num, new: 1, uniqueId, merId, merName } as const
    try {
      const { data, msg } = await postCartAdd(entry)
      selection.attr.cartAttr = false
      if (!data) return void toast(msg, MESSAGE)
      // When the page is no longer in front after the request, the entry is in the cart but no
      // order page opens.
      if (page.isInFront()) await openPage('/pages/order/LineOrderSubmission/index', { id: data.cartId })
    } catch (refusal) {
      tellRefusal(refusal)
      // The line may have fewer places left than the page shows.
      if (isRefusal(refusal)) void load()
    } finally {
      // Runs on each way out, also after the early return for an answer without data. `cartAttr`
      // differs: it stays true when the request throws.
      selection.isOpen = false
    }
  }

  const { busy, submit: goCat } = useSubmit(async () => {
    const step = tapBookButton(selection)
    if (step === 'refuse') void toast('线路库存不足，请选择其它', MESSAGE)
    if (step === 'book') await addToCart(line.value!)
  })

  return { selection, changeFun, selecAttrTap, goCat, busy }
}

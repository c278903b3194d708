import { reactive, ref, shallowRef } from 'vue'
import type { Envelope } from '@/api/apiClient'
import { postCartAdd } from '@/api/goodsApi'
import type { Id } from '@/api/records/common'
import type { GoodsInfo, Product } from '@/api/records/goods'
import { toast } from '@/platform/feedback'
import { openPage } from '@/platform/navigation'
import { isRefusal, tellRefusal } from '@/services/preLogin'
import { useAppStore } from '@/store'
import { tellUnlessOffline } from '@/utils/errors'
import {
  ChangeAttr,
  ChangeCartNum,
  newSelection,
  renewGoods,
  takeGoods,
  tapBuyButton,
  type SheetMessage,
} from '@/utils/goodsSelection'
import { listOf } from '@/utils/listOf'
import { useAutoReload } from './useAutoReload'
import type { Page } from './usePage'
import { useSubmit } from './useSubmit'

const MESSAGE = { ms: 2000 }
const READING_TIME = 1000

interface Shop {
  ask: (id: Id, data: object) => Promise<Envelope<Product>>
  /** The page on which the chosen goods are ordered. */
  checkout: string
}

/** The goods of a page, the user's selection, and the way into the cart. */
export function useGoods(page: Page, { ask, checkout }: Shop) {
  const store = useAppStore()
  const selection = reactive(newSelection(page.query.id))
  const storeInfo = shallowRef<GoodsInfo | null>(null)
  /** True when the request failed, so that the shop may have the goods all the same. */
  const hasFailed = ref(false)
  let turn = 0

  /**
   * Only the latest answer counts. The user's selection stays, with the new price and stock. After a refusal the goods
   * that are there stay even when the request fails.
   */
  async function load(isAfterRefusal = false): Promise<void> {
    const current = ++turn
    hasFailed.value = false
    try {
      const { data } = await page.forView(ask(selection.id, store.location))
      if (current !== turn) return
      const offered = { productAttr: listOf(data.productAttr), productValue: data.productValue ?? {} }
      const take = storeInfo.value && selection.isOpen ? renewGoods : takeGoods
      take(selection, offered, data.storeInfo)
      storeInfo.value = data.storeInfo
    } catch (failure) {
      if (current !== turn || isAfterRefusal) return
      if (isRefusal(failure)) return leave()
      hasFailed.value = !storeInfo.value
      tellUnlessOffline(failure)
    }
  }
  useAutoReload(
    () => hasFailed.value,
    () => load(),
  )

  function leave(): void {
    void toast('该商品已下架！')
    page.later(READING_TIME, page.close)
  }

  function changeFun({ action, value }: SheetMessage): void {
    if (action === 'ChangeAttr') ChangeAttr(selection, storeInfo.value!, value)
    else if (action === 'ChangeCartNum') ChangeCartNum(selection, value)
    else selection.isOpen = selection.attr.cartAttr = value
  }

  function selecAttrTap(): void {
    if (storeInfo.value) selection.isOpen = selection.attr.cartAttr = true
  }

  async function addToCart({ merId, shopName: merName, isIntegral }: GoodsInfo): Promise<void> {
    const { uniqueId = '', cart_num: cartNum = 1 } = selection.attr.productSelect
    const entry = { type: 'product', productId: selection.id, cartNum, new: 1, uniqueId, merId, merName } as const
    try {
      const { data, msg } = await postCartAdd(entry)
      selection.isOpen = selection.attr.cartAttr = false
      if (!data) return void toast(msg, MESSAGE)
      if (page.isInFront()) await openPage(checkout, { id: data.cartId, isIntegral })
    } catch (refusal) {
      tellRefusal(refusal)
      // The shop may have fewer of them than the page shows.
      if (isRefusal(refusal)) void load(true)
    }
  }

  const { busy, submit: goCat } = useSubmit(async () => {
    if (!storeInfo.value) return
    const step = tapBuyButton(selection)
    if (step === 'refuse') void toast('产品库存不足，请选择其它', MESSAGE)
    if (step === 'buy') await addToCart(storeInfo.value)
  })

  return { storeInfo, hasFailed, selection, load, changeFun, selecAttrTap, goCat, busy }
}

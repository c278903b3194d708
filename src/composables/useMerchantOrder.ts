import { ref, shallowRef } from 'vue'
import type { Envelope } from '@/api/apiClient'
import type { MerchantOrder } from '@/api/records/orders'
import { toast } from '@/platform/feedback'
import { onPageShow } from '@/platform/lifecycle'
import { handleErrorMessage } from '@/utils/errors'
import { useAutoReload } from './useAutoReload'
import { usePage } from './usePage'

/** The order that a merchant's page is opened for, as it is at each show. */
export function useMerchantOrder(pageName: string, read: (id: string) => Promise<Envelope<MerchantOrder>>) {
  const { query, forView, isInFront } = usePage({ pageName })
  const order = shallowRef<MerchantOrder | null>(null)
  const hasFailed = ref(false)

  async function load(): Promise<void> {
    hasFailed.value = false
    try {
      order.value = (await forView(read(query.oid!))).data
      hasFailed.value = !order.value
    } catch (failure) {
      hasFailed.value = true
      handleErrorMessage(failure)
    }
  }
  if (query.oid) {
    onPageShow(() => void (hasFailed.value || load()))
    useAutoReload(() => hasFailed.value, load)
  } else {
    hasFailed.value = true
    void toast('订单不存在', { ms: 2000 })
  }
  return { order, hasFailed, load, isInFront }
}

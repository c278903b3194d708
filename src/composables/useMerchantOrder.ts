import { computed } from 'vue'
import type { Envelope } from '@/api/apiClient'
import type { MerchantOrder } from '@/api/records/orders'
import { toast } from '@/platform/feedback'
import { usePage } from './usePage'
import { useRecord } from './useRecord'

/** The order of a merchant's page. It is read again each time that the page shows. */
export function useMerchantOrder(pageName: string, read: (id: string) => Promise<Envelope<MerchantOrder>>) {
  const page = usePage({ pageName })
  const { oid } = page.query
  const { record: order, state, failure, load } = useRecord(page, () => read(oid!), { atEachShow: Boolean(oid) })
  if (!oid) {
    state.value = 'none'
    void toast('订单不存在', { ms: 2000 })
  }
  const hasFailed = computed(() => state.value === 'failed' || state.value === 'none')
  return { page, order, hasFailed, failure, load }
}

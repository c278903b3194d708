import type { Id } from '@/api/records/common'
import type { ChainRef } from '@/log/behaviorChain'
import { openGated } from './openGated'

/** Goods for points have a page of their own. */
export const openGoods = (id: Id, isIntegral: unknown, chainRef: ChainRef | null = null): Promise<void> =>
  openGated({
    path: `/pages/user/goodExchange/${isIntegral ? 'integralGoodsDetail' : 'goodsDetail'}`,
    query: { id, chainRef },
  })

import type { Id } from '@/api/records/common'
import type { OrderLine } from '@/api/records/orders'
import type { ChainRef } from '@/log/behaviorChain'
import { openGated } from './openGated'
import { openLine } from './openLine'

/** Goods for points have a page of their own. */
export const openGoods = (id: Id, isIntegral: unknown, chainRef: ChainRef | null = null): Promise<void> =>
  openGated({
    path: `/pages/user/goodExchange/${isIntegral ? 'integralGoodsDetail' : 'goodsDetail'}`,
    query: { id, chainRef },
  })

/** Opens the goods or the trip of an order line. */
export const openOrdered = ({ productId: id, type, productInfo }: OrderLine): Promise<void> =>
  type === 'line' ? openLine(id) : openGoods(id, Number(productInfo?.isIntegral) === 1)

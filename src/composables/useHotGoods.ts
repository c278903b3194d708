import { getHostProducts } from '@/api/goodsApi'
import type { ListedGoods } from '@/api/records/goods'
import { usePagedList } from './usePagedList'

const anyGoods = { isIntegral: 0, keyword: '', news: '', priceOrder: '', salesOrder: '', sid: '', type: '' }

/** Goods that many buy. */
export const useHotGoods = (ask: typeof getHostProducts = getHostProducts, options: { immediate?: boolean } = {}) =>
  usePagedList<ListedGoods>((page, limit) => ask({ ...anyGoods, page, limit }), options)

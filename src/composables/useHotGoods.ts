import { getHostLines, getHostProducts } from '@/api/goodsApi'
import type { ListedGoods } from '@/api/records/goods'
import { usePagedList } from './usePagedList'

const any = { keyword: '', news: '', priceOrder: '', salesOrder: '', sid: '', type: '' }

/** Goods that many buy. */
export const useHotGoods = (ask: typeof getHostProducts = getHostProducts, options: { immediate?: boolean } = {}) =>
  usePagedList<ListedGoods>((page, limit) => ask({ ...any, isIntegral: 0, page, limit }), options)

const ENOUGH_LINES = 85
/** Travel lines that many book, from the backend's second page on. A short page is not the last one here. */
export const useHotLines = (ask: typeof getHostLines) =>
  usePagedList<ListedGoods>((page, limit) => ask({ ...any, page: page + 1, limit }), {
    immediate: false,
    isLast: (_, shown) => shown.length > ENOUGH_LINES,
  })

import { reactive, ref } from 'vue'
import type { Id } from '@/api/records/common'
import type { ListedGoods } from '@/api/records/goods'
import { usePagedList } from './usePagedList'

export type SortField = 'price' | 'sales'
/** At most one of them sorts the list. */
export type SortOrders = Record<SortField, '' | 'asc' | 'desc'>

export interface OfferQuery {
  page: number
  limit: number | string
  keyword: string
  /** The category; 0 for all. */
  sid: Id
  priceOrder: SortOrders['price']
  salesOrder: SortOrders['sales']
}

export interface OfferStart {
  size: number
  keyword?: string
  sid?: Id
  /** The list has one page only. */
  isWhole?: boolean
}

const next = { '': 'asc', asc: 'desc', desc: '' } as const

/** Goods or travel lines that match a word, in the order that the user wants, page by page. */
export function useOffers(
  ask: (query: OfferQuery) => Promise<unknown>,
  { size, keyword = '', sid = 0, isWhole }: OfferStart,
) {
  const typed = ref(keyword)
  const orders = reactive<SortOrders>({ price: '', sales: '' })
  /** The word of the current search. It stays while the user types the next one. */
  let sought = keyword

  const list = usePagedList<ListedGoods>(
    (page, limit) => {
      const { price: priceOrder, sales: salesOrder } = orders
      return ask({ page, limit, keyword: sought, sid, priceOrder, salesOrder })
    },
    { size, isLast: isWhole ? () => true : undefined },
  )

  /** Starts a new search without the former results. */
  function search(): void {
    sought = typed.value
    list.items.value = []
    void list.reload()
  }

  function order(given: Partial<SortOrders>): void {
    Object.assign(orders, { price: '', sales: '' }, given)
    search()
  }

  return {
    ...list,
    typed,
    orders,
    search,
    /** Each tap steps on: ascending, descending, unsorted. */
    sortBy: (field: SortField) => order({ [field]: next[orders[field]] }),
    unsort: () => order({}),
  }
}

import { computed, ref } from 'vue'
import { useOffers, type OfferQuery, type OfferStart } from './useOffers'

interface GoodsQuery extends OfferQuery {
  /** With "1" the newest goods come first. */
  news: '0' | '1'
}

/** Goods that can also be sorted by their age. */
export function useSortedGoods(ask: (query: GoodsQuery) => Promise<unknown>, start: OfferStart) {
  const nows = ref(false)
  const offers = useOffers((where) => ask({ ...where, news: nows.value ? '1' : '0' }), start)
  const { orders, search } = offers

  return {
    ...offers,
    nows,
    isSorted: computed(() => Boolean(nows.value || orders.price || orders.sales)),
    toggleNews(): void {
      nows.value = !nows.value
      search()
    },
    unsort(): void {
      nows.value = false
      offers.unsort()
    },
  }
}

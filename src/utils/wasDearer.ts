import type { ListedGoods } from '@/api/records/goods'

/** Whether there is a higher former price to show struck out. */
export const wasDearer = ({ price, otPrice }: Pick<ListedGoods, 'price' | 'otPrice'>): boolean =>
  Number(otPrice) > Number(price)

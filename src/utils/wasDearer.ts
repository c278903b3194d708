import type { ListedGoods } from '@/api/records/goods'

/** Only then is there a former price to strike out. */
export const wasDearer = ({ price, otPrice }: Pick<ListedGoods, 'price' | 'otPrice'>): boolean =>
  Number(otPrice) > Number(price)

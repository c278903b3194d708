import type { ShippingAddress } from '@/api/records/account'

type Place = Partial<Pick<ShippingAddress, 'province' | 'city' | 'district' | 'detail'>>

/** The whole address, from the province to the door. */
export const addressText = ({ province, city, district, detail }: Place, between = ''): string =>
  [province, city, district, detail].filter(Boolean).join(between)

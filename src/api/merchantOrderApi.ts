/*
 * Gives the merchant's side of orders: reading them with their statistics, and changing delivery,
 * price, remark, payment and refund. Reads use GET and changes use POST, and no call passes
 * options to `apiClient`. Addresses mix `/tour/admin/order` and `/tour/api/admin/order`, so a
 * prefix can't be inferred from a neighbour.
 */
import { path } from '@/platform/address'
import { apiClient } from './apiClient'
import type { Id } from './records/common'
import type { Census, DayTotals, MerchantOrder } from './records/orders'

// Merchant orders
export const getAdminOrderDelivery = (orderId: Id) =>
  apiClient.get<MerchantOrder>(path`/tour/admin/order/detail/${orderId}`)
/**
 * Same request as `getAdminOrderDelivery`; a changed address or type must be carried over to both.
 */
export const getAdminOrderDetail = (orderId: Id) =>
  apiClient.get<MerchantOrder>(path`/tour/admin/order/detail/${orderId}`)
export const getAdminOrderList = (data: object) => apiClient.get<MerchantOrder[]>('/tour/api/admin/order/list', data)
export const getStatisticsInfo = () => apiClient.get<Census>('/tour/api/admin/order/statistics')
export const getStatisticsMonth = (data: object) => apiClient.get<DayTotals[]>('/tour/api/admin/order/data', data)
/**
 * Yields a single `DayTotals`, whereas `getStatisticsMonth` yields a list of them.
 */
export const getStatisticsTime = (data: object) => apiClient.get<DayTotals>('/tour/api/admin/order/time', data)
export const setAdminOrderDelivery = (data: object) => apiClient.post('/tour/admin/order/delivery/keep', data)
export const setAdminOrderPrice = (data: object) => apiClient.post('/tour/api/admin/order/price', data)
export const setAdminOrderRemark = (data: object) => apiClient.post('/tour/admin/order/remark', data)
export const setOfflinePay = (data: object) => apiClient.post('/tour/admin/order/offline', data)
export const setOrderRefund = (data: object) => apiClient.post('/tour/admin/order/refund', data)

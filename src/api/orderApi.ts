/*
 * Covers the buyer's orders from confirming a cart to payment, delivery, refund and deletion.
 * Confirming takes a cart id, computing and creating take an order key, and the later steps mostly
 * take an order id.
 */
import { path } from '@/platform/address'
import { apiClient } from './apiClient'
import type { Id } from './records/common'
import type {
  ComputedOrder,
  Coupon,
  MerchantOrder,
  Order,
  OrderGroupInfo,
  OrderPayResult,
  PayType,
  TrackingEvent,
} from './records/orders'

// Order submission and payment
export const createOrder = (orderKey: string, data: object = {}) =>
  apiClient.post<OrderPayResult>(path`/tour/api/order/create/${orderKey}`, data)
/**
 * Renames its arguments to the fields that are sent: the order id becomes `uni`, the payment type
 * `paytype` and the client `from`.
 */
export const payOrder = (orderId: Id, payType: PayType, client: string) =>
  apiClient.post<OrderPayResult>('/tour/api/order/pay', { uni: orderId, paytype: payType, from: client })
export const postOrderComputed = (orderKey: string, data: object) =>
  apiClient.post<ComputedOrder>(path`/tour/api/order/computed/${orderKey}`, data)
export const postOrderConfirm = (cartId: Id) => apiClient.post<OrderGroupInfo>('/tour/api/order/confirm', { cartId })

// Orders after submission
export const cancelOrder = (orderId: Id) => apiClient.post('/tour/api/order/cancel', { id: orderId })
export const delOrder = (orderId: Id) => apiClient.post('/tour/order/del', { uni: orderId })
/**
 * `Traces` is capitalised and optional, so callers need a fallback before looping over the events.
 */
export const express = (data: object) => apiClient.post<{ Traces?: TrackingEvent[] }>('/tour/api/order/express', data)
export const getOrderCoupon = (id: Id) => apiClient.get<Coupon[]>(path`/tour/coupons/order/${id}`)
export const getOrderData = () => apiClient.get('/tour/order/data')
export const getOrderList = (data: object) => apiClient.get<Order[]>('/tour/api/order/list', data)
export const getRefundReason = () => apiClient.get<string[]>('/tour/api/order/refund/reason')
export const orderDetail = (orderId: Id) => apiClient.get<Order>(path`/tour/api/order/detail/${orderId}`)
export const orderVerific = (verifyCode: string, isConfirm: number) =>
  apiClient.post<MerchantOrder>('/tour/order/order_verific', { verifyCode, isConfirm })
export const postOrderRefund = (data: object) => apiClient.post('/tour/api/order/refund/verify', data)
export const takeOrder = (orderId: Id) => apiClient.post('/tour/api/order/take', { uni: orderId })

import type { ExperienceFacts } from '@/api/records/home'

type Value = string | number | undefined
const given = (value: Value) => value !== undefined && value !== null && value !== ''
const firstGiven = (...values: Value[]) => String(values.find(given) ?? '')

/** "5天4晚", or whatever duration the record tells. */
export function durationText(facts: ExperienceFacts): string {
  const { durationDays, durationNights, days, nights, duration, lineDay, travelDays } = facts
  if (given(durationDays) && given(durationNights)) return `${durationDays}天${durationNights}晚`
  if (given(days) && given(nights)) return `${days}天${nights}晚`
  return firstGiven(duration, lineDay, travelDays)
}

/** "￥12,800起/人"; a price that is no number stays as it came. */
export function priceText({ referencePrice, price, priceNow, minPrice, currency }: ExperienceFacts): string {
  const amount = firstGiven(referencePrice, price, priceNow, minPrice)
  if (!amount) return ''
  const value = Number(amount)
  const formatted = Number.isNaN(value) ? amount : value.toLocaleString('zh-CN', { maximumFractionDigits: 0 })
  return `${currency === 'USD' ? '$' : '￥'}${formatted}起/人`
}

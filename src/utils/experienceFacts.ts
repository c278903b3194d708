import type { ExperienceFacts } from '@/api/records/home'

type Value = string | number | undefined
const given = (value: Value) => value !== undefined && value !== null && value !== ''
const firstGiven = (...values: Value[]) => String(values.find(given) ?? '')

/** "5天4晚", or the first other duration that the record has. */
export function durationText(facts: ExperienceFacts): string {
  const { durationDays, durationNights, days, nights, duration, lineDay, travelDays } = facts
  if (given(durationDays) && given(durationNights)) return `${durationDays}天${durationNights}晚`
  if (given(days) && given(nights)) return `${days}天${nights}晚`
  return firstGiven(duration, lineDay, travelDays)
}

/** `toLocaleString` would do the same, but its first call takes 20 ms on a phone. */
const grouped = (value: number) => String(Math.round(value)).replace(/\B(?=(\d{3})+$)/g, ',')

/** "12,800"; a price that is not a number stays as it is. */
export function priceFigure(price: Value): string {
  const text = firstGiven(price).trim()
  const value = Number(text)
  return !text || Number.isNaN(value) ? text : grouped(value)
}

/** "￥12,800起/人" */
export function priceText({ referencePrice, price, priceNow, minPrice, currency }: ExperienceFacts): string {
  const figure = priceFigure(firstGiven(referencePrice, price, priceNow, minPrice))
  return figure && `${currency === 'USD' ? '$' : '￥'}${figure}起/人`
}

/** "5天4晚", "5天" or "4晚", depending on what is known. */
export const tripLength = ({ durationDays: days, durationNights: nights }: ExperienceFacts): string =>
  (days ? `${days}天` : '') + (nights ? `${nights}晚` : '')

/** Leaves out the fields that are empty, zero or false, since some cards take these for missing. */
export const whatIsSet = <T extends object>(record: T): Partial<T> =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value)) as Partial<T>

import type { ExperienceFacts } from '@/api/records/home'
import { parseJsonArray } from './looseFields'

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

/** The browser's own way to write numbers takes 20 ms on a phone to get ready. */
const grouped = (value: number) => String(Math.round(value)).replace(/\B(?=(\d{3})+$)/g, ',')

/** "12,800"; a price that is no number stays as it came. */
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

/** "5天4晚", "5天" or "4晚": as much as is known. */
export const tripLength = ({ durationDays: days, durationNights: nights }: ExperienceFacts): string =>
  (days ? `${days}天` : '') + (nights ? `${nights}晚` : '')

/** Without the fields that are empty, zero or false: some cards take those for missing. */
export const whatIsSet = <T extends object>(record: T): Partial<T> =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value)) as Partial<T>

/** At most three. */
export const tagTexts = (tags: unknown): string[] => parseJsonArray<string>(tags).slice(0, 3)

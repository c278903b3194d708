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

/** Without the fields that are empty, zero or false: some cards take those for missing. */
export const whatIsSet = <T extends object>(record: T): Partial<T> =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value)) as Partial<T>

function listIn(text: string): string[] {
  try {
    const parsed: unknown = JSON.parse(text)
    return Array.isArray(parsed) ? (parsed as string[]) : []
  } catch {
    const bare = text.replace(/^\[|\]$/g, '')
    return bare.split(/[,，\s]+/).map((part) => part.replace(/^["']|["']$/g, ''))
  }
}

/** At most three, from a list, its JSON text, or plain text with commas. */
export function tagTexts(tags: unknown): string[] {
  const list = typeof tags === 'string' ? listIn(tags) : Array.isArray(tags) ? (tags as string[]) : []
  return list.filter(Boolean).slice(0, 3)
}

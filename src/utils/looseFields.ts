import { toDisplayString } from 'vue'
import { isRecord } from './isRecord'

/** Merchants' records hold lists and objects as such, as JSON, or as plain words with commas between them. */
const NOT_JSON = Symbol('not JSON')
function parsed(field: unknown): unknown {
  if (typeof field !== 'string') return field
  try {
    return JSON.parse(field)
  } catch {
    return NOT_JSON
  }
}

/** The beginning of JSON that was cut off. It must not be split into words. */
const BROKEN_RECORDS = /^\s*\[?\s*\{/

function wordsIn(text: string): string[] {
  if (BROKEN_RECORDS.test(text)) return []
  const bare = text.replace(/^\[|\]$/g, '')
  return bare.split(/[,，\s]+/).map((word) => word.replace(/^["']|["']$/g, ''))
}

export function parseJsonArray<T = unknown>(field: unknown): T[] {
  const value = parsed(field)
  const list = value === NOT_JSON ? wordsIn(field as string) : value
  return Array.isArray(list) ? (list as T[]).filter(Boolean) : []
}

/** The first three tags, for a card. */
export const tagTexts = (tags: unknown): string[] => parseJsonArray<string>(tags).slice(0, 3)

export function parseJsonObject(field: unknown): Record<string, unknown> {
  const value = parsed(field)
  return isRecord(value) ? value : {}
}

/** A count, which the backend may write as a text. A missing one is 0. */
export const countOf = (field: unknown): number => Number(field) || 0

/** Any value as readable text. A missing value gives an empty text. */
export const textOf = (value: unknown): string => toDisplayString(value)

/** The text of the first of the named fields that is not empty. */
export function firstText(record: unknown, ...names: string[]): string {
  if (!isRecord(record)) return ''
  const name = names.find((one) => record[one])
  return name ? textOf(record[name]) : ''
}

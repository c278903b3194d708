import { isRecord } from '../../src/utils/isRecord'

/**
 * "empty" empties every list, "null" every field. "swapped" turns texts into numbers, lists into records, and the
 * reverse. "retyped" turns texts into numbers and the reverse wherever they stand, and lists of them into numbers.
 * "long" puts a word longer than any line before every text. "cut" keeps half the body.
 */
export type Spoil = 'empty' | 'null' | 'swapped' | 'retyped' | 'long' | 'cut'

export const LONG_WORD = `birds.example/${'goose'.repeat(14)}`

type Fields = Record<string, unknown>
const mapFields = (record: Fields, change: (value: unknown) => unknown): Fields =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, change(value)]))

function emptied(value: unknown): unknown {
  if (Array.isArray(value)) return []
  return isRecord(value) ? mapFields(value, emptied) : value
}

function swapped(value: unknown): unknown {
  if (typeof value === 'string') return Number(value) || value.length
  if (typeof value === 'number') return String(value)
  if (Array.isArray(value)) return { ...value.map(swapped) }
  return isRecord(value) ? Object.values(value).map(swapped) : value
}

function retyped(value: unknown): unknown {
  if (isRecord(value)) return mapFields(value, retyped)
  if (!Array.isArray(value)) return swapped(value)
  const holdsMore = value.some((entry) => typeof entry === 'object')
  return holdsMore || !value.length ? value.map(retyped) : value.length
}

/** Texts that "long" changes. Shorter ones may be names that the app knows. */
const PROSE = /^[^/]*[\u4e00-\u9fff][^/]{7,}$/

function lengthened(value: unknown): unknown {
  if (typeof value === 'string') return PROSE.test(value) ? `${LONG_WORD} ${value}` : value
  if (Array.isArray(value)) return value.map(lengthened)
  return isRecord(value) ? mapFields(value, lengthened) : value
}

/** Changes the fields of the outermost records, alone or in a list. The records themselves stay records. */
function changeFields(data: unknown, change: (value: unknown) => unknown): unknown {
  if (Array.isArray(data)) return data.map((item) => changeFields(item, change))
  return isRecord(data) ? mapFields(data, change) : change(data)
}

const changes: Record<Exclude<Spoil, 'cut'>, (data: unknown) => unknown> = {
  empty: emptied,
  null: (data) => changeFields(data, () => null),
  long: lengthened,
  swapped: (data) => changeFields(data, swapped),
  retyped,
}

/** Changes the `data` of an answer. An answer without `data` stays as it is. */
export function spoil(body: string | Buffer, how: Spoil): string | Buffer {
  if (how === 'cut') return body.slice(0, Math.floor(body.length / 2))
  try {
    const answer: unknown = JSON.parse(body.toString())
    return isRecord(answer) && 'data' in answer ? JSON.stringify({ ...answer, data: changes[how](answer.data) }) : body
  } catch {
    return body
  }
}

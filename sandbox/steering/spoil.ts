/**
 * "empty": every list; "null": every field; "swapped": texts and numbers, lists and records; "long": a word longer than
 * any line begins every text; "cut": half the body.
 */
export type Spoil = 'empty' | 'null' | 'swapped' | 'long' | 'cut'

export const LONG_WORD = `birds.example/${'goose'.repeat(14)}`

type Fields = Record<string, unknown>
const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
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

/** Short texts may be names that the app knows. */
const PROSE = /^[^/]*[\u4e00-\u9fff][^/]{7,}$/

function lengthened(value: unknown): unknown {
  if (typeof value === 'string') return PROSE.test(value) ? `${LONG_WORD} ${value}` : value
  if (Array.isArray(value)) return value.map(lengthened)
  return isRecord(value) ? mapFields(value, lengthened) : value
}

/** Records that stand at the top, alone or in a list, keep their kind: their fields are what is changed. */
function changeFields(data: unknown, change: (value: unknown) => unknown): unknown {
  if (Array.isArray(data)) return data.map((item) => changeFields(item, change))
  return isRecord(data) ? mapFields(data, change) : change(data)
}

const changes: Record<Exclude<Spoil, 'cut'>, (data: unknown) => unknown> = {
  empty: emptied,
  null: (data) => changeFields(data, () => null),
  long: lengthened,
  swapped: (data) => changeFields(data, swapped),
}

/** Changes what an answer carries as `data`; an answer without it stays as it is. */
export function spoil(body: string | Buffer, how: Spoil): string | Buffer {
  if (how === 'cut') return body.slice(0, Math.floor(body.length / 2))
  try {
    const answer: unknown = JSON.parse(body.toString())
    return isRecord(answer) && 'data' in answer ? JSON.stringify({ ...answer, data: changes[how](answer.data) }) : body
  } catch {
    return body
  }
}

import { parseJsonObject, textOf } from '@/utils/looseFields'

/** The rows of a table of fees: the known ones in their order, then all others. */
export function feesIn(field: unknown, known: string[]): { title: string; content: string }[] {
  const inOrder = { ...Object.fromEntries(known.map((name) => [name, null])), ...parseJsonObject(field) }
  return Object.entries(inOrder)
    .map(([name, fee]) => ({ title: name === '签证/签注' ? '签证 / 签注' : name, content: textOf(fee) }))
    .filter(({ content }) => content.trim())
}

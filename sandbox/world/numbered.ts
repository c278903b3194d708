export type Numbered<K extends string, T> = Record<K, T & { id: number }>

/** Gives the records of a table their ids, in order. Add new records at the end, so that links to the others hold. */
export const numbered = <K extends string, T>(first: number, table: Record<K, T>): Numbered<K, T> =>
  Object.fromEntries(
    Object.entries<T>(table).map(([key, record], place) => [key, { ...record, id: first + place }]),
  ) as Numbered<K, T>

/** Gives out ids from `first` on. No id comes twice, also when the record that had it is gone. */
export function idsFrom(first: number): () => number {
  let next = first
  return () => next++
}

export const byId = <T extends { id: number }>(table: Record<string, T>, id: unknown): T | undefined =>
  Object.values(table).find((record) => record.id === Number(id))

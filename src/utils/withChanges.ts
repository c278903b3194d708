/**
 * A newer record as it should show. What the user has changed since it was last read stays: a like, a follow, the
 * number of comments.
 */
export function withChanges<T extends object>(newest: T, lastRead: T | null, shown: T): T {
  const changes = Object.entries(shown).filter(([field, value]) => value !== lastRead?.[field as keyof T])
  return { ...newest, ...Object.fromEntries(changes) }
}

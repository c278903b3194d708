/**
 * A record that was loaded again, with the user's changes since the last loading kept: a like, a follow, the number of
 * comments.
 */
export function withChanges<T extends object>(newest: T, lastRead: T | null, shown: T): T {
  const changes = Object.entries(shown).filter(([field, value]) => value !== lastRead?.[field as keyof T])
  return { ...newest, ...Object.fromEntries(changes) }
}

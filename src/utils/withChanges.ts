/**
 * A record that was loaded again, with the user's changes since the last loading kept: a like, a follow, the number of
 * comments. A list is taken as it was loaded.
 */
export function withChanges<T extends object>(newest: T, lastRead: T | null, shown: T): T {
  if (Array.isArray(newest)) return newest
  const changes = Object.entries(shown).filter(([field, value]) => value !== lastRead?.[field as keyof T])
  return { ...newest, ...Object.fromEntries(changes) }
}

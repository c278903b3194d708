import type { Id } from '@/api/records/common'
import { isRecord } from './isRecord'
import { listOf } from './listOf'
import { sameId } from './sameId'

/**
 * Data that was loaded again, with the user's changes since `before` kept: a like, a follow, the number of comments. A
 * list has the entries of the new answer, each with its own changes.
 */
export function withChanges<T>(newest: T, before: T | null | undefined, shown: T): T {
  if (shown === before) return newest
  if (Array.isArray(newest)) return newest.map((entry: unknown) => entryWithChanges(entry, before, shown)) as T
  if (!isRecord(newest) || !isRecord(shown)) return shown
  const known = (before ?? {}) as Record<string, unknown>
  const changes = Object.entries(shown)
    .filter(([name, value]) => value !== known[name])
    .map(([name, value]) => [name, withChanges(newest[name], known[name], value)])
  return { ...newest, ...Object.fromEntries(changes) }
}

function entryWithChanges(newest: unknown, ...lists: unknown[]): unknown {
  if (!isRecord(newest)) return newest
  const hasItsId = (entry: unknown) => isRecord(entry) && sameId(entry.id as Id, newest.id as Id)
  const [before, shown] = lists.map((list) => listOf(list as unknown[]).find(hasItsId))
  return before && shown ? withChanges<unknown>(newest, before, shown) : newest
}

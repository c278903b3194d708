import { shallowRef } from 'vue'
import type { Id } from '@/api/records/common'
import { sameId } from '@/utils/sameId'
import { withChanges } from '@/utils/withChanges'

/** A record that can be read again without losing the likes and follows that the user has set meanwhile. */
export function useReread<T extends { id: Id }>() {
  const record = shallowRef<T | null>(null)
  let lastRead: T | null = null

  return {
    record,
    take(newest: T | null): void {
      const shown = record.value
      record.value = shown && newest && sameId(shown.id, newest.id) ? withChanges(newest, lastRead, shown) : newest
      lastRead = newest
    },
    /** The next reading drops the changes made so far, since another user has made them. */
    forgetChanges: (): void => void (lastRead = record.value),
  }
}

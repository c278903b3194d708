import { shallowRef } from 'vue'
import type { Id } from '@/api/records/common'
import { sameId } from '@/utils/sameId'
import { withChanges } from '@/utils/withChanges'

/** A record that is read again while the user likes and follows. */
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
    /** What was changed until now goes with the next reading: it was somebody else's. */
    forgetChanges: (): void => void (lastRead = record.value),
  }
}

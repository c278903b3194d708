import type { Id } from '@/api/records/common'
import { useAppStore } from '.'
import { storage, type StorageKey } from './storage'

const split = (joined: string): string[] => (joined ? joined.split(',') : [])

/**
 * The tags that were chosen for a moment. The phone keeps their names joined with commas; a name that has a comma itself
 * is whole in the store's list.
 */
export function momentTags(): { ids: Id[]; names: string[] } {
  const [ids, names] = [storage.get('hotTagId'), storage.get('hotTagName')]
  const { hotTagObj: chosen } = useAppStore()
  if (chosen?.id.join() === ids && chosen.name.join() === names) return { ids: chosen.id, names: chosen.name }
  return { ids: split(ids), names: split(names) }
}

const choices: StorageKey[] = [
  'activeId',
  'activeTagId',
  'activeTagName',
  'globalLandId',
  'globalLandTagId',
  'globalLandTagName',
  'hotTagId',
  'hotTagName',
]
/** The next moment begins without a topic, a landmark and tags. */
export const forgetMomentChoices = (): void => choices.forEach(storage.remove)

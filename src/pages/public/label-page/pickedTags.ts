/*
 * Keeps the chosen topic, landmark and tags both in the storage and in the app store, and reads
 * them back as choices. `keep` handles the two kinds with a single choice, while the tags are
 * written as joined lists.
 */
import type { Choice } from '@/composables/useChoice'
import { useAppStore } from '@/store'
import { momentTags } from '@/store/momentTags'
import { storage } from '@/store/storage'

/**
 * Pairs the keys, so that an id cannot be stored beside the name of the other kind.
 */
type Single = ['activeTagId', 'activeTagName'] | ['globalLandTagId', 'globalLandTagName']
export const topicKeys: Single = ['activeTagId', 'activeTagName']
export const landmarkKeys: Single = ['globalLandTagId', 'globalLandTagName']

export const storedChoice = ([idKey, nameKey]: Single): Choice => ({
  id: storage.get(idKey),
  name: storage.get(nameKey) || '',
})

export function storedTags(): Choice[] {
  const { ids, names } = momentTags()
  // Ids and names belong together by their place. An id without a name gets an empty one.
  return ids.map((id, place) => ({ id, name: names[place] ?? '' }))
}

/** Stores the choices for the editor. A kind without a choice and without a stored id stays as it is. */
export function keepTags(topic: Choice, landmark: Choice, tags: Choice[]): void {
  const store = useAppStore()
  keep(topicKeys, topic, store.setActiveTagObj)
  keep(landmarkKeys, landmark, store.setGlobalLandTagObj)
  if (tags.length) {
    const [ids, names] = [tags.map(({ id }) => id), tags.map(({ name }) => name)]
    // The ids 12 and 7 become "12,7", in the same order as the names.
    storage.set('hotTagId', ids.join())
    storage.set('hotTagName', names.join())
    store.setHotTagObj({ id: ids, name: names })
  } else if (storage.get('hotTagId')) {
    storage.remove('hotTagId')
    storage.remove('hotTagName')
    store.setHotTagObj(null)
  }
}

/**
 * The id alone decides: a choice whose id is empty or 0 counts as none, even if it has a name.
 */
function keep([idKey, nameKey]: Single, choice: Choice, tell: (choice: Choice | null) => void): void {
  if (choice.id) {
    storage.set(idKey, choice.id)
    storage.set(nameKey, choice.name)
    tell(choice)
  } else if (storage.get(idKey)) {
    storage.remove(idKey)
    storage.remove(nameKey)
    tell(null)
  }
}

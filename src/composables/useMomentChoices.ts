/*
 * Holds what a moment is linked to and passes it to the tag picker and back through storage.
 * `pick` writes the current choices and opens the picker; the next time the page shows, `take`
 * reads them back and clears the stored ones.
 */
import { reactive, shallowRef } from 'vue'
import type { Id } from '@/api/records/common'
import { onPageShow } from '@/platform/lifecycle'
import { openPage } from '@/platform/navigation'
import { forgetMomentChoices, momentTags } from '@/store/momentTags'
import { storage } from '@/store/storage'

interface Attached {
  id: Id | null
  name: string
}
/**
 * Topic and landmark may both hold this one object, so replace the whole value: a changed field
 * would alter both and, in a shallow ref, update nothing.
 */
const nothing: Attached = { id: null, name: '' }

const pickerTabs = ['topic', 'landmark', 'tag'] as const

/**
 * The topic, the landmark and the tags of a moment. The tag picker finds them in the phone's storage, and leaves there
 * what was chosen.
 */
export function useMomentChoices() {
  const topic = shallowRef(nothing)
  const landmark = shallowRef(nothing)
  const tags = shallowRef({ ids: [] as Id[], names: [] as string[] })

  /** Takes the stored choices over. What the page before the editor has chosen comes first. */
  function take(): void {
    // An id of 0 or '' counts as absent. With 5 in `activeId` and 9 in `activeTagId`, the topic is
    // 5.
    const id = storage.get('activeId') || storage.get('activeTagId') || null
    topic.value = { id, name: storage.get('activeTagName') || '' }
    const landmarkId = storage.get('globalLandId') || storage.get('globalLandTagId') || null
    landmark.value = { id: landmarkId, name: storage.get('globalLandTagName') }
    tags.value = momentTags()
    forgetMomentChoices()
  }

  function write(): void {
    // Comes first because the lines below skip empty values and would leave older ones in place.
    forgetMomentChoices()
    if (topic.value.id) storage.set('activeTagId', topic.value.id)
    if (topic.value.name) storage.set('activeTagName', topic.value.name)
    if (landmark.value.id) storage.set('globalLandTagId', landmark.value.id)
    if (landmark.value.name) storage.set('globalLandTagName', landmark.value.name)
    if (!tags.value.ids.length) return
    storage.set('hotTagId', tags.value.ids.join())
    storage.set('hotTagName', tags.value.names.join())
  }

  // Limits `take` to returns from the picker. On other returns it would find the storage already
  // cleared and wipe the choices.
  let isPicking = false
  onPageShow(() => {
    if (isPicking) take()
    isPicking = false
  })

  return reactive({
    topic,
    landmark,
    tags,
    take,
    async pick(index: 0 | 1 | 2): Promise<void> {
      write()
      isPicking = true
      await openPage('/pages/public/label-page', { index, name: pickerTabs[index] })
    },
    clear(): void {
      forgetMomentChoices()
      topic.value = landmark.value = nothing
      tags.value = { ids: [], names: [] }
    },
  })
}

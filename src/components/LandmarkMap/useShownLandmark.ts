import { computed, shallowRef, watch } from 'vue'
import { getExperienceByLandmarkId } from '@/api/goodsApi'
import {
  addCollectLandmark,
  delCollectLandmark,
  getLandmarkById,
  getLandmarkOne,
  getLoginLandmarkById,
} from '@/api/landmarkApi'
import type { Id } from '@/api/records/common'
import type { Experience } from '@/api/records/experience'
import type { Landmark } from '@/api/records/landmark'
import type { Page } from '@/composables/usePage'
import { useSubmit } from '@/composables/useSubmit'
import { useAppStore } from '@/store'

/** Another landmark's heart does not wait longer than this for an answer. */
const PATIENCE = 3000

/** The landmark that the sheet tells about. */
export function useShownLandmark({ forView }: Page, first: Landmark | null) {
  const store = useAppStore()
  const landmark = shallowRef(first)
  const experience = shallowRef<Experience | null>(null)
  let sharedRecord: Landmark | null = null

  const isCollected = computed(() => {
    if (!landmark.value) return false
    return store.landmarksCollected[landmark.value.id] ?? Boolean(landmark.value.isCollect)
  })
  /** Another value with each login and logout, also with a login that has run out. */
  const user = () => store.isLogin && store.loginCount

  function tellCollected(id: Id, collected: boolean): void {
    store.setLandmarkCollected({ id, collected })
    store.setMapLikeId(collected ? id : null)
  }

  /** Null when it did not come. What the user before would have seen is asked for again. */
  async function read(id: Id): Promise<Landmark | null> {
    const asking = user()
    const ask = asking === false ? getLandmarkById : getLoginLandmarkById
    const data = await forView(ask({ id })).then(
      (answer) => answer.data,
      () => null,
    )
    return asking === user() ? data : read(id)
  }

  async function loadExperience(id: Id): Promise<void> {
    const data = await forView(getExperienceByLandmarkId({ id })).then(
      (answer) => answer.data,
      () => null,
    )
    if (id === landmark.value?.id) experience.value = (Array.isArray(data) ? data[0] : data) || null
  }

  /** The poster draws the record that comes by name. */
  async function loadSharedRecord(toponym: string): Promise<void> {
    const { data } = await forView(getLandmarkOne({ toponym }))
    sharedRecord = data
  }

  function show(record: Landmark): void {
    landmark.value = record
    experience.value = null
    tellCollected(record.id, Boolean(record.isCollect))
    void loadExperience(record.id)
    loadSharedRecord(record.toponym).catch(() => console.debug('The poster takes the record shown', record.id))
  }

  let isOutdated = false
  /** Reads the record again, for the heart. */
  async function refresh(): Promise<void> {
    const own = landmark.value
    if (!own || own === first) return
    isOutdated = false
    const record = await read(own.id)
    if (own !== landmark.value) return
    isOutdated = !record
    if (!record) return
    landmark.value = record
    tellCollected(record.id, Boolean(record.isCollect))
  }
  /** Nobody's heart is shown to somebody else. */
  watch(user, () => {
    if (landmark.value?.isCollect) landmark.value = { ...landmark.value, isCollect: false }
    void refresh()
  })

  const { submit: toggleCollected } = useSubmit(async () => {
    const id = landmark.value?.id
    if (id === undefined) return
    const asking = user()
    const collected = !isCollected.value
    const send = collected ? addCollectLandmark : delCollectLandmark
    await send({ landmarkId: id }).then(
      () => asking === user() && tellCollected(id, collected),
      () => console.debug('The landmark stays as it was', id),
    )
  }, PATIENCE)

  return {
    landmark,
    experience,
    isCollected,
    read,
    show,
    isOutdated: () => isOutdated,
    refresh,
    toggleCollected,
    clear(): void {
      landmark.value = null
      experience.value = null
    },
    forPoster: () => (sharedRecord?.id === landmark.value?.id ? sharedRecord : landmark.value),
  }
}

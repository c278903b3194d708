import { computed, ref, shallowRef } from 'vue'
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

/** The landmark that the sheet tells about. Of two requests the later one counts. */
export function useShownLandmark({ forView }: Page, first: Landmark | null) {
  const store = useAppStore()
  const landmark = shallowRef(first)
  const experience = shallowRef<Experience | null>(null)
  const hasFailed = ref(false)
  let sharedRecord: Landmark | null = null
  let askedFor: Id = ''
  let newest = 0
  let answered = 0

  const isCollected = computed(() => {
    if (!landmark.value) return false
    return store.landmarksCollected[landmark.value.id] ?? Boolean(landmark.value.isCollect)
  })

  function tellCollected(id: Id, collected: boolean): void {
    store.setLandmarkCollected({ id, collected })
    store.setMapLikeId(collected ? id : null)
  }

  async function loadExperience(id: Id, request: number): Promise<void> {
    const data = await forView(getExperienceByLandmarkId({ id })).then(
      (answer) => answer.data,
      () => null,
    )
    if (request === newest) experience.value = (Array.isArray(data) ? data[0] : data) || null
  }

  /** The poster draws the record that comes by name. */
  async function loadSharedRecord(toponym: string): Promise<void> {
    const { data } = await forView(getLandmarkOne({ toponym }))
    sharedRecord = data
  }

  /** Null when the landmark did not come, or something newer was asked for meanwhile. */
  async function load(id: Id): Promise<Landmark | null> {
    const request = ++newest
    askedFor = id
    hasFailed.value = false
    const ask = store.isLogin ? getLoginLandmarkById : getLandmarkById
    const data = await forView(ask({ id })).then(
      (answer) => answer.data,
      () => null,
    )
    if (request !== newest) return null
    answered = request
    hasFailed.value = !data
    if (!data) return null
    landmark.value = data
    experience.value = null
    tellCollected(data.id, Boolean(data.isCollect))
    void loadExperience(data.id, request)
    loadSharedRecord(data.toponym).catch(() => console.debug('The poster takes the record shown', data.id))
    return data
  }

  const { submit: toggleCollected } = useSubmit(async () => {
    const id = landmark.value?.id
    if (id === undefined) return
    const collected = !isCollected.value
    const send = collected ? addCollectLandmark : delCollectLandmark
    await send({ landmarkId: id }).then(
      () => tellCollected(id, collected),
      () => console.debug('The landmark stays as it was', id),
    )
  }, PATIENCE)

  return {
    landmark,
    experience,
    isCollected,
    hasFailed,
    load,
    loadAgain: () => load(askedFor),
    toggleCollected,
    isWaiting: () => newest !== answered,
    /** What was asked for so far no longer counts. */
    drop: () => void (answered = ++newest),
    clear(): void {
      landmark.value = null
      experience.value = null
    },
    forPoster: () => (sharedRecord?.id === landmark.value?.id ? sharedRecord : landmark.value),
  }
}

/*
 * Holds the record that the sheet shows, its first experience and a second record for posters.
 * `show` puts a finished record in place at once and then starts the loads that depend on it, and
 * a change of `store.reader` loads the record again. The user may open another landmark meanwhile,
 * so late answers are compared with the landmark shown by then.
 */
import { shallowRef, watch } from 'vue'
import { getExperienceByLandmarkId } from '@/api/goodsApi'
import { getLandmarkById, getLandmarkOne, getLoginLandmarkById } from '@/api/landmarkApi'
import type { Id } from '@/api/records/common'
import type { Experience } from '@/api/records/experience'
import type { Landmark } from '@/api/records/landmark'
import { useLandmarkHeart } from '@/composables/useLandmarkHeart'
import type { Page } from '@/composables/usePage'
import { useRetries } from '@/composables/useRetries'
import { useAppStore } from '@/store'
import { experiencesIn } from '@/utils/experiencesIn'
import { sameId } from '@/utils/sameId'

/** The landmark that the sheet shows. */
export function useShownLandmark({ forView }: Page, first: Landmark | null) {
  const landmark = shallowRef(first)
  const experience = shallowRef<Experience | null>(null)
  let sharedRecord: Landmark | null = null

  const heart = useLandmarkHeart(() => landmark.value)
  const store = useAppStore()
  const { isCollected, toggleCollected } = heart

  /** Answers null when the record did not come. */
  const read = (id: Id): Promise<Landmark | null> =>
    heart.read(() => forView((store.isLogin ? getLoginLandmarkById : getLandmarkById)({ id }))).catch(() => null)
  // Both callers set `landmark` just before, which the non-null assertion relies on.
  const tellMaps = () => store.setMapLikeId(isCollected.value ? landmark.value!.id : null)

  const bring = useRetries()
  async function loadExperience(): Promise<void> {
    if (!landmark.value) return
    const { id } = landmark.value
    const { data } = await forView(getExperienceByLandmarkId({ id }))
    // Drops the answer when the sheet has been cleared or shows another landmark by now.
    if (sameId(id, landmark.value?.id)) experience.value = experiencesIn(data)[0] ?? null
  }

  /** Posters draw this record, which the backend finds by the landmark's name. */
  async function loadSharedRecord(toponym: string): Promise<void> {
    const { data } = await forView(getLandmarkOne({ toponym }))
    sharedRecord = data
  }

  function show(record: Landmark): void {
    landmark.value = record
    experience.value = null
    tellMaps()
    void bring(loadExperience)
    loadSharedRecord(record.toponym).catch(() => console.debug('The poster takes the record shown', record.id))
  }

  /** Loads the record again to learn whether the user has collected the landmark. */
  async function refresh(): Promise<void> {
    const own = landmark.value
    // The landmark given at the start is not loaded again as long as it is the very object shown.
    if (!own || own === first) return
    const record = await read(own.id)
    // Compares objects, not ids, so any `show` or `clear` during the load wins. It stands before
    // the throw, so a landmark already left raises no error.
    if (own !== landmark.value) return
    // `read` turns a failure into null, so it has to be thrown here for `bring` to learn of it.
    if (!record) throw new Error('The landmark did not come')
    landmark.value = record
    tellMaps()
  }
  watch(
    () => store.reader,
    () => bring(refresh),
  )

  return {
    landmark,
    experience,
    isCollected,
    read,
    show,
    toggleCollected,
    clear(): void {
      landmark.value = null
      experience.value = null
    },
    // `show` leaves the previous `sharedRecord` in place. While that one still has id 5 and the
    // sheet shows id 8, the poster gets the record shown.
    forPoster: () => (sameId(sharedRecord?.id, landmark.value?.id) ? sharedRecord : landmark.value),
  }
}

import { computed, watch } from 'vue'
import { addCollectLandmark, delCollectLandmark } from '@/api/landmarkApi'
import type { Id } from '@/api/records/common'
import type { Landmark } from '@/api/records/landmark'
import { useAppStore } from '@/store'
import { withId } from '@/utils/sameId'
import { showMarksUnderWay, useMark } from './useMark'

/** The time of the newest value of each heart. An answer counts from its request, so a tap made meanwhile is newer. */
const learntAt = new Map<string, number>()

/** Whether the user has collected the landmark that shows. All pages share the value. */
export function useLandmarkHeart(landmark: () => Landmark | null) {
  const store = useAppStore()
  /** The user for whom the record was loaded. Its heart is nobody else's. */
  let owner = store.reader
  watch(landmark, () => (owner = store.reader), { flush: 'sync' })

  const isCollected = computed(() => {
    const shown = landmark()
    const isOwn = owner === store.reader
    return shown ? (store.landmarksCollected[shown.id] ?? (isOwn && Boolean(shown.isCollect))) : false
  })

  function learn(id: Id, collected: boolean, at = performance.now()): void {
    if (at < (learntAt.get(String(id)) ?? 0)) return
    learntAt.set(String(id), at)
    store.setLandmarkCollected({ id, collected })
  }

  /** Reads a landmark with its heart. When somebody logs in or out meanwhile, it is read again. */
  async function read(ask: () => Promise<{ data: Landmark | null }>): Promise<Landmark | null> {
    const { reader } = store
    const askedAt = performance.now()
    const answer = ask()
    await answer.catch(() => {})
    if (reader !== store.reader) return read(ask)
    const { data } = await answer
    if (data) learn(data.id, Boolean(data.isCollect), askedAt)
    showMarksUnderWay()
    return data
  }

  const mark = useMark({
    show: (id, on) => learn(id, on),
    async send(id, on) {
      await (on ? addCollectLandmark : delCollectLandmark)({ landmarkId: id })
      // Records that were asked for before now may lack the tap.
      learntAt.set(String(id), performance.now())
      store.setMapLikeId(on ? id : null)
      store.setCollectLandmarkId(withId(store.collectLandmarkId, id, on))
    },
  })
  function toggleCollected(): void {
    const shown = landmark()
    if (shown) mark(shown.id, !isCollected.value)
  }

  return { isCollected, toggleCollected, read }
}

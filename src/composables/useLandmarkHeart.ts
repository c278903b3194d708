import { computed } from 'vue'
import { addCollectLandmark, delCollectLandmark } from '@/api/landmarkApi'
import type { Id } from '@/api/records/common'
import type { Landmark } from '@/api/records/landmark'
import { useAppStore } from '@/store'
import { handleErrorMessage } from '@/utils/errors'
import { withId } from '@/utils/sameId'
import { useSubmit } from './useSubmit'

/** Another landmark's heart does not wait longer than this for an answer. */
const PATIENCE = 3000

/** When each landmark's heart was learnt. An answer is as old as its question: a tap made meanwhile is newer. */
const learntAt = new Map<string, number>()

/** Whether the user has collected the landmark that shows; all pages tell one another. */
export function useLandmarkHeart(landmark: () => Landmark | null) {
  const store = useAppStore()
  /** Another value with each login and logout, also with a login that has run out. */
  const user = () => store.isLogin && store.loginCount

  const isCollected = computed(() => {
    const shown = landmark()
    return shown ? (store.landmarksCollected[shown.id] ?? Boolean(shown.isCollect)) : false
  })

  function learn(id: Id, collected: boolean, at = performance.now()): void {
    if (at < (learntAt.get(String(id)) ?? 0)) return
    learntAt.set(String(id), at)
    store.setLandmarkCollected({ id, collected })
  }

  /** Reads a landmark with its heart. What the user before would have seen is asked for again. */
  async function read(ask: () => Promise<{ data: Landmark | null }>): Promise<Landmark | null> {
    const asking = user()
    const askedAt = performance.now()
    const answer = ask()
    await answer.catch(() => {})
    if (asking !== user()) return read(ask)
    const { data } = await answer
    if (data) learn(data.id, Boolean(data.isCollect), askedAt)
    return data
  }

  const { submit: toggleCollected } = useSubmit(async () => {
    const id = landmark()?.id
    if (id === undefined) return
    const asking = user()
    const collected = !isCollected.value
    try {
      await (collected ? addCollectLandmark : delCollectLandmark)({ landmarkId: id })
    } catch (refusal) {
      return handleErrorMessage(refusal)
    }
    if (asking !== user()) return
    learn(id, collected)
    store.setMapLikeId(collected ? id : null)
    store.setCollectLandmarkId(withId(store.collectLandmarkId, id, collected))
  }, PATIENCE)

  return { isCollected, toggleCollected, read, user }
}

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

/** Whether the user has collected the landmark that shows; all pages tell one another. */
export function useLandmarkHeart(landmark: () => Landmark | null) {
  const store = useAppStore()
  /** Another value with each login and logout, also with a login that has run out. */
  const user = () => store.isLogin && store.loginCount

  const isCollected = computed(() => {
    const shown = landmark()
    return shown ? (store.landmarksCollected[shown.id] ?? Boolean(shown.isCollect)) : false
  })

  function tellCollected(id: Id, collected: boolean): void {
    store.setLandmarkCollected({ id, collected })
    store.setMapLikeId(collected ? id : null)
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
    tellCollected(id, collected)
    store.setCollectLandmarkId(withId(store.collectLandmarkId, id, collected))
  }, PATIENCE)

  return { isCollected, toggleCollected, tellCollected, user }
}

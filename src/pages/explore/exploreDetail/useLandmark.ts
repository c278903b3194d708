/*
 * Loads a landmark in two steps and keeps it fitting for the present reader. With an id, the first
 * request fills `header`, whose name is then used for the second request; with only a name, the
 * first request is skipped. A failure sets `hasFailed`, which lets `useAutoReload` call `load`
 * again, while a landmark that doesn't exist leads away from the page.
 */
import { ref, shallowRef, watch } from 'vue'
import { getLandmarkById, getLandmarkOne, getLoginLandmarkOne } from '@/api/landmarkApi'
import type { Landmark } from '@/api/records/landmark'
import { useAutoReload } from '@/composables/useAutoReload'
import { useLandmarkHeart } from '@/composables/useLandmarkHeart'
import type { Page } from '@/composables/usePage'
import { useRetries } from '@/composables/useRetries'
import { toast } from '@/platform/feedback'
import { switchTab } from '@/platform/navigation'
import { useAppStore } from '@/store'

/** The landmark of the page's query. The first answer brings its name and picture, the second one everything else. */
export function useLandmark({ query, forView, later, isInFront, close }: Page) {
  const store = useAppStore()
  const header = shallowRef<Landmark | null>(null)
  const landmark = shallowRef<Landmark | null>(null)
  const hasFailed = ref(false)
  const failure = shallowRef<unknown>()

  const { isCollected, toggleCollected, read } = useLandmarkHeart(() => landmark.value)
  const readByName = (toponym: string) =>
    read(() => forView((store.isLogin ? getLoginLandmarkOne : getLandmarkOne)({ toponym })))

  async function load(): Promise<void> {
    hasFailed.value = false
    try {
      // `??=` keeps a header that has already come, so a retry after a failed second request
      // doesn't ask for it again.
      if (query.id) header.value ??= (await forView(getLandmarkById({ id: query.id }))).data
      // A missing landmark is not a failure: `hasFailed` stays false while the page says so and
      // leaves.
      if (query.id && !header.value) return leave()
      const record = await readByName(header.value?.toponym ?? query.name ?? '')
      if (!record) return leave()
      header.value = landmark.value = record
    } catch (caught) {
      hasFailed.value = true
      failure.value = caught
    }
  }

  function leave(): void {
    void toast('当前地标不存在')
    // The delay leaves time to read the toast. Whether the page is in front is asked only when it
    // has passed.
    later(1500, () => void (isInFront() ? switchTab('/pages/explore/explore') : close()))
  }

  const bring = useRetries()
  async function renew(): Promise<void> {
    // The watcher calls this only when a landmark is there, and nothing sets it back to null. An
    // empty answer keeps the old record.
    const record = await readByName(landmark.value!.toponym)
    if (record) landmark.value = record
  }
  /** The heart belongs to the user. */
  watch(
    () => store.reader,
    () => landmark.value && bring(renew),
  )
  useAutoReload(() => hasFailed.value, load)
  void load()
  return { header, landmark, hasFailed, failure, load, isCollected, toggleCollected }
}

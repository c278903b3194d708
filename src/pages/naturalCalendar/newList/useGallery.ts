import { computed, ref } from 'vue'
import { getNextImg, getPrevImg, getRandomImg } from '@/api/calendarApi'
import type { GalleryPicture } from '@/api/records/calendar'
import type { Id } from '@/api/records/common'
import { useAutoReload } from '@/composables/useAutoReload'
import type { Page } from '@/composables/usePage'
import { isWebAddress } from '@/services/openAddress'
import { addAfter, addBefore, compact, needsAfter, needsBefore, REQUEST_SIZE, windowOf } from './galleryWindow'

type Request = typeof getNextImg

/** An endless gallery that begins with the picture of the page's query, or with a random one. */
export function useGallery({ query, forView }: Page) {
  const { id = '', imgSrc = '', content = '' } = query
  const view = ref(windowOf(isWebAddress(imgSrc) ? [{ id, coverImage: imgSrc, content }] : []))
  const isThere = computed(() => view.value.pictures.length > 0)
  const isAsking = ref(false)
  const hasFailed = ref(false)

  async function neighbours(request: Request, currentId: Id): Promise<GalleryPicture[]> {
    const { data } = await forView(request({ currentId, limit: REQUEST_SIZE }))
    return Array.isArray(data) ? data.filter((picture) => picture?.coverImage) : []
  }

  async function init(): Promise<void> {
    isAsking.value = true
    hasFailed.value = false
    try {
      const anchor = view.value.pictures[0] ?? (await forView(getRandomImg())).data
      if (!anchor?.coverImage) return
      const [before, after] = await Promise.all([neighbours(getPrevImg, anchor.id), neighbours(getNextImg, anchor.id)])
      view.value = addAfter(addBefore(isThere.value ? view.value : windowOf([anchor]), before), after)
    } catch (failure) {
      console.warn('The gallery could not be opened', failure)
      hasFailed.value = true
    } finally {
      isAsking.value = false
    }
  }
  void init()
  useAutoReload(() => hasFailed.value && view.value.pictures.length < 2, init)

  /** Adds the next pictures at one end. After a failure the next swipe at that end tries again. */
  async function extend(request: Request, end: 0 | -1, add: typeof addAfter): Promise<boolean> {
    const { length } = view.value.pictures
    const answer = await neighbours(request, view.value.pictures.at(end)!.id).catch(() => null)
    if (answer) view.value = add(view.value, answer)
    return view.value.pictures.length > length
  }

  async function settle(): Promise<void> {
    if (isAsking.value || !isThere.value) return
    isAsking.value = true
    const [after, before] = [needsAfter(view.value), needsBefore(view.value)]
    const hasGrown = [
      after && (await extend(getNextImg, -1, addAfter)),
      before && (await extend(getPrevImg, 0, addBefore)),
    ].some(Boolean)
    if (!hasGrown) view.value = compact(view.value)
    isAsking.value = false
  }

  return { view, isThere, isAsking, hasFailed, init, settle }
}

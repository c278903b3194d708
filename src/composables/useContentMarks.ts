import { shallowRef, watch } from 'vue'
import { addCollect, addFollowUser, addLike, cancelFollowUser, delCollect, delLike } from '@/api/homeApi'
import type { Id } from '@/api/records/common'
import type { Marked } from '@/api/records/marks'
import { addCourseCollect, addCourseLike, delCourseCollect, delCourseLike } from '@/api/userApi'
import { asUser } from '@/services/preLogin'
import { useAppStore, type ContentChange } from '@/store'
import { deviceUniqueId } from '@/store/deviceUniqueId'
import { storage } from '@/store/storage'
import { countOf } from '@/utils/looseFields'
import { withId } from '@/utils/sameId'
import { sharedMark, useMark } from './useMark'

const endpoints = {
  course: { like: [delCourseLike, addCourseLike], collect: [delCourseCollect, addCourseCollect] },
  moment: { like: [delLike, addLike], collect: [delCollect, addCollect] },
} as const

interface Options<T> {
  kind: keyof typeof endpoints
  /** Merges the changed fields into the record that shows. */
  show: (id: Id, fields: Partial<Marked>) => void
  /** The collection that a course is read in. */
  collectId?: (record: T) => Id
  /** Tells the feed that led here which of its cards to change. */
  card?: { rowType?: string; imgHeight?: string }
  /** The requests carry the device's id. */
  namesDevice?: boolean
}

/** The last change, which each open page of the content shows. */
const last = shallowRef<{ kind: keyof typeof endpoints; id: Id; fields: Partial<Marked> }>()

/**
 * Likes and collects, with their counts. Each tap shows at once, on all open pages and in the feeds below. When the
 * backend refuses it, the former state shows again.
 */
export function useContentMarks<T extends Marked>({ kind, show, collectId, card, namesDevice }: Options<T>) {
  const store = useAppStore()
  const { rowType = null, imgHeight = 0 } = card ?? {}
  watch(last, (change) => void (change!.kind === kind && show(change!.id, change!.fields)), { flush: 'sync' })
  /** The records as they show now. The page may show another one before an answer comes. */
  const records = new Map<string, T>()

  /** For likes of moments the id goes out as the backend gave it, as a text or a number. */
  const deviceId = (mark: 'like' | 'collect') =>
    kind === 'moment' && mark === 'like' ? storage.get('deviceUniqueId') || 0 : deviceUniqueId()
  const bodyOf = (id: Id, mark: 'like' | 'collect') => ({
    ...(kind === 'moment'
      ? { momentId: id }
      : { courseId: id, collectID: collectId?.(records.get(String(id))!) ?? '' }),
    ...(namesDevice && { deviceId: deviceId(mark) }),
  })

  function change(id: Id, mark: 'like' | 'collect', on: boolean): void {
    const record = records.get(String(id))!
    const flag = mark === 'like' ? 'userLike' : 'userCollect'
    const count = mark === 'like' ? 'likeCount' : kind === 'moment' ? 'collectionCount' : 'collectCount'
    const more = Number(on) - Number(Boolean(record[flag]))
    const fields = { [flag]: on, [count]: Math.max(0, countOf(record[count]) + more) }
    const changed = { ...record, ...fields }
    records.set(String(id), changed)
    last.value = { kind, id, fields }
    const notice: ContentChange = { rowType, imgHeight, ...changed, kind }
    if (mark === 'like') return store.setLikeCountArr(notice)
    if (kind === 'course') store.setCollectCourseId(withId(store.collectCourseId, id, on))
    store.setCollectId(notice)
  }

  const markOf = (mark: 'like' | 'collect') =>
    useMark({
      show: (id, on) => change(id, mark, on),
      send: (id, on) => endpoints[kind][mark][on ? 1 : 0](bodyOf(id, mark)),
    })
  const [markLike, markCollect] = [markOf('like'), markOf('collect')]

  return {
    like(record: T): void {
      records.set(String(record.id), record)
      markLike(record.id, !record.userLike)
    },
    collect(record: T): void {
      records.set(String(record.id), record)
      markCollect(record.id, !record.userCollect)
    },
  }
}

/** Likes or collects at a tap. The tap is logged as a step of the journey, also when the user is logged out. */
export function useMarkTaps<T extends Marked>(
  options: Options<T>,
  step: (mark: 'like' | 'collect', told: { actionResult: string }) => unknown,
) {
  const marks = useContentMarks(options)
  return (mark: 'like' | 'collect', record: T): void => {
    const isOn = mark === 'like' ? record.userLike : record.userCollect
    step(mark, { actionResult: isOn ? 'cancel' : 'add' })
    asUser(() => marks[mark](record))
  }
}

/** Follows and unfollows people. */
export const useFollow = sharedMark((targetId, on) => (on ? addFollowUser({ targetId }) : cancelFollowUser(targetId)))

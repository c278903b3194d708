/*
 * Loads one course of pictures by its id and lets the user like or collect it. Both toggles come
 * from the same function, which takes the field names, the requests and the wording from a table.
 * Every change replaces the course record, so the course must have loaded before a toggle or a new
 * reply is counted.
 */
import { computed } from 'vue'
import { getCourseById, getCourseByIdLogin } from '@/api/courseApi'
import type { Course } from '@/api/records/courses'
import { getCollectAdd, getCollectDel, getlikeAdd, getlikeDel } from '@/api/userApi'
import type { Page } from '@/composables/usePage'
import { found, useRecord } from '@/composables/useRecord'
import { useSubmit } from '@/composables/useSubmit'
import { showLoading, toast } from '@/platform/feedback'
import { useAppStore } from '@/store'
import { handleErrorMessage } from '@/utils/errors'
import { countOf } from '@/utils/looseFields'

const marks = {
  like: { flag: 'userLike', count: 'likeCount', add: getlikeAdd, remove: getlikeDel, name: '点赞' },
  collect: { flag: 'userCollect', count: 'collectCount', add: getCollectAdd, remove: getCollectDel, name: '收藏' },
} as const

/** A course of pictures. A like or collect shows only once the backend has accepted it. */
export function usePictureCourse(id: string, page: Page) {
  const store = useAppStore()
  const read = () => showLoading((store.isLogin ? getCourseByIdLogin : getCourseById)(id, 0), '加载中……')
  const {
    record: course,
    state,
    failure,
    load,
  } = useRecord(page, () => found(read()), { tell: () => {}, renewsWithLogin: true })
  if (id) void load()

  const change = (fields: Partial<Course>) => (course.value = { ...course.value!, ...fields })

  const toggleOf = ({ flag, count, add, remove, name }: (typeof marks)[keyof typeof marks]) =>
    useSubmit(async () => {
      // The wanted state, fixed before the request: a course that is liked now gives false and
      // asks for removal.
      const on = !course.value![flag]
      try {
        await (on ? add : remove)(id, 'course')
      } catch (refusal) {
        return handleErrorMessage(refusal)
      }
      // Reads the count after the request, so a change made meanwhile is kept. A like turns 3 into
      // 4; a removal at 0 stays at 0.
      change({ [flag]: on, [count]: Math.max(0, countOf(course.value![count]) + (on ? 1 : -1)) })
      void toast(on ? `${name}成功` : `取消${name}`, { ms: 2000 })
    }).submit

  return {
    course,
    hasFailed: computed(() => state.value === 'failed' && !course.value),
    failure,
    load,
    toggleLike: toggleOf(marks.like),
    toggleCollect: toggleOf(marks.collect),
    countReply: () => change({ replyCount: countOf(course.value!.replyCount) + 1 }),
  }
}

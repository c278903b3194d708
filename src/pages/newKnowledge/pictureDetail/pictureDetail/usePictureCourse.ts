import { ref, shallowRef, watch } from 'vue'
import { getCourseById, getCourseByIdLogin } from '@/api/courseApi'
import type { Course } from '@/api/records/courses'
import { getCollectAdd, getCollectDel, getlikeAdd, getlikeDel } from '@/api/userApi'
import { useAutoReload } from '@/composables/useAutoReload'
import type { Page } from '@/composables/usePage'
import { useSubmit } from '@/composables/useSubmit'
import { showLoading, toast } from '@/platform/feedback'
import { useAppStore } from '@/store'
import { handleErrorMessage } from '@/utils/errors'

const marks = {
  like: { flag: 'userLike', count: 'likeCount', add: getlikeAdd, remove: getlikeDel, name: '点赞' },
  collect: { flag: 'userCollect', count: 'collectCount', add: getCollectAdd, remove: getCollectDel, name: '收藏' },
} as const

/** A course of pictures. What marks it changes once the backend has taken it. */
export function usePictureCourse(id: string, { forView }: Page) {
  const store = useAppStore()
  const course = shallowRef<Course | null>(null)
  const hasFailed = ref(false)

  async function load(): Promise<void> {
    if (!id) return
    hasFailed.value = false
    const { loginCount } = store
    try {
      const read = store.isLogin ? getCourseByIdLogin : getCourseById
      const { data } = await forView(showLoading(read(id, 0), '加载中……'))
      if (loginCount !== store.loginCount) return
      course.value = data
      hasFailed.value = !data
    } catch {
      hasFailed.value = loginCount === store.loginCount && !course.value
    }
  }
  void load()
  /** What one has marked is nobody else's. */
  watch(() => store.loginCount, load)
  useAutoReload(() => hasFailed.value, load)

  const change = (fields: Partial<Course>) => (course.value = { ...course.value!, ...fields })

  const { submit: toggle } = useSubmit(async (mark: keyof typeof marks) => {
    const { flag, count, add, remove, name } = marks[mark]
    const on = !course.value![flag]
    const { loginCount } = store
    try {
      await (on ? add : remove)(id, 'course')
    } catch (refusal) {
      return handleErrorMessage(refusal)
    }
    if (loginCount !== store.loginCount) return
    change({ [flag]: on, [count]: Math.max(0, (Number(course.value![count]) || 0) + (on ? 1 : -1)) })
    void toast(on ? `${name}成功` : `取消${name}`, { ms: 2000 })
  })

  return {
    course,
    hasFailed,
    load,
    toggle,
    countReply: () => change({ replyCount: (Number(course.value!.replyCount) || 0) + 1 }),
  }
}

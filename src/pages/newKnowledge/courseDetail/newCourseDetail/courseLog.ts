import type { CollectInfo, Course } from '@/api/records/courses'
import type { Page } from '@/composables/usePage'
import { pageNewStayLog, setArgs, writeMainLog } from '@/log/alilog'
import { useAppStore } from '@/store'

/** What the course page writes into the behaviour log. */
export function courseLog(page: Page) {
  // The log's word for nobody.
  const record = () => ({ ...page.initLogData(), user_id: useAppStore().userInfo.uid || 'false' })

  return {
    choose({ id, title, imageInput, synopsis, nickname, userId, createTime }: Course, index: number): void {
      writeMainLog('click', {
        ...record(),
        module_code: 'single-episode',
        module_title: '单集',
        args: setArgs(id, null, title, imageInput, synopsis, nickname, userId, 'video', createTime, index, null),
      })
      page.writeEventFun('singleItemClick', { id, title, index: '', type: 'course' }, '单集', 'single-episode')
    },

    stay(since: number, collection: CollectInfo | null): void {
      const stay = { ...record(), bhv_value: { stay_time: Date.now() - since } }
      if (!collection) return void writeMainLog('stay', stay)
      const { id, courseCollectName, courseCollectPic, author, userId, courseCategoryId } = collection
      const args = setArgs(
        id,
        id,
        courseCollectName,
        courseCollectPic,
        null,
        author,
        userId,
        courseCategoryId,
        null,
        null,
      )
      writeMainLog('stay', { ...stay, args })
    },

    leave: (since: number) => void pageNewStayLog(Date.now() - since, page.route, '内容视频'),
  }
}

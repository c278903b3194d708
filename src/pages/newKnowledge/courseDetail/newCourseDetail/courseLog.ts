/*
 * Builds the records that the course page sends to the log: the tap on an episode, the stay and
 * the leave. The stay and the leave both count from a start time in milliseconds that the caller
 * passes, up to the moment of the call. A stay also describes the collection once there is one.
 */
import type { CollectInfo, Course } from '@/api/records/courses'
import type { Page } from '@/composables/usePage'
import { emptyArgs, pageNewStayLog, setItem, userOrFalse, writeMainLog } from '@/log/alilog'

/** The log records of the course page. */
export function courseLog(page: Page) {
  return {
    choose({ id, title, imageInput, synopsis, nickname, userId, createTime }: Course, index: number): void {
      const author = { user_name: nickname, useid: userId }
      page.logTap({
        userId: userOrFalse(),
        moduleCode: 'single-episode',
        moduleTitle: '单集',
        eventName: 'singleItemClick',
        eventData: { id, title, index: '', type: 'course' },
        args: {
          ...emptyArgs(),
          ...author,
          id,
          title,
          pic: imageInput,
          desc: synopsis,
          type: 'video',
          publish_time: createTime,
          index,
        },
      })
    },

    stay(since: number, collection: CollectInfo | null): void {
      const stay = { ...page.initLogData(), user_id: userOrFalse(), bhv_value: { stay_time: Date.now() - since } }
      // Without a collection the stay is still recorded, just without args.
      if (!collection) return void writeMainLog('stay', stay)
      const { id, courseCollectName, courseCollectPic, author, userId, courseCategoryId } = collection
      const args = setItem({
        id,
        collcet_id: id,
        title: courseCollectName,
        pic: courseCollectPic,
        desc: null,
        user_name: author,
        useid: userId,
        type: courseCategoryId,
        publish_time: null,
        index: null,
      })
      writeMainLog('stay', { ...stay, args })
    },

    leave: (since: number) => void pageNewStayLog(Date.now() - since, page.route, '内容视频'),
  }
}

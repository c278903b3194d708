/*
 * Writes the calendar's records. A shown day and a tap on the postcard button each go to two logs,
 * the main log through write and the event log through writeEventFun, while the stay goes to the
 * main log only.
 */
import type { CalendarArticle } from '@/api/records/calendar'
import type { Page } from '@/composables/usePage'
import { setArgs, writeMainLog, type BehaviorRecord } from '@/log/alilog'
import { noItem } from '@/log/eventTracker'

/** What the calendar tells of its user. */
export function calendarLog({ initLogData, writeEventFun }: Page) {
  // The given fields come last, so they win over the shared ones.
  const write = (type: string, fields: Partial<BehaviorRecord>) =>
    writeMainLog(type, { ...initLogData(), item_type: 'article', ...fields })

  return {
    day({ id, title, coverImage, description, publishTime }: CalendarArticle): void {
      // The arguments go by position, so the empty strings hold places and must stay.
      const args = setArgs(id, '', title, coverImage, description, '', '', '', publishTime, '')
      write('expose', { module_code: 'calendar-item', module_title: '自然日历', args })
      writeEventFun('calendarItemExpose', {}, '自然日历', 'calendar-item')
    },
    postcard({ id, title }: CalendarArticle): void {
      write('click', { module_code: 'add-postcard-button', module_title: '发布明信片按钮' })
      writeEventFun('addPostcardButtonClick', { ...noItem, id, title }, '发布明信片按钮', 'add-postcard-button')
    },
    // shownAt must be in ms, like Date.now().
    stay: (shownAt: number) => void write('stay', { bhv_value: { stay_time: Date.now() - shownAt } }),
  }
}

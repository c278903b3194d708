/*
 * Records the stay on the calendar, the days shown and the taps on the postcard button. The stay
 * is set up as soon as the function is called, while the page calls the two returned functions
 * itself, and both of them log through page.logTap.
 */
import type { CalendarArticle } from '@/api/records/calendar'
import type { Page } from '@/composables/usePage'
import { useStayRecord } from '@/composables/useStayRecord'
import { noItem } from '@/log/eventTracker'

/** The log records of the calendar. */
export function useCalendarLog(page: Page) {
  useStayRecord(page, { fields: () => ({ item_type: 'article' }) })

  return {
    day({ id, title, coverImage, description, publishTime }: CalendarArticle): void {
      // Fields without a value here are still sent, as empty strings. The key names are part of
      // the record.
      const unknown = { collcet_id: '', user_name: '', useid: '', type: '', index: '' }
      page.logTap({
        bhvType: 'expose',
        moduleCode: 'calendar-item',
        moduleTitle: '自然日历',
        eventName: 'calendarItemExpose',
        args: { ...unknown, id, title, pic: coverImage, desc: description, publish_time: publishTime },
        itemType: 'article',
      })
    },
    postcard: ({ id, title }: CalendarArticle) =>
      page.logTap({
        moduleCode: 'add-postcard-button',
        moduleTitle: '发布明信片按钮',
        eventName: 'addPostcardButtonClick',
        eventData: { ...noItem, id, title },
        itemType: 'article',
      }),
  }
}

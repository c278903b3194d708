/*
 * Loads a title and a list of activities for each of three fixed keys, side by side, and puts each
 * section in place as soon as its own answers are there. Every load takes a new turn number, and
 * answers from an earlier turn are dropped. Failures are only counted, so the caller can ask
 * afterwards whether something is missing.
 */
import { shallowRef } from 'vue'
import { getActivityNewList, getTitle } from '@/api/homeApi'
import type { ListedActivity } from '@/api/records/activities'
import type { Page } from '@/composables/usePage'
import { deviceUniqueId } from '@/store/deviceUniqueId'
import { listOf } from '@/utils/listOf'

const keys = ['index_course_four', 'index_course_third', 'index_course_second']
const LIMIT = 20

interface Section {
  key: string
  title: string
  list: ListedActivity[]
  /** Whether the first answer is still to come. */
  isComing: boolean
}

/** Loads the three editorial sections. A section that fails does not stop the others. */
export function useTopicSections({ forView }: Page) {
  const sections = shallowRef<Section[]>(keys.map((key) => ({ key, title: '', list: [], isComing: true })))
  let turn = 0
  let missing = 0

  const change = (key: string, fields: Partial<Section>) =>
    void (sections.value = sections.value.map((one) => (one.key === key ? { ...one, ...fields } : one)))

  async function loadSection(key: string, current: number): Promise<void> {
    const asked = { page: 1, limit: LIMIT, programa: key, deviceId: deviceUniqueId(), type: '6' }
    try {
      // Both requests must succeed. If either fails, the section keeps its former title and list.
      const [heading, { data }] = await forView(Promise.all([getTitle({ key }), getActivityNewList(asked)]))
      if (current !== turn) return
      const title = typeof heading.data === 'string' ? heading.data : ''
      change(key, { title, list: listOf(data), isComing: false })
    } catch {
      // A late failure of an earlier load must not count against the present one, which has set
      // the count back to 0.
      if (current !== turn) return
      missing += 1
      change(key, { isComing: false })
    }
  }

  return {
    sections,
    /** The old contents stay until the new ones are there. */
    async load(): Promise<void> {
      const current = ++turn
      missing = 0
      await Promise.all(keys.map((key) => loadSection(key, current)))
    },
    isMissing: () => missing > 0,
    markSeen(special: ListedActivity): void {
      // Compares by reference, so the activity must be the very object from the present sections;
      // a copy marks nothing.
      const marked = (list: ListedActivity[]) => list.map((one) => (one === special ? { ...one, newFlag: false } : one))
      sections.value = sections.value.map((section) => ({ ...section, list: marked(section.list) }))
    },
  }
}

import { computed, ref } from 'vue'
import { getCalendarList, getLoginCalendarList } from '@/api/homeApi'
import type { CalendarArticle } from '@/api/records/calendar'
import type { Page } from '@/composables/usePage'
import { useAutoReload } from '@/composables/useAutoReload'
import { useAppStore } from '@/store'
import { arrive, countSlots, firstSlot, monthBefore, monthOf, noMonths, turnTo, type Month } from './months'

/** One slot a day, and the months that fill them from today back. `tell` logs the day in sight. */
export function useMonths({ forView }: Page, tell: (article: CalendarArticle) => void) {
  const store = useAppStore()
  const today = new Date()
  const count = countSlots(today)

  const months = ref(noMonths())
  const slots = computed(() => {
    const first = firstSlot(months.value, count)
    return Array.from({ length: count }, (_, slot) => months.value.days[slot - first])
  })
  const isThere = computed(() => months.value.days.length > 0)
  const shown = ref(count - 1)
  const article = computed(() => slots.value[shown.value]?.info?.[0])
  const tellShown = () => article.value && tell(article.value)

  const isAsking = ref(false)
  const hasFailed = ref(false)

  async function ask(month: Month): Promise<void> {
    isAsking.value = true
    hasFailed.value = false
    const request = store.isLogin ? getLoginCalendarList : getCalendarList
    const data = await forView(request({ ...month })).then(
      (answer) => (Array.isArray(answer.data) ? answer.data : []),
      () => null,
    )
    isAsking.value = false
    if (!data) return void (hasFailed.value = true)
    const before = { article: article.value, days: months.value.days.length }
    const turn = arrive(months.value, month, data, today, count, shown.value)
    months.value = turn.months
    if (!before.article || before.days === turn.months.days.length) tellShown()
    if (turn.next) void ask(turn.next)
  }

  /** The month that is still missing: the current one at first. */
  const askOn = () => ask(months.value.last ? monthBefore(months.value.last) : monthOf(today))
  void askOn()
  useAutoReload(() => hasFailed.value, askOn)

  function turned(): void {
    const turn = turnTo(months.value, count, shown.value)
    months.value = turn.months
    if (turn.next && !isAsking.value) void ask(turn.next)
  }

  function retry(): void {
    months.value = noMonths()
    void askOn()
  }

  return { slots, isThere, shown, isAsking, hasFailed, tellShown, turned, retry }
}

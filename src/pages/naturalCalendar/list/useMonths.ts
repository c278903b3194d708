import { computed, ref, watch } from 'vue'
import { getCalendarList, getLoginCalendarList } from '@/api/homeApi'
import type { CalendarArticle, CalendarDay } from '@/api/records/calendar'
import { useAutoReload } from '@/composables/useAutoReload'
import { afterMarks } from '@/composables/useMark'
import type { Page } from '@/composables/usePage'
import { useAppStore } from '@/store'
import { getNowFormatDate } from '@/utils/dates'
import { listOf } from '@/utils/listOf'
import { arrive, countSlots, firstSlot, monthBefore, monthOf, noMonths, turnTo, type Month } from './months'

/** A slot for each day, and the months that fill the slots from today backwards. `tell` logs the day in sight. */
export function useMonths({ forView }: Page, tell: (article: CalendarArticle) => void) {
  const store = useAppStore()
  const today = getNowFormatDate()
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

  const arrived: Month[] = []
  async function read(month: Month) {
    const request = store.isLogin ? getLoginCalendarList : getCalendarList
    return listOf((await forView(request({ ...month }))).data)
  }

  async function ask(month: Month): Promise<void> {
    isAsking.value = true
    hasFailed.value = false
    const data = await read(month).catch(() => null)
    isAsking.value = false
    if (!data) return void (hasFailed.value = true)
    arrived.push(month)
    const before = { article: article.value, days: months.value.days.length }
    const turn = arrive(months.value, month, data, today, count, shown.value)
    months.value = turn.months
    if (!before.article || before.days === turn.months.days.length) tellShown()
    if (turn.next) void ask(turn.next)
  }

  /** Loads the next missing month. The first one is the current month. */
  const askOn = () => ask(months.value.last ? monthBefore(months.value.last) : monthOf(today))
  void askOn()
  useAutoReload(() => hasFailed.value, askOn)

  /** The hearts belong to the user, so they load again after a login or logout. */
  async function renewHearts(): Promise<void> {
    const { reader } = store
    const answers = await afterMarks(() => Promise.all(arrived.map((month) => read(month).catch(() => []))))
    if (reader !== store.reader) return
    const articlesOf = (days: CalendarDay[]) => days.flatMap(({ info }) => listOf(info))
    const own = new Map(articlesOf(answers.flat()).map((one) => [String(one.id), one]))
    const { days, held } = months.value
    for (const known of articlesOf([...days, ...held])) {
      const { userLike, likeCount } = own.get(String(known.id)) ?? known
      Object.assign(known, { userLike, likeCount })
    }
  }
  watch(() => store.reader, renewHearts)

  function turned(): void {
    const turn = turnTo(months.value, count, shown.value)
    months.value = turn.months
    if (turn.next && !isAsking.value) void ask(turn.next)
  }

  function retry(): void {
    if (!isThere.value) months.value = noMonths()
    void askOn()
  }

  return { slots, isThere, shown, isAsking, hasFailed, tellShown, turned, retry }
}

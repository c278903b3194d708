import { ref, shallowRef } from 'vue'
import {
  getCourseHotV3,
  getHomePopup,
  getIndexFindV2,
  getInterestCategoryIdS,
  getLoginIndexEvents,
  getPreviewEventsInfo,
  getTodayCalendar,
} from '@/api/homeApi'
import type { CalendarArticle } from '@/api/records/calendar'
import type { HomeData, HomeGroupEntry, HomePopup } from '@/api/records/home'
import { useHotCourses } from '@/composables/useHotCourses'
import type { Page } from '@/composables/usePage'
import { useRetries } from '@/composables/useRetries'
import { refreshTitles } from '@/services/sectionTitles'
import { useAppStore } from '@/store'
import { deviceUniqueId } from '@/store/deviceUniqueId'
import { storage } from '@/store/storage'
import { listOf } from '@/utils/listOf'

/** In ms. The courses load this much later, so that the sections above them come first. */
const COURSES_AFTER = 500

/** The contents of the first tab: sections that load at once, and hot courses page by page. */
export function useDiscovery({ forView, later }: Page) {
  const store = useAppStore()
  const home = shallowRef<HomeData | null>(null)
  const article = shallowRef<CalendarArticle>()
  const news = shallowRef<HomePopup>()
  const groups = shallowRef<HomeGroupEntry[]>([])
  const interestCategoryIdS = ref<unknown>('')

  /** When a section fails to load, its place stays as it is. */
  const fill = <T>(answer: Promise<{ data: T }>, take: (data: T) => void): void =>
    void forView(answer).then(
      ({ data }) => take(data),
      (failure: unknown) => console.debug('A section did not come', failure),
    )

  const loadToday = () => fill(getTodayCalendar(), (today) => (article.value = today ?? undefined))
  const loadInterests = () =>
    fill(getInterestCategoryIdS({ deviceId: deviceUniqueId() }), (ids) => (interestCategoryIdS.value = ids))

  async function loadHome(): Promise<void> {
    const { data } = await forView(getIndexFindV2({ deviceId: deviceUniqueId() }))
    home.value = data || {}
    article.value = data?.article ?? article.value
  }

  function loadSections(): Promise<void> {
    void refreshTitles()
    fill(getHomePopup(), (list) => (news.value = listOf(list)[0]))
    const homeData = loadHome()
    void bring(loadGroups)
    return homeData
  }

  async function loadGroups(): Promise<void> {
    const readGroups = store.isLogin ? getLoginIndexEvents : getPreviewEventsInfo
    groups.value = listOf((await forView(readGroups({ page: 1, deviceId: storage.get('deviceUniqueId') }))).data)
  }

  const courses = useHotCourses(
    async (asked) => {
      const sections = asked.page === 1 ? loadSections() : undefined
      const [answer] = await Promise.all([
        new Promise<void>((resolve) => later(COURSES_AFTER, resolve)).then(() =>
          getCourseHotV3({ ...asked, interestCategoryIdS: interestCategoryIdS.value }),
        ),
        sections,
      ])
      return answer
    },
    { immediate: false },
  )

  const bring = useRetries(() => courses.state.value === 'emptyFailed')

  return { home, article, news, groups, courses, loadToday, loadInterests }
}

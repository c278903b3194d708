import { shallowRef, type Ref } from 'vue'
import {
  getBestMatchingHomeGroup,
  getBySeasonRandom,
  getHomeGroupTag,
  getIndexFindV2,
  getPastHomeGroup,
} from '@/api/homeApi'
import type { HomeData, HomeGroup, HomeGroupEntry, SeasonalPick, ThemeLabel } from '@/api/records/home'
import { fetchAhead } from '@/composables/useCachedPicture'
import type { Page } from '@/composables/usePage'
import { usePagedList } from '@/composables/usePagedList'
import { useRetries } from '@/composables/useRetries'
import { nextPaint } from '@/platform/lifecycle'
import { refreshTitles } from '@/services/sectionTitles'
import { useAppStore } from '@/store'
import { deviceUniqueId } from '@/store/deviceUniqueId'
import { handleErrorMessage } from '@/utils/errors'
import { listOf } from '@/utils/listOf'
import { bannerPicture } from './bannerPicture'
import { belowFirstScreen } from './useFirstScreen'
import { refreshActivityCount } from './useHomeDuties'

const PAGE_SIZE = 5
const PICKS = 3

/**
 * The contents of the home tab: five sections that load at once, and the past groups page by page. While the interest
 * picker covers the page only the headings load, since other tabs show some of them.
 */
export function useHomeContent({ forView }: Page, isCovered: Ref<boolean>) {
  const store = useAppStore()
  const home = shallowRef<HomeData | null>(null)
  /** These sections are `null` until their first answer. The page keeps their places, so that nothing jumps. */
  const picks = shallowRef<SeasonalPick[] | null>(null)
  const labels = shallowRef<ThemeLabel[] | null>(null)
  const bestGroup = shallowRef<HomeGroupEntry[] | null>(null)
  let isLoading = false
  let homeData = Promise.resolve()
  /** Answers true when the next load needs no headings, since they came while the interest picker covered the page. */
  let earlyTitles = Promise.resolve(false)
  const bringTitles = () => (earlyTitles = earlyTitles.then((areThere) => areThere || refreshTitles()))

  async function loadHome(): Promise<void> {
    isLoading = true
    try {
      const { data } = await forView(getIndexFindV2({ deviceId: deviceUniqueId() }))
      const [first] = listOf(data?.bannerList)
      if (first) fetchAhead(bannerPicture(first))
      home.value = data || { bannerList: [] }
    } finally {
      isLoading = false
    }
  }

  async function loadPicks(): Promise<void> {
    try {
      const { data } = await forView(getBySeasonRandom({ limit: PICKS }))
      // The banner above them is the largest part of the first screen and shows first.
      await homeData.catch(() => {})
      await nextPaint()
      picks.value = listOf(data)
      store.setCollectLandmarkId(picks.value.filter(({ isCollect }) => isCollect).map(({ id }) => id))
    } finally {
      picks.value ??= []
    }
  }

  async function loadLabels(): Promise<void> {
    const asked = { current: 0, interestId: 0, keyword: '', title: '', type: '', limit: 10, page: 1, size: 0 }
    try {
      labels.value = listOf((await forView(getHomeGroupTag(asked))).data?.list)
    } finally {
      labels.value ??= []
    }
  }

  async function loadBestGroup(): Promise<void> {
    const asked = { deviceId: deviceUniqueId(), page: 1, limit: 10 }
    try {
      bestGroup.value = listOf((await forView(getBestMatchingHomeGroup(asked))).data?.topicQueryVo)
    } finally {
      bestGroup.value ??= []
    }
  }

  /** The past groups show only with the home data, since they stand below its sections. */
  async function loadFirstPage(limit: number | string) {
    void bringTitles()
    earlyTitles = Promise.resolve(false)
    if (!home.value) picks.value = labels.value = bestGroup.value = null
    homeData = loadHome()
    void bring(loadPicks)
    const pastGroups = getPastHomeGroup({ limit, page: 1 })
    void bring(loadBestGroup)
    void bring(loadLabels)
    const [, answer] = await Promise.all([homeData, pastGroups])
    await belowFirstScreen
    return answer
  }

  async function loadPage(page: number, limit: number | string): Promise<HomeGroup[]> {
    const answer = page === 1 ? loadFirstPage(limit) : getPastHomeGroup({ limit, page })
    const { data } = await answer.finally(() => void refreshActivityCount())
    return listOf(data)
  }

  const list = usePagedList<HomeGroup>(loadPage, { size: PAGE_SIZE, immediate: false })
  const bring = useRetries(() => list.state.value === 'emptyFailed')

  let underWay = Promise.resolve(true)
  /** Begins to load, or answers with the load that is already under way. */
  function start(load: () => Promise<boolean>): Promise<boolean> {
    if (isCovered.value) void bringTitles()
    else if (!isLoading) underWay = load()
    return underWay
  }
  const reload = () => start(list.reload)

  return {
    home,
    picks,
    labels,
    bestGroup,
    groups: list.items,
    state: list.state,
    // The network that opens the interest picker also makes the list try again.
    more: async () => void (isCovered.value || (await list.more())),
    refreshLabels: () => loadLabels().catch(handleErrorMessage),
    reload,
    renew: () => start(list.renew),
  }
}

import { ref, shallowRef } from 'vue'
import {
  getBestMatchingHomeGroup,
  getBySeasonRandom,
  getHomeGroupTag,
  getIndexFindV2,
  getPastHomeGroup,
} from '@/api/homeApi'
import type { HomeData, HomeGroup, SeasonalPick, ThemeLabel } from '@/api/records/home'
import type { Page } from '@/composables/usePage'
import { usePagedList } from '@/composables/usePagedList'
import { storage } from '@/platform/storage'
import type { Id } from '@/store'

const PAGE_SIZE = 5
const PICKS = 3

const listOf = <T>(value: unknown): T[] => (Array.isArray(value) ? (value as T[]) : [])
const deviceId = () => Number(storage.get<Id>('deviceUniqueId')) || 0

/** What the home tab shows: five sections that come at once, and the past groups page by page. */
export function useHomeContent({ store, forView }: Page, refreshTitles: () => void, firstScreen: Promise<void>) {
  const home = shallowRef<HomeData | null>(null)
  const picks = shallowRef<SeasonalPick[]>([])
  const labels = shallowRef<ThemeLabel[]>([])
  const bestGroup = shallowRef<HomeGroup | null>(null)
  const InitLoading = ref(false)

  async function loadHome(): Promise<void> {
    InitLoading.value = true
    try {
      const { data } = await forView(getIndexFindV2({ deviceId: deviceId() }))
      home.value = data || { bannerList: [] }
    } finally {
      InitLoading.value = false
    }
  }

  async function loadPicks(): Promise<void> {
    picks.value = await forView(getBySeasonRandom({ limit: PICKS })).then(
      ({ data }) => listOf(data),
      () => [],
    )
    store.setCollectLandmarkId(picks.value.filter(({ isCollect }) => isCollect).map(({ id }) => id))
  }

  async function refreshLabels(): Promise<void> {
    const asked = { current: 0, interestId: 0, keyword: '', title: '', type: '', limit: 10, page: 1, size: 0 }
    labels.value = await forView(getHomeGroupTag(asked)).then(
      ({ data }) => listOf(data?.list),
      () => [],
    )
  }

  async function loadBestGroup(): Promise<void> {
    const asked = { deviceId: deviceId(), page: 1, limit: 10 }
    bestGroup.value = await forView(getBestMatchingHomeGroup(asked)).then(
      ({ data }) => data || null,
      () => null,
    )
  }

  /** The past groups wait for the home data: without it there is nothing to stand under. */
  async function loadPage(page: number, limit: number | string): Promise<HomeGroup[]> {
    if (page > 1) return listOf((await getPastHomeGroup({ limit, page })).data)
    refreshTitles()
    const homeData = loadHome()
    void loadPicks()
    const pastGroups = getPastHomeGroup({ limit, page })
    void loadBestGroup()
    void refreshLabels()
    const [, { data }] = await Promise.all([homeData, pastGroups])
    await firstScreen
    return listOf(data)
  }

  const {
    items: groups,
    state,
    more,
    reload,
  } = usePagedList<HomeGroup>(loadPage, { size: PAGE_SIZE, immediate: false })

  const isOnline = () => store.networkStatus?.networkType !== 'none'

  return {
    home,
    picks,
    labels,
    bestGroup,
    groups,
    state,
    more,
    refreshLabels,
    isOnline,
    /** The load under way releases the list too. */
    reload: async () => {
      if (!InitLoading.value) await reload()
    },
    reloadWhenMissing() {
      if (!InitLoading.value && !home.value && isOnline()) void reload()
    },
  }
}

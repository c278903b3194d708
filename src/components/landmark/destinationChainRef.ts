import type { Landmark } from '@/api/records/landmark'
import { continueTapChain } from '@/composables/startTapChain'
import type { Page } from '@/composables/usePage'
import type { ChainRef } from '@/log/behaviorChain'
import { contentPages } from '@/utils/contentPages'

const TRIP_RESULTS = 'pages/explore/plan/newResult'
/** The pages that list destinations, as the log names them. */
const hosts = {
  searchResult: {
    pageName: '搜索结果页',
    url: 'pages/newKnowledge/sortDetail/sortDetail',
    componentTitle: '搜索结果页目的地卡片',
  },
  fastTravel: { pageName: '快捷出行推荐方案页', url: TRIP_RESULTS, componentTitle: '快捷出行推荐方案目的地卡片' },
  filterResult: { pageName: '智能筛选匹配结果页', url: TRIP_RESULTS, componentTitle: '智能筛选匹配目的地卡片' },
  travelPlanTheme: { pageName: '旅行热门主题筛选页', url: TRIP_RESULTS, componentTitle: '旅行热门主题筛选目的地卡片' },
}
export type DestinationHost = keyof typeof hosts

/** Adds the tap on a destination to the journey that led to it. Without a journey nothing is logged. */
export function buildDestinationChainRef(
  page: Page,
  ref: ChainRef | null,
  host: DestinationHost,
  { id, toponym = '' }: Landmark,
  tap: { activeTab: string; itemIndex: string },
): ChainRef | null {
  return continueTapChain(page, ref, {
    chainKey: ref?.chainKey || 'travel-plan',
    step: 'click',
    eventName: 'travelPlanDestinationClick',
    place: { ...hosts[host], componentName: `${host}-destination-card` },
    content: { contentId: id, contentTitle: toponym, contentType: 'landmark' },
    meta: { targetPage: contentPages.landmark, ...tap },
  })
}

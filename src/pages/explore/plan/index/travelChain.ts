/*
 * Starts a log journey for each tap that leads from the travel tab to another page. Fixed entries
 * come from the `entries` table, while a search describes its own entry; both go through `begin`,
 * which shapes them for `startTapChain`. The journeys are tied together by a key that is renewed
 * whenever the page shows, so it is read at the tap.
 */
import type { Id } from '@/api/records/common'
import { startTapChain } from '@/composables/startTapChain'
import type { Page } from '@/composables/usePage'
import type { CreateChain } from '@/log/behaviorChain'
import { onPageShow } from '@/platform/lifecycle'

const entries = {
  fastPlan: {
    component: 'travel-plan-fast-entry',
    title: '快捷出行入口',
    event: 'travelPlanFastTravelClick',
    meta: { contentType: 'landmark' },
  },
  planner: {
    component: 'travel-plan-planner-entry',
    title: '智能规划入口',
    event: 'travelPlanPlannerEntryClick',
    meta: { contentType: 'planner' },
  },
  theme: {
    component: 'travel-plan-theme-entry',
    title: '热门主题入口',
    event: 'travelPlanThemeClick',
    meta: { contentType: 'theme', filterType: '4' },
  },
}

/**
 * Wider than the table's entries, so that `createPlanSearchChain` can build one from its
 * arguments.
 */
interface Entry {
  component: string
  title: string
  event: string
  meta: { contentType: string }
}

/** Each tap that leaves the travel tab begins a journey of its own in the log. */
export function useTravelChains(page: Page) {
  /** All journeys of one visit to the tab share this key. */
  let chainKey = ''
  let visits = 0
  // The counter keeps two keys apart even when the page shows twice within one millisecond.
  onPageShow(() => void (chainKey = `travel-plan-${Date.now()}-${++visits}`))

  const begin = (entry: Entry, content: { id?: Id; name?: string; title?: string } | null) => {
    const { component: componentName, title: componentTitle, event: eventName, meta } = entry
    // `||` also passes over empty strings: first the name, then the title, then the entry's own
    // title.
    const title = content?.name || content?.title || componentTitle
    return startTapChain(page, {
      scene: 'travel_plan',
      chainKey,
      eventName,
      place: { pageName: '旅行', url: 'pages/explore/plan/index', componentName, componentTitle },
      content: { contentId: content?.id, contentTitle: title, contentType: meta.contentType },
      title,
      type: 'travelPlan',
      meta,
    })
  }

  const createPlanSearchChain: CreateChain = ({
    moduleCode,
    moduleTitle,
    contentId: id,
    contentTitle: name,
    contentType = 'search',
    extra,
  }) =>
    begin(
      {
        component: moduleCode,
        title: moduleTitle,
        event: 'travelPlanSearchClick',
        meta: { contentType, ...extra },
      },
      { id, name },
    )

  return {
    createPlanSearchChain,
    // With null as content, the journey has no content id and bears the entry's title.
    createPlanChain: (entry: keyof typeof entries, content: Parameters<typeof begin>[1]) =>
      begin(entries[entry], content),
  }
}

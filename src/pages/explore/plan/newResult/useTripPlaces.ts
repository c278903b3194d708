import { shallowRef } from 'vue'
import {
  getFastPlannerInfo,
  getLandmarkPlannerSearch,
  getLandmarkPlannerSearchV2,
  getPlannerLandmark,
} from '@/api/landmarkApi'
import type { FastPlanDetail, PlannerContext, PlannerMatch } from '@/api/records/planner'
import { usePagedList } from '@/composables/usePagedList'
import { listOf } from '@/utils/listOf'
import { matchReasons } from '@/utils/matchReasons'
import { searchBody } from '@/utils/plannerContext'
import { recordIn } from '@/utils/recordIn'
import { needsText } from '@/utils/tripNeeds'

/** A place with the reasons why it was chosen. */
type Reasoned = PlannerMatch & { why: string[] }

/** The places that fit the trip, best first. `narrowed` searches by sub-themes. Without a trip there are none. */
export function useMatches(trip: PlannerContext | null, narrowed: boolean) {
  const search = narrowed ? getLandmarkPlannerSearch : getLandmarkPlannerSearchV2

  return usePagedList<Reasoned>(async (page, limit) => {
    if (!trip) return []
    const { themes, childTheme, themesName } = trip.filters
    const { data } = await search(
      searchBody(trip, {
        themes: narrowed ? childTheme : themes,
        page,
        limit: Number(limit),
        pass: true,
        scoreLevel: 1,
        weights: [0.4, 0.3, 0.3],
      }),
    )
    return listOf(data?.content).map((match) => ({
      ...match,
      why: [...matchReasons(match, trip.priorities, themesName.join('、')), needsText(match.friendlyType)],
    }))
  })
}

/** A ready-made trip, which shows as soon as it is there, and its places, which come all at once. */
export function useFastPlan(id: string) {
  const plan = shallowRef<FastPlanDetail | null>(null)
  const loadPlan = async () => (plan.value = (await getFastPlannerInfo({ id })).data)
  const places = usePagedList<Reasoned>(
    async () => {
      const [trip, landmarks] = await Promise.all([loadPlan(), getPlannerLandmark({ id })])
      const { priorities, selectedData, friendlyType } = trip ?? {}
      const themes = listOf(recordIn<{ themes: string[] }>(selectedData)?.themes).join('、')
      return listOf(landmarks.data).map((match) => ({
        ...match,
        why: [...matchReasons(match, listOf(priorities), themes), needsText(friendlyType)],
      }))
    },
    { isLast: () => true },
  )
  return { plan, ...places }
}

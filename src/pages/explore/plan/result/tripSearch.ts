import { getLandmarkPlannerSearch } from '@/api/landmarkApi'
import type { PlannerContext, PlannerMatch, PlannerMatches } from '@/api/records/planner'
import { listOf } from '@/utils/listOf'
import { matchReasons } from '@/utils/matchReasons'
import { friendlyTypeOf, searchBody } from '@/utils/plannerContext'
import { needsText } from '@/utils/tripNeeds'

/** A place with the reasons why it was chosen. */
export type Reasoned = PlannerMatch & { why: string[] }

const SIZE = 10

/** Loads one page of the places that fit. With `pass` false it loads other places that the user may like. */
export async function searchTrip(trip: PlannerContext, page: number, pass: boolean) {
  const { themes } = trip.filters
  const body = searchBody(trip, { themes, limit: SIZE, page, pass, weights: [0.6, 0.3, 0.1] })
  const { data } = await getLandmarkPlannerSearch(body)
  const content = listOf(data?.content).map((match): Reasoned => {
    const reasons = matchReasons(match, trip.priorities, match.matchedTheme ?? '')
    return { ...match, why: [...reasons, needsText(friendlyTypeOf(trip))] }
  })
  return { content, totalElements: data?.totalElements ?? Infinity }
}

/** The list ends when all places are there or when a page was short. */
export function isLastPage(answer: unknown, shown: Reasoned[]): boolean {
  const { content, totalElements } = answer as Required<PlannerMatches>
  return shown.length >= totalElements || listOf(content).length < SIZE
}

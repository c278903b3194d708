/*
 * Answers the requests of the trip planner: ready-made plans, hot themes and the search that
 * scores landmarks against a user's wishes. The search translates the request body into typed
 * criteria, lets matchesOf do the scoring, then pages the matches and shapes them into landmark
 * records. Ready-made plans skip the scoring and read their landmarks straight from the plan. Both
 * search routes use the same handler.
 */
import type { getLandmarkKeywordLevel } from '../../src/api/courseApi'
import type {
  getFastPlanner,
  getFastPlannerInfo,
  getLandmarkHotThemes,
  getLandmarkPlannerSearch,
  getPlannerLandmark,
  getTravelPlan,
} from '../../src/api/landmarkApi'
import type { searchBody } from '../../src/utils/plannerContext'
import { plate } from '../pictures'
import { landmarkRecord } from '../records/landmark'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, type Call, type RouteTable } from '../route'
import { fastPlans } from '../world/fastPlans'
import { hotThemes } from '../world/hotThemes'
import { landmarks } from '../world/landmarks'
import { byId } from '../world/numbered'
import { picture } from '../world/pictures'
import { shuffled } from '../world/shuffled'
import { matchesOf, suits, themeLevels } from '../world/tripMatches'

/**
 * Shared by the two routes that describe one plan, so both refuse an unknown id in the same way.
 */
function fastPlanOf({ query }: Call) {
  const plan = byId(fastPlans, query.id)
  if (!plan) throw new Refusal('没有这个方案')
  return plan
}

const search = answer<typeof getLandmarkPlannerSearch>(({ body, user, world }) => {
  // Every field is treated as optional, and the next two lines supply the defaults for most of
  // them.
  const asked = body as Partial<ReturnType<typeof searchBody>>
  // Leaving out pass means that fitting landmarks are wanted. Sending false returns the opposite
  // half, the landmarks that do not fit.
  const { levelId, regionalKeywordId, months = [], themes = [], pass = true, friendlyType = 0 } = asked
  // The default weights add up to 1: 0.4 + 0.3 + 0.3. Each weight is filled in separately, so a
  // request that sends just one of them can reach another sum.
  const { monthWeight = 0.4, regionWeight = 0.3, themeWeight = 0.3 } = asked
  // parseInt reads the leading digits, so "7月" gives 7. It is wrapped in a function because map
  // also passes the index, which parseInt would take as the number base. Theme ids become text
  // here, and again below, to match the ids of themeLevels.
  const found = matchesOf({
    levelId: String(levelId),
    countryId: Number(regionalKeywordId),
    months: months.map((month) => parseInt(month)),
    themes: themes.map(String),
    friendlyType,
    weights: { month: monthWeight, region: regionWeight, theme: themeWeight },
  }).filter(({ fits }) => fits === pass)
  // Fetched once and reused for each record of the page.
  const collected = world.collects.of(user, 'landmark')
  // totalElements counts the matches before paging. matchedTheme is present just for a theme score
  // above 0, because spreading false adds no fields; it joins the names of the asked themes, not
  // of those that this landmark matched.
  return {
    content: pageOf(found, asked).map(({ landmark, month, region, theme, total }) => ({
      ...landmarkRecord(landmark, collected),
      monthMatchPercentage: month,
      regionalMatchCount: region,
      themeMatchPercentage: theme,
      totalScore: Math.round(total),
      ...(theme > 0 && {
        matchedTheme: themeLevels
          .filter(({ id }) => themes.map(String).includes(id))
          .map(({ name }) => name)
          .join('、'),
      }),
      friendlyType: suits(landmark),
    })),
    totalElements: found.length,
  }
})

export const plannerRoutes: RouteTable = {
  'GET /tour/api/landmarkHotTheme/getLandmarkHotThemes': answer<typeof getLandmarkHotThemes>(() =>
    Object.values(hotThemes).map(({ id, name, subject }) => ({ id, name, mapIcon: plate({ subject, seed: id }) })),
  ),
  'GET /tour/api/fastPlanner/getRandomFastPlanner': answer<typeof getFastPlanner>(({ query }) =>
    shuffled(Object.values(fastPlans))
      .slice(0, Number(query.limit) || 5)
      .map(({ id, name, tags, season, view }) => ({
        id,
        name,
        tags,
        travelBestSeason: season,
        coverImage: picture(view, id, 'wide'),
      })),
  ),
  'GET /tour/api/fastPlanner/getInfo': answer<typeof getFastPlannerInfo>((call) => {
    // The plan's field suits is renamed on the way in, since an imported function has that name.
    // itineraryReference and selectedData are sent as JSON text, so the receiver has to parse
    // them.
    const { id, name, season, duration, suits: friendlyType, priorities, themes, summary, points } = fastPlanOf(call)
    return {
      id,
      name,
      travelBestSeason: season,
      suggestedDuration: duration,
      friendlyType,
      priorities,
      itineraryReference: JSON.stringify({ summary, points }),
      selectedData: JSON.stringify({ themes }),
    }
  }),
  'GET /tour/api/fastPlanner/planner/landmark': answer<typeof getPlannerLandmark>((call) => {
    // No scoring takes place: the landmarks were chosen by the plan itself, so each gets 100 in
    // all three percentages and the plan's full list of themes.
    const { landmarks: keys, themes } = fastPlanOf(call)
    const collected = call.world.collects.of(call.user, 'landmark')
    return keys.map((key) => ({
      ...landmarkRecord(landmarks[key], collected),
      monthMatchPercentage: 100,
      regionalMatchCount: 100,
      themeMatchPercentage: 100,
      matchedTheme: themes.join('、'),
    }))
  }),
  'GET /tour/api/travelPlan/getRandomTravelPlan': answer<typeof getTravelPlan>(() => ({
    id: landmarks.kanas.id,
    name: '智能行程规划',
    image: picture(['dusk', 'peaks', 'water'], 6651, 'banner'),
  })),
  'GET /tour/remote/landmarkKeywordLevel/getBest': answer<typeof getLandmarkKeywordLevel>(() => themeLevels),
  'POST /tour/remote/landmark/planner/search': search,
  'POST /tour/remote/landmark/planner/search/v2': search,
}

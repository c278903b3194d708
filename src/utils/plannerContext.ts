/*
 * Turns the planner's choices into a context that can travel as JSON in a page's query, and back
 * again. On the way out, tags are split into parallel lists of ids and names; on the way in, the
 * parsed lists are normalized before the tags are rebuilt from them. A search takes its place and
 * months from the same context, while its themes and paging come from the caller.
 */
import type { Id, NamedTag } from '@/api/records/common'
import type { LandmarkKeyword } from '@/api/records/keywords'
import type { PlannerContext, Priority } from '@/api/records/planner'
import { listOf } from './listOf'
import { recordIn } from './recordIn'
import { FAMILY, needsOf, SENIOR } from './tripNeeds'

/** The user's choices in the planner. */
export interface TripChoice {
  months: string[]
  continent: NamedTag | null
  country: LandmarkKeyword | null
  themes: NamedTag[]
  /** Finer themes below the chosen ones. */
  subThemes: NamedTag[]
  needs: string[]
}

/**
 * Written by `plannerContext` and split by `choiceIn`, so both have to use the same text, and a
 * name must not contain it.
 */
const BETWEEN = ' · '
const idsOf = (tags: NamedTag[]) => tags.map(({ id }) => id)
const namesOf = (tags: NamedTag[]) => tags.flatMap(({ name }) => name || [])
/**
 * Pairs by position: the ids 12 and 13 with the single name 'a' get the names 'a' and ''.
 */
const tagsOf = (ids: Id[], names: string[]): NamedTag[] => ids.map((id, place) => ({ id, name: names[place] ?? '' }))

/**
 * `join` writes a missing name as an empty text, so without a continent the text is ' · 中国' and
 * the country stays in second place.
 */
export function plannerContext(choice: TripChoice): PlannerContext {
  const { months, continent, country, themes, subThemes, needs } = choice
  return {
    priorities: ['month', 'region', 'theme'],
    filters: {
      continent: continent?.id,
      country: country?.id,
      subLevelId: country?.subLevelId,
      themes: idsOf(themes),
      themesName: namesOf(themes),
      childTheme: idsOf(subThemes),
      childThemeName: namesOf(subThemes),
      months,
      continentAndCountry: [continent?.name, country?.name].join(BETWEEN),
      need_family_friendly: needs.includes(FAMILY),
      need_senior_friendly: needs.includes(SENIOR),
    },
  }
}

/** Reads the context from a page's query. Answers null when the query holds none. */
export function readContext(text: string | undefined): PlannerContext | null {
  // Missing or broken JSON gives null here; the empty object lets the destructuring go on to the
  // check of `filters`.
  const { filters, priorities } = recordIn<PlannerContext>(text) ?? {}
  if (!filters || typeof filters !== 'object') return null
  const { themes, themesName, childTheme, childThemeName, months, continentAndCountry } = filters
  // The spread comes first so that the normalized fields replace the raw ones. Ids and the two
  // flags pass unchanged.
  return {
    priorities: listOf(priorities),
    filters: {
      ...filters,
      themes: listOf(themes),
      themesName: listOf(themesName),
      childTheme: listOf(childTheme),
      childThemeName: listOf(childThemeName),
      months: listOf(months),
      continentAndCountry: String(continentAndCountry ?? ''),
    },
  }
}

/**
 * Needs come back by way of the two flags, so only FAMILY and SENIOR survive the journey.
 */
export function choiceIn(context: PlannerContext): TripChoice {
  const { filters } = context
  const { continent, country, subLevelId, continentAndCountry, months } = filters
  // An empty text splits into one empty part, so the country's name needs its default.
  const [continentName = '', countryName = ''] = continentAndCountry.split(BETWEEN)
  // The id decides whether there was a choice, not the name. JSON drops undefined ids, so they are
  // still undefined here.
  return {
    months,
    continent: continent === undefined ? null : { id: continent, name: continentName },
    country: country === undefined ? null : { id: country, name: countryName, subLevelId },
    themes: tagsOf(filters.themes, filters.themesName),
    subThemes: tagsOf(filters.childTheme, filters.childThemeName),
    needs: needsOf(friendlyTypeOf(context)),
  }
}

/** The travellers whom the trip has to suit, as the backend's number. */
export const friendlyTypeOf = ({ filters }: PlannerContext): number =>
  (filters.need_family_friendly ? 1 : 0) + (filters.need_senior_friendly ? 2 : 0)

interface Search {
  themes: Id[]
  limit: number
  page: number
  /** True asks for places that fit, false for other places that the user may like. */
  pass: boolean
  scoreLevel?: number
  /** The weights of the first priority, the second one and the rest. */
  weights: [number, number, number]
}

export function searchBody(context: PlannerContext, search: Search) {
  const { priorities, filters } = context
  const { themes, limit, page, pass, scoreLevel, weights } = search
  // An unranked priority has the index -1, where the array holds nothing, and gets the last
  // weight. `??` keeps a weight of 0.
  const weightOf = (priority: Priority) => weights[priorities.indexOf(priority)] ?? weights[2]
  return {
    levelId: filters.continent,
    regionalKeywordId: filters.country,
    subLevelId: filters.subLevelId,
    months: filters.months,
    themes,
    limit,
    page,
    pass,
    scoreLevel,
    friendlyType: friendlyTypeOf(context),
    priorities,
    regionWeight: weightOf('region'),
    themeWeight: weightOf('theme'),
    monthWeight: weightOf('month'),
  }
}

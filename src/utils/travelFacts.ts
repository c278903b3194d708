import type { Landmark } from '@/api/records/landmark'

type Facts = Pick<Landmark, 'travelBestSeason' | 'travelSuggestStay' | 'travelKeyObservation'>

/** The best season, the length of a stay and the things to do, as far as each is known. */
export const travelFacts = ({ travelBestSeason, travelSuggestStay, travelKeyObservation }: Facts): string[] =>
  [
    travelBestSeason && `最佳季节：${travelBestSeason}`,
    travelSuggestStay && `建议停留：${travelSuggestStay}`,
    travelKeyObservation && `重点活动：${travelKeyObservation}`,
  ].filter((fact): fact is string => Boolean(fact))

/** The best season and the number of days for a trip to several places. */
export const tripFacts = (trip: { travelBestSeason?: string; suggestedDuration?: string }): string[] =>
  [
    trip.travelBestSeason && `最佳季节：${trip.travelBestSeason}`,
    trip.suggestedDuration && `建议规划：${trip.suggestedDuration}`,
  ].filter((fact): fact is string => Boolean(fact))

/*
 * Turns a landmark of the sandbox world into the short point that a map draws and into the full
 * record of its page. The full record relies on chaptersOf from the guide, so the labels it offers
 * match the chapters that the guide fills. The sight of the current month in Beijing also goes
 * into it, which makes the record change over the year.
 */
import type { Landmark, ThemeLandmark } from '../../src/api/records/landmark'
import type { SeasonalPick } from '../../src/api/records/home'
import { disc, icon } from '../pictures'
import { beijingDay, monthOf } from '../world/beijingDay'
import { checklists } from '../world/checklists'
import { guides } from '../world/guides'
import { landmarks, type LandmarkInWorld } from '../world/landmarks'
import { moments } from '../world/moments'
import { landOf, picture } from '../world/pictures'
import { checklistBrief } from './checklist'
import { chaptersOf } from './guide'

/**
 * A zoom of 10 gives a scale of 6 and a scaleBar of 8, while a zoom of 5 meets the lower bounds
 * and gives 3 and 4. Callers pass this function straight to map, so a second parameter would
 * receive the index.
 */
export const landmarkPoint = ({ id, name, at, zoom, marker, view, digest }: LandmarkInWorld): ThemeLandmark => ({
  id,
  latitude: at[0],
  longitude: at[1],
  toponym: name,
  unselectedIcon: disc({ subject: marker, seed: id }),
  selectedIcon: disc({ subject: marker, seed: id, chosen: true }),
  // These zooms are further out, so that the map shows the surroundings too.
  scale: Math.max(3, zoom - 4),
  scaleBar: Math.max(4, zoom - 2),
  coverImg: picture(view, id),
  digest,
})

export function landmarkRecord(landmark: LandmarkInWorld, collected: Set<number>): Landmark & SeasonalPick {
  const { id, name, en, line, digest, season, stay, activity, view } = landmark
  // Computed once for both courseStatus and the labels, so the status is true exactly when there
  // is a label to show. Guides without articles are already left out.
  const chapters = chaptersOf(landmark)
  // A landmark with no sight for this month falls back to its one-line description in quarterDesc.
  // momentState asks for at least one moment with a film; pictures alone leave it false.
  return {
    id,
    toponym: name,
    enName: en,
    oneSentenceDesc: line,
    digest,
    quarterDesc: sightOf(landmark) ?? line,
    coverImg: picture(view, id),
    coverImg32: picture(landOf(view), id),
    coverImg21: picture(landOf(view), id, 'banner'),
    categoryId: categoryOf(landmark),
    travelBestSeason: season,
    travelSuggestStay: stay,
    travelKeyObservation: activity,
    tripInfoState: true,
    travelInfoState: true,
    courseStatus: chapters.length > 0,
    momentState: Object.values(moments).some(({ film, at }) => film && landmarks[at].id === id),
    isCollect: collected.has(id),
    landmarkTagId: id,
    landmarkContentLabelVos: chapters.map(([guide]) => ({
      id: guides[guide].id,
      name: guides[guide].name,
      pic: icon(guides[guide].icon),
    })),
    speciesChecklistBriefVos: landmark.checklists.map((list) => checklistBrief(checklists[list])),
  }
}

/** 1 for birds, 2 for other animals, 3 for the land itself. */
function categoryOf({ guides: [first] }: LandmarkInWorld): number {
  // Only the first guide decides, so the order of a landmark's guides matters here too: birds
  // before sea gives 1, sea before birds gives 2. A landmark without guides gets 3.
  if (first === 'birds') return 1
  return first === 'mammals' || first === 'sea' ? 2 : 3
}

/** The sight of that month, undefined when the landmark has none. */
export const sightOf = ({ now }: LandmarkInWorld, month = monthOf(beijingDay())): string | undefined =>
  now.find(([months]) => months.includes(month))?.[1]

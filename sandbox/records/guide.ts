/*
 * Works out what a landmark's nature guide holds and serves it in pages, and also lists the
 * moments posted from the landmark. chaptersOf sorts the fitting articles into chapters, itemsOf
 * flattens these into labelled items with the checklists behind them, and guidePage cuts out one
 * page and groups it by label again. Places are compared by landmark id throughout.
 */
import type { CourseWaterfallItem } from '../../src/api/records/feeds'
import type { GuideGroup, GuideItem, GuidePage } from '../../src/api/records/landmark'
import { authorOf, faceOf } from '../world/authors'
import { checklists } from '../world/checklists'
import { courses, type Course } from '../world/courses'
import { playingTime } from '../world/films'
import { guides, type GuideKey } from '../world/guides'
import { landmarks, type LandmarkInWorld } from '../world/landmarks'
import { coverOf, formOf, moments } from '../world/moments'
import { picture } from '../world/pictures'
import { sightings } from '../world/sightings'
import { visitorMoments } from '../world/visitorMoments'
import { pageOfGroups } from './pageOfGroups'

type CourseInWorld = Course & { id: number }
const all: CourseInWorld[] = Object.values(courses)

const courseItem = ({ id, title, digest, view, isFilm }: CourseInWorld): GuideItem => ({
  type: 'course',
  id,
  coursecollectname: title,
  articleExcerpt: digest,
  coursecollectpic: picture(view, id),
  ...(isFilm && { coursecategoryid: 'video', convertDurations: playingTime({ id }) }),
})

/** Whether an article is true of a landmark: it was written there, its species lives there, or it is for everybody. */
function suits({ at, about, alsoAt = about ? sightings[about].places : [] }: Course, landmark: LandmarkInWorld) {
  // The default for alsoAt applies only where a course leaves it out. A course that sets its own
  // list, even an empty one, no longer takes over the places where its species is sighted.
  const places = [...(at ? [at] : []), ...alsoAt]
  return !places.length || places.some((key) => landmarks[key].id === landmark.id)
}

/** The chapters of a landmark's nature guide that have articles. Each article stands in the first that it fits. */
export function chaptersOf(landmark: LandmarkInWorld): [key: GuideKey, articles: CourseInWorld[]][] {
  const own = ({ at }: Course) => Number(at !== undefined && landmarks[at].id === landmark.id)
  // Articles written at this landmark come first, and the stable sort leaves the others in the
  // order of the courses. The filter has made a new array, so sorting does not disturb the shared
  // list.
  let rest = all.filter((course) => suits(course, landmark)).sort((one, other) => own(other) - own(one))
  return landmark.guides.flatMap((key): [GuideKey, CourseInWorld[]][] => {
    const fits = ({ tags }: Course) => tags.some((tag) => guides[key].tags.includes(tag))
    const articles = rest.filter(fits)
    // Takes the placed articles out of the pool, so the order of landmark.guides matters: an
    // article whose tags fit the first and the third guide appears only in the first.
    rest = rest.filter((course) => !fits(course))
    return articles.length ? [[key, articles]] : []
  })
}

function itemsOf(landmark: LandmarkInWorld): [label: GuideGroup, item: GuideItem][] {
  const chapters = chaptersOf(landmark).flatMap(([key, articles]) =>
    articles.map((course): [GuideGroup, GuideItem] => [
      { labelId: guides[key].id, label: guides[key].name },
      courseItem(course),
    ]),
  )
  const lists = landmark.checklists.map((key): [GuideGroup, GuideItem] => {
    const { id, name, view, species } = checklists[key]
    const item = {
      type: 'speciesChecklist',
      id,
      name,
      cover: picture(view, id),
      description: `${species.length}种动植物`,
    }
    // All checklists share one label id and stand next to each other, so pageOfGroups, which
    // merges only neighbours, puts them in one group.
    return [{ labelId: 99, label: '物种手册' }, item]
  })
  return [...chapters, ...lists]
}

/** The most items in one answer. Many guides are longer, so that the app has to ask for further pages. */
const MOST = 8

export function guidePage(landmark: LandmarkInWorld, page: number, asked: number): GuidePage {
  // The page count below must use this same limit, or the app would ask for too few or too many
  // pages. With 20 items and 50 asked for, the limit is 8 and there are 3 pages. The number asked
  // for has to be above zero.
  const limit = Math.min(asked, MOST)
  const items = itemsOf(landmark)
  const records = pageOfGroups(items, page, limit, ({ labelId }) => labelId).map(
    ([label, landmarkContentRelationVos]) => ({ ...label, landmarkContentRelationVos }),
  )
  // The total and the pages count items, not groups, since a group can run over several pages.
  return { records, current: page, pages: Math.ceil(items.length / limit), total: items.length }
}

/** The moments that users have posted from a landmark. */
export function momentsOf(landmark: LandmarkInWorld): CourseWaterfallItem[] {
  const here = [...Object.values(moments), ...Object.values(visitorMoments)].filter(
    ({ at }) => landmarks[at].id === landmark.id,
  )
  return here.map((moment) => {
    const { id, title, film } = moment
    const author = authorOf(id)
    return {
      id,
      title,
      type: film ? 'VIDEO' : 'IMAGE',
      coverUrl: coverOf(moment, formOf(id)),
      uid: author.id,
      nickname: author.nickname,
      userAvatar: faceOf(author),
    }
  })
}

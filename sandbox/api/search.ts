/*
 * Answers the unified search, a text check and the list of hot courses. The search runs one
 * keyword over five tables and returns a section for each kind that has a match. The hot list does
 * not depend on the user or the request: it is built and sorted once at load, and both of its
 * routes cut pages from it. The text check answers "1" for text that contains one particular word
 * and "0" otherwise.
 */
import type { getCourseHotV3, getCourseHotV4, getSearchV3, getTextCensor } from '../../src/api/homeApi'
import type { HotCourseItem } from '../../src/api/records/feeds'
import type { SearchResultSection } from '../../src/api/records/search'
import { coverOf } from '../records/course'
import { experienceRecord } from '../records/experience'
import { landmarkRecord } from '../records/landmark'
import { listedSpecies } from '../records/species'
import { pageOf } from '../records/pageOf'
import { answer, type Call, type RouteTable } from '../route'
import { allCourses } from '../world/articles'
import { authorOf } from '../world/authors'
import { checklists } from '../world/checklists'
import { collectionOf, collections } from '../world/collections'
import { courses } from '../world/courses'
import { experiences } from '../world/experiences'
import { landmarks } from '../world/landmarks'
import { picture } from '../world/pictures'
import { species, type SpeciesKey } from '../world/species'

/**
 * The limit for each section, not for the whole answer: five full sections give 30 entries.
 */
const MOST = 6

/** The entries that contain the keyword, by kind. Kinds without an entry are left out. */
function search({ query, user, world }: Call): SearchResultSection[] {
  // A missing or blank keyword becomes an empty string, which every text contains, so each section
  // then shows its first six entries.
  const word = (query.keyword ?? '').trim().toLowerCase()
  // Joining with line breaks keeps a match inside one text, and join turns an undefined text into
  // an empty one, so optional fields need no check.
  const holds = (...texts: (string | undefined)[]) => texts.join('\n').toLowerCase().includes(word)
  // Each kind decides through textsOf which of its fields are searched. The list is cut before the
  // caller maps it, so records are built for at most six entries.
  const found = <T>(list: T[], textsOf: (one: T) => (string | undefined)[]) =>
    list.filter((one) => holds(...textsOf(one))).slice(0, MOST)
  // Fetched once, because the species section needs it for each of its entries.
  const animals = world.collects.of(user, 'species')

  // The order here is the order of the sections in the answer; entries keep the order of their
  // tables and are not ranked.
  const sections: SearchResultSection[] = [
    {
      type: 'species',
      searchResults: found(Object.keys(species) as SpeciesKey[], (key) => [species[key].name, species[key].kind]).map(
        (key) => ({ ...listedSpecies(key, animals), id: species[key].id }),
      ),
    },
    {
      type: 'course',
      searchResults: found(allCourses, ({ title, digest, tags }) => [title, digest, ...tags]).map(
        ({ id, title, view, tags }) => ({ id, title, imageInput: picture(view, id), keyword: tags.join(',') }),
      ),
    },
    {
      type: 'landmark',
      searchResults: found(Object.values(landmarks), ({ name, en, activity }) => [name, en, activity]).map((one) =>
        landmarkRecord(one, world.collects.of(user, 'landmark')),
      ),
    },
    {
      type: 'experience',
      searchResults: found(Object.values(experiences), ({ title, tags }) => [title, ...tags]).map(experienceRecord),
    },
    {
      type: 'speciesChecklist',
      searchResults: found(Object.values(checklists), ({ name }) => [name]).map(
        ({ id, name, view, species: listed }) => ({
          id,
          name,
          totalSpecies: listed.length,
          coverImage: picture(view, id, 'square'),
          shortHighlights: listed
            .slice(0, 3)
            .map((key) => species[key].name)
            .join('、'),
        }),
      ),
    },
  ]
  return sections.filter(({ searchResults }) => searchResults?.length)
}

/** Single courses, and a whole collection now and then. */
const hotCourses: HotCourseItem[] = [
  ...(Object.keys(courses) as (keyof typeof courses)[]).flatMap((key): HotCourseItem[] => {
    const { id, title, view, digest } = courses[key]
    // A course that stands in no collection is left out, because the entry takes its id, type and
    // author from the collection.
    const collection = collectionOf(key)
    if (!collection) return []
    const isFilm = collection.kind === 'video'
    const { id: uid, nickname } = authorOf(collection.id)
    // Here id is the collection and courseId the course. A course 10 gets newFlag, as 10 % 8 = 2,
    // and category fields, as 10 % 3 = 1. A course 12 gets neither: 12 % 8 = 4, and 12 % 3 = 0
    // spreads to nothing.
    return [
      {
        t: 'course',
        type: isFilm ? 'video' : 'article',
        id: collection.id,
        courseId: id,
        title,
        course_collect_pic: picture(view, id),
        pic34: picture(view, id, 'tall'),
        newFlag: id % 8 === 2,
        ...(id % 3 && { cateName: courses[key].tags[0], sysCateId: collection.id, category: { articleStatus: 1 } }),
        description: digest,
        author: nickname,
        uid,
      },
    ]
  }),
  ...Object.values(collections)
    .filter(({ kind }) => kind !== 'audio')
    .map((collection): HotCourseItem => ({
      t: 'collect',
      type: collection.kind === 'video' ? 'video' : 'articlePicture',
      id: collection.id,
      course_collect_name: collection.name,
      course_collect_pic: coverOf(collection, collection.id),
      pic34: coverOf(collection, collection.id),
    })),
].sort(
  (one, other) => ((Number(one.courseId ?? one.id) * 37) % 101) - ((Number(other.courseId ?? other.id) * 37) % 101),
)

/**
 * The list is sorted by id * 37 % 101, using courseId where there is one, which mixes courses and
 * collections in an order that stays the same between pages. Id 3 gives 111 % 101 = 10 and id 5
 * gives 185 % 101 = 84, so 3 stands before 5.
 */
const hotPage = ({ body }: Call) => pageOf(hotCourses, body as { page: number; limit: number | string })

/**
 * The two versions of the hot route share one handler, so a change to hotPage affects both.
 */
export const searchRoutes: RouteTable = {
  'GET /tour/api/search/unified/v3': answer<typeof getSearchV3>(search),
  'GET /sys/tencent/textCensor': answer<typeof getTextCensor>(({ query }) => ({
    result: (query.text ?? '').includes('广告') ? '1' : '0',
  })),
  'POST /tour/api/course/course/hot/v3': answer<typeof getCourseHotV3>(hotPage),
  'POST /tour/api/course/course/hot/v4': answer<typeof getCourseHotV4>(hotPage),
}

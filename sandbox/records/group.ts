/*
 * Builds the records of a home group, either as a bare card or with all its entries. wholeGroup
 * walks the group's references in order, and entryOf gives each one a shape that depends on the
 * key it carries. Entries for courses and landmarks also ask the further callback for suggested
 * reading. Those calls share one set of course ids, so the order of the entries decides which of
 * them gets a course first.
 */
import type { ContentRelationItem, GroupMoment, HomeGroup, HomeGroupEntry } from '../../src/api/records/home'
import { plate } from '../pictures'
import { checklists } from '../world/checklists'
import { courses, type Course } from '../world/courses'
import { experiences } from '../world/experiences'
import { playingTime } from '../world/films'
import type { groups, Reference } from '../world/groups'
import { landmarks, type LandmarkKey } from '../world/landmarks'
import { coverOf, momentsAt } from '../world/moments'
import { picture, type View } from '../world/pictures'
import { species, type SpeciesKey } from '../world/species'
import { themeMaps } from '../world/themeMaps'
import { topics } from '../world/topics'
import { tripFacts } from './experience'

const RELATED = 2

type CourseInWorld = Course & { id: number }
type GroupInWorld = (typeof groups)[string]

/** A group as lists show it, without its entries. */
export const groupCard = ({ id, name, tags, view }: GroupInWorld): HomeGroup => ({
  id,
  groupName: name,
  groupCover: picture(view, id),
  tagNames: tags,
})

export function wholeGroup(group: GroupInWorld): HomeGroup {
  const references = Object.entries(group.entries)
  // The group's own courses are in the set before any entry is built, so even an earlier entry
  // can't suggest one of them. Entries of another kind add 0.
  const told = new Set(references.map(([, reference]) => ('course' in reference ? courses[reference.course].id : 0)))
  /** Further reading that the group does not hold yet. */
  const further = (list: CourseInWorld[]): ContentRelationItem[][] => {
    // Told courses must go before unlike compares subjects, or one of them could use up a subject
    // and hide a course that is still new. A course about no species is compared by its title.
    const items = unlike(
      list.filter(({ id }) => !told.has(id)),
      ({ about, title }) => (about ? species[about].subject : title),
    )
    // Remembers the picks for the entries that follow. Without this, two landmarks or two similar
    // courses could suggest the same reading.
    for (const { id } of items) told.add(id)
    return [items.map(relatedCourse)]
  }
  return {
    ...groupCard(group),
    topicQueryVo: references.map(([heading, reference]) => ({
      bigKindTitle: heading,
      ...entryOf(reference, further),
    })),
  }
}

/** The first few items, no two of them with the same subject. */
const unlike = <T>(list: readonly T[], subjectOf: (item: T) => string): T[] => {
  const subjects = list.map(subjectOf)
  // Repeats are dropped before the cut. Subjects a, a, b, c keep places 0 and 2, while cutting
  // first would leave a alone.
  return list.filter((_, place) => subjects.indexOf(subjects[place]!) === place).slice(0, RELATED)
}

interface Shown {
  id: number
  view: View
}
const base = ({ id, view }: Shown, cateName: string, description: string) => ({
  id,
  courseId: id,
  cateName,
  description,
  pic: picture(view, id, 'banner'),
})

function entryOf(reference: Reference, further: (list: CourseInWorld[]) => ContentRelationItem[][]): HomeGroupEntry {
  if ('course' in reference) {
    const course: CourseInWorld = courses[reference.course]
    return {
      ...base(course, course.title, course.digest),
      type: 'content',
      courseType: course.isFilm ? 'video' : 'article',
      tags: course.tags,
      topicAssociationVos: further(coursesLike(course)),
    }
  }
  if ('landmark' in reference) {
    const { landmark } = reference
    const place = landmarks[landmark]
    return {
      ...base(place, place.name, place.digest),
      type: 'landmark',
      travelBestSeason: place.season,
      momentList: momentsOf(landmark),
      topicAssociationVos: further(coursesAt(landmark)),
    }
  }
  if ('map' in reference) {
    const map = themeMaps[reference.map]
    return { ...base(map, map.name, map.digest), type: 'themeMap', landmarkCount: map.landmarks.length }
  }
  if ('list' in reference) {
    const list = checklists[reference.list]
    // The count covers the whole checklist, but at most two species are shown. They bypass
    // further, so two checklists may show the same species.
    return {
      ...base(list, list.name, firstPages(list.species)),
      type: 'speciesChecklist',
      speciesCount: list.species.length,
      topicAssociationVos: [unlike(list.species, (key) => species[key].subject).map(relatedSpecies)],
    }
  }
  if ('trip' in reference) {
    const trip = experiences[reference.trip]
    // The order of the spreads matters: tripFacts wins over base, and the type and tags written
    // last win over both.
    return { ...base(trip, trip.title, trip.summary), ...tripFacts(trip), type: 'experience', tags: trip.tags }
  }
  // Whatever matched no key above is taken for a topic, so a new kind of reference needs its own
  // branch before this line.
  const topic = topics[reference.topic]
  return { ...base(topic, topic.title, topic.digest), type: 'topic' }
}

const allCourses = Object.values<CourseInWorld>(courses)
/**
 * Only the first tag of the course counts, but it may stand anywhere among the tags of the other.
 */
const coursesLike = ({ id, tags }: CourseInWorld) =>
  allCourses.filter((other) => other.id !== id && other.tags.includes(tags[0] ?? ''))
const coursesAt = (landmark: LandmarkKey) => allCourses.filter(({ at }) => at === landmark)

const firstPages = (list: SpeciesKey[]): string => {
  // The list needs at least three species, because a missing name would appear in the sentence as
  // "undefined".
  const [first, second, third] = list.map((key) => species[key].name)
  return `翻开先看到${first}，后面还有${second}和${third}。`
}

/**
 * An article about a species shows a plate of that species. Films, and articles about no species,
 * show a picture of their own view. Only films get a playing time; for articles convertDurations
 * is falsy.
 */
const relatedCourse = ({ id, title, tags, view, about, isFilm }: CourseInWorld): ContentRelationItem => ({
  id,
  targetId: id,
  category: 'course',
  type: isFilm ? 'video' : 'article',
  title,
  image: about && !isFilm ? plate({ subject: species[about].subject, seed: id }) : picture(view, id, 'square'),
  tags,
  convertDurations: isFilm && playingTime({ id }),
})

const relatedSpecies = (key: SpeciesKey): ContentRelationItem => {
  const { id, name, subject, kind, order } = species[key]
  return {
    id,
    targetId: id,
    category: 'species',
    title: name,
    image: plate({ subject, seed: id }),
    tags: [kind, order],
  }
}

const momentsOf = (landmark: LandmarkKey): GroupMoment[] =>
  momentsAt(landmark).map((moment) => ({
    id: moment.id,
    type: moment.film ? 'VIDEO' : 'IMAGE',
    title: moment.title,
    coverUrl: coverOf(moment),
  }))

import type { ContentRelationItem, GroupMoment, HomeGroup, HomeGroupEntry } from '../../src/api/records/home'
import { plate } from '../pictures'
import { checklists } from '../world/checklists'
import { courses, type Course } from '../world/courses'
import { experiences } from '../world/experiences'
import type { groups, Reference } from '../world/groups'
import { landmarks, type LandmarkKey } from '../world/landmarks'
import { momentsAt } from '../world/moments'
import { picture, type View } from '../world/pictures'
import { species, type SpeciesKey } from '../world/species'
import { themeMaps } from '../world/themeMaps'
import { topics } from '../world/topics'
import { tripFacts } from './experience'

const RELATED = 2

type GroupInWorld = (typeof groups)[string]

/** As a list shows it, without its entries. */
export const groupCard = ({ id, name, tags, view }: GroupInWorld): HomeGroup => ({
  id,
  groupName: name,
  groupCover: picture(view, id),
  tagNames: tags,
})

export const wholeGroup = (group: GroupInWorld): HomeGroup => ({
  ...groupCard(group),
  topicQueryVo: Object.entries(group.entries).map(([heading, reference]) => ({
    bigKindTitle: heading,
    ...entryOf(reference),
  })),
})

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

function entryOf(reference: Reference): HomeGroupEntry {
  if ('course' in reference) {
    const course: Course & { id: number } = courses[reference.course]
    return {
      ...base(course, course.title, course.digest),
      type: 'content',
      courseType: course.length ? 'video' : 'article',
      tags: course.tags,
      topicAssociationVos: [coursesLike(course).map(relatedCourse)],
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
      topicAssociationVos: [coursesAt(landmark).map(relatedCourse)],
    }
  }
  if ('map' in reference) {
    const map = themeMaps[reference.map]
    return { ...base(map, map.name, map.digest), type: 'themeMap', landmarkCount: map.landmarks.length }
  }
  if ('list' in reference) {
    const list = checklists[reference.list]
    return {
      ...base(list, list.name, ''),
      type: 'speciesChecklist',
      speciesCount: list.species.length,
      topicAssociationVos: [list.species.slice(0, RELATED).map(relatedSpecies)],
    }
  }
  if ('trip' in reference) {
    const trip = experiences[reference.trip]
    return { ...base(trip, trip.title, trip.summary), ...tripFacts(trip), type: 'experience', tags: trip.tags }
  }
  const topic = topics[reference.topic]
  return { ...base(topic, topic.title, topic.digest), type: 'topic' }
}

type CourseInWorld = Course & { id: number }
const allCourses = Object.values<CourseInWorld>(courses)
const coursesLike = ({ id, tags }: CourseInWorld) =>
  allCourses.filter((other) => other.id !== id && other.tags.includes(tags[0] ?? '')).slice(0, RELATED)
const coursesAt = (landmark: LandmarkKey) => allCourses.filter(({ at }) => at === landmark).slice(0, RELATED)

const relatedCourse = ({ id, title, tags, view, about, length }: CourseInWorld): ContentRelationItem => ({
  id,
  targetId: id,
  category: 'course',
  type: length ? 'video' : 'article',
  title,
  image: about && !length ? plate({ subject: species[about].subject, seed: id }) : picture(view, id, 'square'),
  tags,
  convertDurations: length,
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
  momentsAt(landmark).map(({ id, title, view, isFilm }) => ({
    id,
    type: isFilm ? 'VIDEO' : 'IMAGE',
    title,
    coverUrl: picture(view, id),
  }))

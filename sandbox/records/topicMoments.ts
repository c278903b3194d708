/*
 * Collects the moments for a topic page or for a name, posted ones before those of the world. Both
 * lists turn their moments into records for the viewer and pass through wanted at the end, which
 * removes what the viewer dislikes or has blocked. Only the topic page mixes courses in between.
 */
import type { TopicItem } from '../../src/api/records/feeds'
import { collectionOf } from '../world/collections'
import { courses } from '../world/courses'
import { topicOf, writtenOf } from '../world/momentTexts'
import { byId } from '../world/numbered'
import { landmarks } from '../world/landmarks'
import { tags } from '../world/tags'
import { topics } from '../world/topics'
import { allMoments, momentRecord } from './anyMoment'
import { courseRecord } from './course'
import type { Viewer } from './moment'
import { postedRecord } from './postedMoment'
import { wanted } from './wanted'

type CourseKey = keyof typeof courses

/**
 * Reshapes a course record into the form of a moment, so that both fit in one list. The course
 * must belong to a collection, which momentsUnder checks before it calls this.
 */
function courseItem(key: CourseKey, viewer: Viewer): TopicItem {
  const record = courseRecord(key, viewer)
  const { id, title, userId, nickname, userAvatar: avatar, createTime, userLike, likeCount, userCollect } = record
  return {
    id,
    title,
    createTime,
    userLike,
    likeCount,
    userCollect,
    collectionCount: record.collectCount,
    type: courses[key].isFilm ? 'course-video' : 'course-article',
    coverUrl: record.imageInput,
    description: `<p>${courses[key].digest}</p>`,
    collectIds: String(collectionOf(key)!.id),
    owner: { uid: userId!, nickname, avatar },
  }
}

const DISTANCE = 4

/** The moments of a topic, new ones first, with a course about the topic after every few of them. */
export function momentsUnder(id: number, viewer: Viewer): TopicItem[] {
  const topic = byId(topics, id)?.title
  const posted = viewer.world.posted.approved().filter(({ topicId }) => topicId === id)
  // An unknown id leaves the topic undefined. The check keeps it from matching moments that have
  // no topic either.
  const moments = allMoments.filter((moment) => topic && writtenOf(moment).topic === topic)
  const reading = (Object.keys(courses) as CourseKey[]).filter(
    (key) => collectionOf(key) && topic && topics[topicOf(courses[key].view)].title === topic,
  )
  const items = [
    ...posted.map((moment) => postedRecord(moment, viewer)),
    ...moments.flatMap((moment, place) => {
      // Only the first moment of the world is marked as good. The mark is set before wanted runs,
      // so no other moment inherits it if that one is removed.
      const item = { ...momentRecord(moment, viewer), isTopicGood: Number(place === 0) }
      // Places 2, 6 and 10 take courses 0, 1 and 2. Posted moments don't count towards the
      // distance, and once the courses run out the moments go on alone.
      const course = place % DISTANCE === 2 && reading[(place - 2) / DISTANCE]
      return course ? [item, courseItem(course, viewer)] : [item]
    }),
  ]
  // Filtering last lets it reach the courses too, but the gaps between them can then become
  // shorter.
  return wanted(items, viewer)
}

/** The moments that carry a name as their tag, topic or landmark. */
export function momentsTagged(name: string, viewer: Viewer): TopicItem[] {
  // An unknown id gives undefined, which never equals the name asked for.
  const namesOf = (ids: number[]) => ids.map((id) => byId(tags, id)?.name)
  const posted = viewer.world.posted
    .approved()
    .filter(({ topicId, landmarkId, tagIds }) =>
      [byId(topics, topicId)?.title, byId(landmarks, landmarkId)?.name, ...namesOf(tagIds)].includes(name),
    )
  const moments = allMoments.filter((moment) => {
    const { topic, landmark, tags: own } = writtenOf(moment)
    // The name has to match a whole topic, landmark or tag; a part of one is not enough.
    return [topic, landmark, ...own].includes(name)
  })
  const items = [
    ...posted.map((moment) => postedRecord(moment, viewer)),
    ...moments.map((moment) => momentRecord(moment, viewer)),
  ]
  return wanted(items, viewer)
}

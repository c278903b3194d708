/*
 * Builds the API's records for courses, which are films or articles, for their collections and for
 * the listening list. Numbers that the world doesn't hold, such as likes, sounds and recommended
 * goods, are computed from the id, so they stay the same from one request to the next. What users
 * have done is read from the world and added on top. Author and cover follow the collection where
 * there is one, which keeps these records in agreement.
 */
import type { AudioListItem } from '../../src/api/records/audio'
import type { CollectInfo, Course, RecommendedGoods } from '../../src/api/records/courses'
import { plate } from '../pictures'
import type { SandboxUser, World } from '../world'
import { articleBody, headingsOf } from '../world/articles'
import { authorOf, faceOf } from '../world/authors'
import { collectionOf, collections, type Collection } from '../world/collections'
import { courses } from '../world/courses'
import { pastDay } from '../world/seasonDays'
import { clockTime, lengthOf } from '../world/films'
import { landmarks } from '../world/landmarks'
import { picture } from '../world/pictures'
import { goods } from '../world/shop/goods'
import { listedGoods } from './goods'

type CourseKey = keyof typeof courses
type CollectionInWorld = (typeof collections)[string]
/**
 * `user` may be null; the lookups of likes, collects and follows below are made all the same.
 */
interface Viewer {
  world: World
  user: SandboxUser | null
}

const sounds = ['morning', 'marsh', 'forest'] as const
/** The length of each sound file in seconds. */
const lengths = { morning: 60, marsh: 45, forest: 75 }
const address = (name: string) => `/content/media/${name}.m4a`
/**
 * The rest of the division picks the sound: id 7 gives 1, which is 'marsh'. Address and length
 * must both come from this one choice.
 */
const soundOf = (id: number) => sounds[id % sounds.length]!

/**
 * Accepts an id as number or text. Anything that doesn't convert to a known id gives undefined,
 * which the caller has to handle.
 */
export const keyOfCourse = (id: unknown): CourseKey | undefined =>
  (Object.keys(courses) as CourseKey[]).find((key) => courses[key].id === Number(id))

/** The people whom a content has reached, always as many for one id. Most only open it, some like it, few collect it. */
export function reachOf(id: number, mostLikes: number) {
  // For id 12 and 900 at most: 95028 % 900 = 528 likes, so 132 collects and 9 × 528 + 3 = 4755
  // visits. Likes stay below `mostLikes`.
  const likes = (id * 7919) % mostLikes
  return { likes, collects: Math.ceil(likes / 4), visits: 9 * likes + (id % 9) }
}

/**
 * Goods with points belong to the points mall, the others are sold for money. The records below
 * draw on the two lists separately.
 */
const bought = Object.values(goods).filter(({ points }) => !points)
const exchanged = Object.values(goods).filter(({ points }) => points)
/** Two goods of the points mall. */
const goodsFor = (id: number): RecommendedGoods[] =>
  [0, 1].map((place) => {
    // Neighbours in the list, which wraps around at its end, so the two differ as long as the list
    // has at least two goods.
    const { id: targetId, name: title, price, sold: sales, subjects } = exchanged[(id + place) % exchanged.length]!
    return { targetId, title, coverUrl: plate({ subject: subjects[0], seed: targetId }), price, sales, isIntegral: 1 }
  })

/**
 * Whoever already shows a collection passes it as `inCollection`, and the course then names that
 * one; otherwise it is looked up by key. Likes and collects are the computed reach plus what the
 * world has counted.
 */
export function courseRecord(key: CourseKey, { world, user }: Viewer, inCollection?: CollectionInWorld): Course {
  const course = courses[key]
  const { id, title, digest, view, isFilm, at } = course
  const collection = inCollection ?? collectionOf(key)
  const [liked, collected] = [world.collects.of(user, 'courseLike').has(id), world.collects.of(user, 'course').has(id)]
  // The collection's id goes first, so that all courses of a collection have the same author as
  // the collection itself.
  const author = authorOf(collection?.id ?? id)
  // A film has no body: `content` is left out, and the headings are taken from an empty text.
  const body = isFilm ? '' : articleBody(course)
  const reach = reachOf(id, 900)
  const sound = soundOf(id)
  // An article lasts as long as its sound file, while a film's length is derived from its id. Both
  // `durations` and the clock time come from this value.
  const seconds = isFilm ? lengthOf({ seed: id }) : lengths[sound]
  return {
    id,
    title,
    type: isFilm ? 'video' : 'articlePicture',
    keyword: course.tags.join(),
    ...(body && { content: body }),
    synopsis: digest,
    imageInput: picture(view, id, isFilm ? 'wide' : 'square'),
    imageInput169: picture(view, id),
    sliderImage: id % 4 === 1 ? [picture(view, id), picture(view, id + 3)].join(',') : undefined,
    url: isFilm ? `/content/media/${key}.mp4` : address(sound),
    convertDurations: clockTime(seconds),
    durations: seconds,
    ...(collection && { collectIds: String(collection.id) }),
    collectList: collection ? [{ id: collection.id }] : [],
    userId: author.id,
    nickname: author.nickname,
    userAvatar: faceOf(author),
    createTime: pastDay(id),
    followState: world.collects.of(user, 'follow').has(author.id),
    userLike: liked,
    likeCount: reach.likes + world.collects.count('courseLike', id),
    userCollect: collected,
    collectCount: reach.collects + world.collects.count('course', id),
    replyCount: world.comments.of(id).length,
    visit: reach.visits,
    newFlag: id % 9 === 0 && !world.opened.has(id),
    audioState: !isFilm,
    addArticleAudioState: world.collects.of(user, 'audio').has(id),
    landmarkId: at ? landmarks[at].id : null,
    subTitleJsonArray: headingsOf(body),
    productRecList: isFilm || id % 3 ? [] : goodsFor(id),
    courseTeacher: { teacherName: author.nickname, teacherAvatar: faceOf(author) },
    benefitProductList: [0, 1, 2, 3].map((place) => listedGoods(bought[(id + place) % bought.length]!)),
  }
}

/**
 * Author and plays are computed as in `courseRecord`, from the collection's id, so a follow shows
 * in both places.
 */
export function collectInfo(collection: CollectionInWorld, { world, user }: Viewer): CollectInfo {
  const { id, name, description, kind, courses: listed } = collection
  const author = authorOf(id)
  return {
    id,
    courseCollectName: name,
    courseCollectPic: coverOf(collection, id),
    description,
    userId: author.id,
    author: author.nickname,
    authorAvatar: faceOf(author),
    followState: world.collects.of(user, 'follow').has(author.id),
    courseCategoryId: kind,
    episodeCount: listed.length,
    playCount: reachOf(id, 900).visits,
  }
}

/**
 * The first course gives the view and the caller the seed. An empty collection has no cover, only
 * an empty text.
 */
export const coverOf = ({ courses: [first] }: Collection, seed: number): string =>
  first ? picture(courses[first].view, seed) : ''

/** An article as it stands in the user's listening list. */
export function audioItem(key: CourseKey): AudioListItem {
  // Sound, length and author are chosen by the same rules as in `courseRecord`, so the list agrees
  // with the article. The item's own id is kept apart from the course's: course 42 becomes item
  // 700042.
  const { id, title, view } = courses[key]
  const collection = collectionOf(key)
  const sound = soundOf(id)
  return {
    id: 700_000 + id,
    courseId: id,
    title,
    nickname: authorOf(collection?.id ?? id).nickname,
    imageInput: picture(view, id, 'square'),
    url: address(sound),
    durations: lengths[sound],
    collectName: collection?.name ?? '',
  }
}

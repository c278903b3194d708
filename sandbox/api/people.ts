/*
 * Answers the requests about a person's page, their content and the lists of followers and
 * followed people. Content comes from two sources: approved posts, which carry a uid, and built-in
 * moments and collections, whose author is derived from their id. Follow relations are read from
 * the world in both directions. Several routes name a person in the query who is not the asking
 * user, so the two ids must be kept apart.
 */
import type { getLoginCollectUnionCourse } from '../../src/api/courseApi'
import type { getIndexBlogger, getMomentByUserId } from '../../src/api/homeApi'
import type { CourseWaterfallItem, MomentWaterfallItem } from '../../src/api/records/feeds'
import type { ListedUser } from '../../src/api/records/people'
import type {
  getFansUsersById,
  getfansUsersByIdV2,
  getfollowOneselfById,
  getfollowUsersById,
  getUserPrivacy,
} from '../../src/api/userApi'
import { allMoments, momentRecord } from '../records/anyMoment'
import { coverOf } from '../records/course'
import { postedRecord } from '../records/postedMoment'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import { authorOf, authors, faceOf } from '../world/authors'
import { collections } from '../world/collections'
import { courses } from '../world/courses'
import { byId } from '../world/numbered'
import { fansOf, followedBy, follows, personOf, type Person } from '../world/people'
import { picture } from '../world/pictures'
import { momentCard } from './momentFeed'
import { switchesFor } from './settings'

const postedBy = (id: number, { world }: Call) => world.posted.approved().filter(({ uid }) => uid === id)
/**
 * These moments are matched through authorOf on the moment's id, the same rule that gives a feed
 * card its owner, so a card's owner and this list agree.
 */
const shownBy = (id: number) => allMoments.filter((moment) => authorOf(moment.id).id === id)

/**
 * Posts of the user come first, then the built-in moments. For somebody who is not a built-in
 * author the second part is empty.
 */
function momentsBy(id: number, call: Call): MomentWaterfallItem[] {
  const [posted, shown] = [postedBy(id, call), shownBy(id)]
  return [...posted.map((moment) => postedRecord(moment, call)), ...shown.map(momentCard)]
}

/** The author's collections, then what stands in them. Sounds are articles of other collections, read aloud. */
function topicsBy(id: number): CourseWaterfallItem[] {
  // The author is needed for the name and picture on each card, so an id outside the authors table
  // ends here with an empty list and not with a Refusal.
  const author = byId(authors, id)
  if (!author) return []
  // Spread into each card below, so both kinds of card carry the same author fields.
  const by = { uid: id, nickname: author.nickname, author: author.nickname, userAvatar: faceOf(author) }
  const own = Object.values(collections).filter((collection) => authorOf(collection.id).id === id)
  // The field t tells the two shapes apart: "collect" for a collection, "course" for a single
  // course. The replace call strips the word Picture, so a kind "articlePicture" would be sent as
  // type "article".
  return [
    ...own.map((collection) => ({
      ...by,
      t: 'collect' as const,
      id: collection.id,
      type: collection.kind.replace('Picture', ''),
      course_collect_name: collection.name,
      course_collect_pic: coverOf(collection, collection.id),
      description: collection.description,
      episodeCount: collection.courses.length,
    })),
    ...own
      .flatMap(({ kind, courses: listed }) => (kind === 'audio' ? [] : listed))
      .map((key) => {
        // The course keeps its own id as both its identity and the number given to its picture,
        // while the key serves just to find it in the table.
        const { id: courseId, title, view, isFilm } = courses[key]
        const type = isFilm ? 'video' : 'article'
        return { ...by, t: 'course' as const, id: courseId, title, type, coverUrl: picture(view, courseId, 'square') }
      }),
  ]
}

/**
 * Routes name the person in either of two fields; uid wins, and an empty uid falls through to
 * userId. With neither, the result is NaN, which equals no id.
 */
const idIn = ({ query }: Call) => Number(query.uid || query.userId)

/** One page of a list of people. Each entry tells whether that person and the asking user follow each other. */
function listed(call: Call, people: Person[]): ListedUser[] {
  // This is the asking user. The people in the list may belong to somebody else, as in the routes
  // that use idIn.
  const { uid } = signedIn(call).info
  // Paging comes first, so the two follow lookups run for the people on one page.
  return pageOf(people, call.query).map(({ id: userId, nickname, avatar, description }) => {
    const [isFollowed, isFan] = [follows(call.world, uid, userId), follows(call.world, userId, uid)]
    // Two bits in one number: 0 for no relation, 1 when the user follows the person, 2 when the
    // person follows the user, 3 for both. With isFollowed false and isFan true it is 0 + 2 = 2,
    // and hasFollow stays false.
    const followState = Number(isFollowed) + 2 * Number(isFan)
    return { userId, nickname, avatar, description, hasFollow: isFollowed && isFan, followState }
  })
}

/** Authors, their content, and who follows whom. */
export const peopleRoutes: RouteTable = {
  'GET /tour/api/indexBlogger': answer<typeof getIndexBlogger>((call) => {
    // The visitor's uid, used at the end for userFollow; the counts belong to the person named in
    // the query.
    const { uid } = signedIn(call).info
    const { world } = call
    const person = personOf(world, call.query.userId)
    if (!person) throw new Refusal('没有这位用户')
    const { id, nickname, avatar, background, description } = person
    // The full records are built just for their counters. A record without likeCount or
    // collectionCount adds 0, since an undefined value would turn the sum into NaN.
    const posts = [
      ...postedBy(id, call).map((moment) => postedRecord(moment, call)),
      ...shownBy(id).map((moment) => momentRecord(moment, call)),
    ]
    return {
      storeUserQueryVo: { id, nickname, avatar, background },
      description,
      followUserCount: followedBy(world, id).length,
      fansUserCount: fansOf(world, id).length,
      likeCount: posts.reduce((sum, { likeCount = 0 }) => sum + likeCount, 0),
      collectCount: posts.reduce((sum, { collectionCount = 0 }) => sum + collectionCount, 0),
      userFollow: follows(world, uid, id),
    }
  }),
  'GET /tour/get/user/privacy': answer<typeof getUserPrivacy>((call) => {
    // Called for its effect alone. The switches read next are those of the person in the query,
    // not of the asking user.
    signedIn(call)
    const { isHiddenFromFollowers, isHiddenFromFans } = switchesFor(call.world, idIn(call))
    // One author hides the list of followed people. Despite its name, the field is true when the list shows.
    return { isHiddenFromFollowers: isHiddenFromFollowers && idIn(call) !== authors.qiaoZhi!.id, isHiddenFromFans }
  }),
  'GET /tour/api/community/getMomentByUserId': answer<typeof getMomentByUserId>((call) =>
    pageOf(momentsBy(idIn(call), call), call.query),
  ),
  'GET /tour/api/course/collectUnionCourseV2': answer<typeof getLoginCollectUnionCourse>((call) =>
    pageOf(topicsBy(idIn(call)), call.query),
  ),

  'GET /tour/follow/oneself': answer<typeof getfollowOneselfById>((call) =>
    listed(call, followedBy(call.world, signedIn(call).info.uid)),
  ),
  'GET /tour/follow/usersById/v2': answer<typeof getfollowUsersById>((call) =>
    listed(call, followedBy(call.world, idIn(call))),
  ),
  'GET /tour/fans/usersById': answer<typeof getFansUsersById>((call) => listed(call, fansOf(call.world, idIn(call)))),
  'GET /tour/fans/usersById/V2': answer<typeof getfansUsersByIdV2>((call) =>
    listed(call, fansOf(call.world, idIn(call))),
  ),
}

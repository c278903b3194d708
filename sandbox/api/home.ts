/*
 * Fills the home page with headings, banners, events, landmarks and themed groups. Some parts
 * change with the day: ofTheDay picks the same entry of a list until the date in beijingDay
 * changes. Others are shuffled for a request, and the order of past groups is kept in the world so
 * that paging can continue through it. Interests stored by the device routes steer the matching
 * group and the categories.
 */
import type { getSearchKeyword } from '../../src/api/goodsApi'
import type {
  getBestMatchingHomeGroup,
  getBySeasonRandom,
  getExpandHomeGroup,
  getHomeGroupTag,
  getHomePopup,
  getIndexFind,
  getInterestCategoryIdS,
  getLoginIndexEvents,
  getPastHomeGroup,
  getPreviewEventsInfo,
  getRandomHomeGroupByTagId,
  getTitle,
} from '../../src/api/homeApi'
import { listedActivities } from '../records/activity'
import { groupCard, wholeGroup } from '../records/group'
import { landmarkRecord, sightOf } from '../records/landmark'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, type RouteTable } from '../route'
import { beijingDay } from '../world/beijingDay'
import { groups } from '../world/groups'
import { banners, goodsWords, lineWords, news, searchWords, titles } from '../world/homeTexts'
import { interests, labelsOf } from '../world/interests'
import { landmarks } from '../world/landmarks'
import { byId } from '../world/numbered'
import { picture } from '../world/pictures'
import { shuffled, varied } from '../world/shuffled'
import { themeLabels } from '../world/themeLabels'
import { articleOfToday } from './calendar'
import { allTopics } from './posting'

/**
 * The milliseconds of one day.
 */
const DAY = 86_400_000

const all = Object.values(groups)
/**
 * The number of the day, modulo the length, walks through the list and starts over: day 20000 with
 * 7 entries gives index 1. The index must be whole, so beijingDay has to parse to midnight UTC. An
 * empty list gives index NaN and therefore undefined.
 */
const ofTheDay = <T>(list: T[]): T | undefined => list[(Date.parse(beijingDay()) / DAY) % list.length]
const entriesOfTheDay = () => wholeGroup(ofTheDay(all)!).topicQueryVo ?? []

export const homeRoutes: RouteTable = {
  // The answer for the last of the home tab's keys holds the headings of all tabs.
  'GET /tour/api/getTitle': answer<typeof getTitle>(({ query: { key = '' } }) =>
    key === 'index_find_four' ? titles : (titles[key] ?? ''),
  ),
  'GET /tour/api/indexFind/v5': answer<typeof getIndexFind>((call) => ({
    bannerList: banners.map(({ title, url, view, seed }) => ({ title, url, pic: picture(view, seed, 'banner') })),
    article: articleOfToday(call),
    activityList: listedActivities('index_course_four', call.world),
    momentTopicList: allTopics.slice(0, 5).map((topic, place) => ({ ...topic, partakeNum: 1286 - 217 * place })),
  })),
  'GET /tour/api/homePopup': answer<typeof getHomePopup>(() => [news]),
  'GET /tour/previewEventsInfo': answer<typeof getPreviewEventsInfo>(entriesOfTheDay),
  'GET /tour/api/indexEvents/v5': answer<typeof getLoginIndexEvents>(entriesOfTheDay),
  'GET /tour/api/course/getInterestCategoryIdS': answer<typeof getInterestCategoryIdS>(({ query, world }) => {
    const chosen = world.devices.find(({ id }) => id === Number(query.deviceId))?.interests
    // An unknown device and one without chosen interests both get the ids of all interests. The
    // answer is text with commas, such as '3,7'.
    return (chosen?.length ? chosen : Object.values(interests).map(({ id }) => id)).join()
  }),
  'GET /tour/remote/landmark/getRandomSeasonHotForHome': answer<typeof getBySeasonRandom>(({ query, user, world }) => {
    // A missing month becomes NaN, which is turned into undefined, so sightOf is asked without a
    // month.
    const month = Number(query.month) || undefined
    const collected = world.collects.of(user, 'landmark')
    // Filtering comes before the cut, so the limit counts landmarks that have a sight to show. A
    // missing or zero limit means 10.
    return varied(Object.values(landmarks).filter((landmark) => sightOf(landmark, month)))
      .slice(0, Number(query.limit) || 10)
      .map((landmark) => ({ ...landmarkRecord(landmark, collected), coverImg21: picture(landmark.view, landmark.id) }))
  }),
  'GET /tour/api/getBestMatchingHomeGroup': answer<typeof getBestMatchingHomeGroup>(({ query, world }) => {
    const device = world.devices.find(({ id }) => id === Number(query.deviceId))
    const liked = labelsOf(device?.interests ?? [])
    // When no group has a liked label, ofTheDay receives an empty list and returns undefined, and
    // the first group steps in.
    return wholeGroup(ofTheDay(all.filter(({ label }) => liked.has(label))) ?? all[0]!)
  }),
  'GET /tour/api/getPastHomeGroupRandom': answer<typeof getPastHomeGroup>(({ query, world }) => {
    const isFirst = Number(query.page || 1) === 1
    // Page 1 draws a new order and later pages reuse it; shuffling for each page would repeat some
    // groups and skip others. A later page requested before any order exists draws one too. The
    // order belongs to the world, so callers of the same world share it.
    if (isFirst || !world.pastGroups.length) world.pastGroups = varied(all)
    return pageOf(world.pastGroups, query).map(groupCard)
  }),
  'GET /tour/api/getExpandHomeGroup': answer<typeof getExpandHomeGroup>(({ query }) => {
    const group = byId(groups, query.id)
    if (!group) throw new Refusal('没有这个专题')
    return wholeGroup(group)
  }),
  'POST /tour/api/homeGroupTag/random': answer<typeof getHomeGroupTag>(() => ({
    list: varied(Object.values(themeLabels)).map(({ id, title, view }) => ({
      id,
      title,
      image: picture(view, id, 'square'),
    })),
  })),
  'GET /tour/api/getRandomHomeGroupByTagId': answer<typeof getRandomHomeGroupByTagId>(({ query }) => {
    // Several groups can carry the same theme label. Shuffling the matches and taking the first
    // picks one at random, and no match leaves group undefined, which is refused.
    const [group] = shuffled(all.filter(({ label }) => themeLabels[label].id === Number(query.tagId)))
    if (!group) throw new Refusal('没有这个主题')
    return wholeGroup(group)
  }),
  'GET /tour/shopindex/search/keyword': answer<typeof getSearchKeyword>(
    ({ query }) => ({ line: lineWords, product: goodsWords })[query.type ?? ''] ?? searchWords,
  ),
}

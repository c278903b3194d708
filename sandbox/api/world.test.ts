// @vitest-environment node
import { existsSync } from 'node:fs'
import { expect, test } from 'vitest'
import { readAddress } from '../pictures/address'
import { drawingFor } from '../pictures/draw'
import type { Call, RouteTable } from '../route'
import { createWorld } from '../world'
import { activities, topicSections } from '../world/activities'
import { agreements } from '../world/agreements'
import { authors } from '../world/authors'
import { beijingDay } from '../world/beijingDay'
import { storiesOf } from '../world/calendar'
import { gallery } from '../world/calendar/gallery'
import { checklists } from '../world/checklists'
import { collections } from '../world/collections'
import { courses } from '../world/courses'
import { experiences } from '../world/experiences'
import { fastPlans } from '../world/fastPlans'
import { groups } from '../world/groups'
import { hotThemes } from '../world/hotThemes'
import { destinations, keywords, themes } from '../world/keywords'
import { landmarks } from '../world/landmarks'
import { moments } from '../world/moments'
import { operators } from '../world/operators'
import { resources } from '../world/resources'
import { categories, goods } from '../world/shop/goods'
import { lineCategories, lines } from '../world/shop/lines'
import { species } from '../world/species'
import { speciesThemeId, themeSpecies } from '../world/speciesThemes'
import { tags } from '../world/tags'
import { themeLabels } from '../world/themeLabels'
import { themeMaps } from '../world/themeMaps'
import { topics } from '../world/topics'
import { ownNumber, userByPhone } from '../world/users'
import { visitorMoments } from '../world/visitorMoments'
import { activityRoutes } from './activities'
import { calendarRoutes } from './calendar'
import { courseRoutes } from './courses'
import { deviceRoutes } from './devices'
import { experienceRoutes } from './experiences'
import { filmRoutes } from './films'
import { homeRoutes } from './home'
import { keywordRoutes } from './keywords'
import { landmarkRoutes } from './landmarks'
import { momentFeedRoutes } from './momentFeed'
import { momentRoutes } from './moments'
import { plannerRoutes } from './planner'
import { postingRoutes } from './posting'
import { profileRoutes } from './profile'
import { searchRoutes } from './search'
import { settingsRoutes } from './settings'
import { shopGoodsRoutes } from './shopGoods'
import { speciesRoutes } from './species'

/**
 * Every table here gives its ids to `ids`. When an answer names an id from a table that is missing
 * here, the first test reports that it leads nowhere.
 */
const tables = {
  activities,
  authors,
  categories,
  checklists,
  collections,
  courses,
  experiences,
  fastPlans,
  goods,
  groups,
  hotThemes,
  landmarks,
  lineCategories,
  lines,
  moments,
  operators,
  species,
  tags,
  themeLabels,
  themeMaps,
  topics,
  visitorMoments,
}
/**
 * The queries below are built with this, so a new entry in a table is asked for without a change
 * here.
 */
const idsOf = (table: Record<string, { id: number }>) => Object.values(table).map(({ id }) => id)
/** All months of the calendar, which begins in June 2023. */
const months: [year: number, month: number][] = []
// The loop moves one Date object on, which is why it can be a const. Starting on the 1st matters:
// from the 31st, a step of one month would skip the shorter months. After December, month 12 rolls
// over to January of the next year.
for (const date = new Date('2023-06-01'); date <= new Date(beijingDay()); date.setUTCMonth(date.getUTCMonth() + 1))
  months.push([date.getUTCFullYear(), date.getUTCMonth() + 1])
/**
 * These ids are read from the answer of the route itself. `call` cannot be used yet, since it is a
 * const that is set further down, so the handler gets an empty call and must not need anything
 * from it.
 */
const phraseCategories = calendarRoutes['GET /tour/api/phrase/getCategory']!({} as Call) as { id: number }[]
/**
 * All ids that an answer may lead to. The list stays beside the set because its length still
 * counts the repeats.
 */
const ids = [
  ...Object.values(tables).flatMap(idsOf),
  ...[...keywords, ...gallery, ...phraseCategories].map(({ id }) => id),
  ...themeSpecies.map(speciesThemeId),
  ...months.flatMap(([year, month]) => storiesOf(year, month)).map(({ id }) => id),
]
const known = new Set(ids)

/** The queries of the routes that need one. */
const queries: Record<string, Record<string, unknown>[]> = {
  'GET /tour/api/getTitle': [{ key: 'index_find_first' }, { key: 'index_find_four' }],
  'GET /tour/remote/landmark/getRandomSeasonHotForHome': Array.from({ length: 12 }, (_, at) => ({ month: at + 1 })),
  'GET /tour/api/getExpandHomeGroup': idsOf(groups).map((id) => ({ id })),
  'GET /tour/api/getRandomHomeGroupByTagId': idsOf(themeLabels).map((tagId) => ({ tagId })),
  'GET /tour/remote/landmark/getLandmarkById': idsOf(landmarks).map((id) => ({ id })),
  'GET /tour/remote/landmark/getLandmarkOne': Object.values(landmarks).map(({ name }) => ({ toponym: name })),
  'GET /tour/remote/landmark/getLandmarks': [{ toponym: '湖' }],
  'GET /tour/remote/landmarkKeywordLevel/getAllLandmarkKeywordLevel': [{ type: '1' }, { type: '2' }],
  'GET /tour/remote/landmarkKeyword/getByLevelId': destinations.map(({ id }) => ({ levelId: id })),
  'GET /tour/remote/landmarkKeyword/getByLevelId/page': themes.map(({ id }) => ({ levelId: id, limit: 100 })),
  'GET /tour/remote/landmarkKeyword/getByThemeSpecies': [{ levelId: '11' }, { levelId: '12' }],
  'GET /tour/remote/landmark/getByKeyword': [{ KeywordIds: keywords.map(({ id }) => id).join() }],
  'GET /tour/remote/landmark/getByMonth': Array.from({ length: 12 }, (_, at) => ({ month: at + 1, limit: 100 })),
  'GET /tour/api/landmarkHotTheme': idsOf(hotThemes).map((hotThemeId) => ({ hotThemeId })),
  'GET /tour/api/fastPlanner/getInfo': idsOf(fastPlans).map((id) => ({ id })),
  'GET /tour/api/fastPlanner/planner/landmark': idsOf(fastPlans).map((id) => ({ id })),
  'GET /tour/remote/landmark/getTripInfo': idsOf(landmarks).map((landmarkId) => ({ landmarkId })),
  'GET /tour/remote/landmark/getTravelInfo': idsOf(landmarks).map((landmarkId) => ({ landmarkId })),
  'GET /tour/api/landmarkContentRelation': idsOf(landmarks).map((landmarkId) => ({ landmarkId })),
  'GET /tour/api/landmarkMomentSearch': Object.values(landmarks).map(({ name }) => ({ keyword: name, limit: 20 })),
  'GET /tour/remote/landmark/foot/add': [{ landmarkId: 1 }],
  'GET /tour/remote/landmark/collect/add': [{ landmarkId: 1 }],
  'GET /tour/remote/landmark/collect/del': [{ landmarkId: 1 }],
  'GET /tour/api/landmarkThemeMap': idsOf(themeMaps).map((themeMapId) => ({ themeMapId })),
  'GET /experience/app/experience/getExperienceByLandmarkId': idsOf(landmarks).map((id) => ({ id })),
  'GET /tour/api/activitys/getactivityProducts': idsOf(activities).map((activityId) => ({ activityId })),
  'GET /tour/merchant/contentActivityRelation/getActivityRelatedData': idsOf(activities).map((activityId) => ({
    activityId,
    limit: 100,
  })),
  'GET /tour/api/course/course/:id/:collectId': idsOf(courses).map((id) => ({ id })),
  'GET /tour/api/course/course/poster/:id': idsOf(courses).map((id) => ({ id })),
  'GET /tour/api/course/collect/info': idsOf(collections).map((id) => ({ id })),
  'GET /tour/api/course/course/list/v5': idsOf(collections).map((collectIds) => ({ collectIds })),
  'GET /experience/app/experience/getExperienceByContentId': idsOf(courses).map((id) => ({ id })),
  'GET /experience/app/experience/getInfo': idsOf(experiences).map((id) => ({ id })),
  'GET /experience/app/experience/getExperienceListByLandmarkId': idsOf(landmarks).map((id) => ({ id })),
  'GET /experience/app/experience/getExperienceListByContentId': idsOf(courses).map((id) => ({ id })),
  'GET /experience/app/experience/getExperienceListByOperatorId': idsOf(operators).map((id) => ({ id })),
  'GET /experience/operator/getInfo': idsOf(operators).map((id) => ({ id })),
  'GET /tour/shop/activity/newList': Object.keys(topicSections).map((programa) => ({ programa })),
  'GET /tour/api/search/unified/v3': [{ keyword: '鸟' }],
  'GET /sys/api/dictDetail': [{ dictName: 'species_rarity' }, { dictName: 'theme_birds' }],
  'GET /tour/api/speciesChecklist/checklist/info': idsOf(checklists).map((id) => ({ id })),
  'GET /tour/api/species/getSpeciesCard': idsOf(species).map((id) => ({ id })),
  'GET /tour/api/species/getSpeciesById': idsOf(species).map((id) => ({ id })),
  'GET /tour/api/species/collect/add': [{ speciesId: species.mallard.id }],
  'GET /tour/api/species/collect/del': [{ speciesId: species.mallard.id }],
  'GET /tour/api/article/calendar': months.map(([year, month]) => ({ year, month })),
  'GET /cms/remote/article/next': [{ currentId: gallery[0]!.id, limit: 100 }],
  'GET /cms/remote/article/prev': [{ currentId: gallery.at(-1)!.id, limit: 100 }],
  'GET /tour/api/products/detail/:id': idsOf(goods).map((id) => ({ id })),
  'GET /tour/api/product/poster/:id': idsOf(goods).map((id) => ({ id })),
  'GET /tour/api/line/detail/:id': idsOf(lines).map((id) => ({ id })),
  'GET /tour/api/line/poster/:id': idsOf(lines).map((id) => ({ id })),
  'GET /tour/api/indexFind/momentTab': ['all', 'animal', 'travel', 'creativity', 'cure'].map((tab) => ({
    tab,
    limit: 200,
  })),
  'GET /tour/api/community/detail': [...idsOf(moments), ...idsOf(visitorMoments)].map((id) => ({ id })),
  'GET /tour/api/activitys/getMoment': idsOf(topics).map((topicId) => ({ topicId, limit: 1000 })),
  'GET /tour/api/topic/:id': idsOf(topics).map((id) => ({ id })),
  'GET /tour/admin/pact/getPact': Object.keys(agreements).map((key) => ({ key })),
}

/**
 * Adding and deleting use the same course, so the two routes work on one entry.
 */
const course = { courseId: courses.mallardPairs.id }
const film = { momentId: idsOf(moments)[0] }
/**
 * The test about blocked users reads the live feed with this too, so the author whom it blocks has
 * to be among the first 40 entries.
 */
const wholeFeed = { page: 1, limit: 40 }
/**
 * The addresses here do not begin with /content/, so `faultsOf` would not look for a picture if an
 * answer repeated them.
 */
const post = { title: '早', description: '<p>早</p>', url: 'a', coverUrl: 'a', topicId: null, tagIds: '' }
const trip = { levelId: '1', months: ['5月'], themes: ['12'], limit: 100 }
/** The bodies of the routes that need one. */
const bodies: Record<string, object> = {
  'POST /tour/remote/landmark/planner/search': trip,
  'POST /tour/remote/landmark/planner/search/v2': trip,
  'POST /tour/api/course/course/hot/v4': { page: 1, limit: 100 },
  'POST /tour/api/course/course/hot/v3': { page: 1, limit: 100 },
  'POST /tour/api/course/like/add': course,
  'POST /tour/api/course/like/del': course,
  'POST /tour/api/course/collect/add': course,
  'POST /tour/api/course/collect/del': course,
  'POST /tour/api/community/getBrushMoment/V2': wholeFeed,
  'POST /community/remote/moment/brush/live': wholeFeed,
  'POST /community/remote/moment/brush/topicUgc': wholeFeed,
  'POST /community/remote/moment/brush/landmark/loop': wholeFeed,
  'POST /tour/api/community/like/add': film,
  'POST /tour/api/community/like/del': film,
  'POST /tour/api/community/collect/add': film,
  'POST /tour/api/community/collect/del': film,
  'POST /tour/api/follow/user': { targetId: authors.linWan!.id },
  'POST /community/remote/moment/getTagMoment': { tag: '天鹅', limit: 100 },
  'POST /tour/api/topic': { page: 1, limit: 100 },
  'POST /community/remote/tag': { page: 1, limit: 500 },
  'POST /tour/api/community/image': post,
  'POST /tour/api/community/video': post,
  'POST /tour/api/line/collect/add': { id: lines.cityBirds.id },
  'POST /tour/api/line/collect/del': { id: lines.cityBirds.id },
  'POST /tour/api/speciesChecklist/checklist/species': { checklistsId: checklists.wildChina.id, page: 1, limit: 100 },
}

/**
 * All tests share this world and this user, so what one test changes is still there for the next.
 * The first test calls every route of `told`, including those that write.
 */
const world = createWorld()
const user = userByPhone(world, ownNumber)
/**
 * The first test walks through exactly these tables. Device and profile routes are added only in
 * `call`, where the other tests can reach them. A route that is added to a table here is tested at
 * once, and needs an entry in `queries` or `bodies` if its handler cannot do with empty ones.
 */
const told: RouteTable = {
  ...activityRoutes,
  ...calendarRoutes,
  ...courseRoutes,
  ...experienceRoutes,
  ...filmRoutes,
  ...homeRoutes,
  ...keywordRoutes,
  ...landmarkRoutes,
  ...momentFeedRoutes,
  ...momentRoutes,
  ...plannerRoutes,
  ...postingRoutes,
  ...searchRoutes,
  ...settingsRoutes,
  ...shopGoodsRoutes,
  ...speciesRoutes,
}
/** Calls a route. The values in its path are taken from the query as well. */
const call = (route: string, query: object = {}, body: object = {}) =>
  ({ ...told, ...deviceRoutes, ...profileRoutes })[route as keyof RouteTable]!({
    query,
    params: query,
    headers: {},
    body,
    user,
    world,
  } as unknown as Call)

/**
 * Filled by `faultsOf` as a side effect and read at the end of the first test. As a set, it has
 * each icon drawn once, however many answers show it.
 */
const icons = new Set<string>()

/**
 * Walks through an answer to any depth and returns a text for each fault, so that one run shows
 * them all instead of stopping at the first. The path begins with the route and its query and
 * grows by one name per level, as in `… {"id":3}.owner.id`.
 */
function faultsOf(value: unknown, path: string): string[] {
  // This has to come before the check for falsy values below, which would let an empty text pass.
  // Null, 0 and false are no empty texts.
  if (value === '') return [`${path} is empty`]
  // One text may hold several addresses with commas between them, and each is checked by itself:
  // '/content/a.jpg,/content/b.jpg' can give two faults.
  if (typeof value === 'string' && value.startsWith('/content/'))
    return value.split(',').flatMap((address) => {
      // `readAddress` accepts any icon name of small letters and hyphens, so reading the address
      // does not show that there is such an icon. That is left to the drawing at the end of the
      // test.
      if (address.startsWith('/content/icon/')) icons.add(address)
      // A picture is there when its address can be read as a recipe or when a file has it:
      // '/content/media/a.mp4' is looked up as 'sandbox/media/a.mp4'. That path is relative, so
      // the tests have to run from the folder that holds `sandbox`.
      const isThere = readAddress(address) || existsSync(address.replace('/content', 'sandbox'))
      return isThere ? [] : [`${path} is not there: ${address}`]
    })
  // An id is the value of a field with exactly one of these three names, or the number at the end
  // of a link. `….courseId` is checked and `….uid` is not, because the name must follow a dot. A
  // link that ends in '?id=12' gives '12'.
  const id = /(?:^|\.)(?:id|courseId|targetId)$/.test(path) ? value : /\?id=(\d+)$/.exec(String(value))?.[1]
  // `Number` makes '12' and 12 the same id, and turns null into 0, which must then be known as
  // well. Answers of the push routes skip this check, but not the others.
  if (id !== undefined && !path.startsWith('POST /tour/api/user/push') && !known.has(Number(id)))
    return [`${path} leads nowhere: ${String(id)}`]
  // Ends the walk at plain values. Null has the type 'object', so without the first condition
  // `Object.entries` would throw on it.
  if (!value || typeof value !== 'object') return []
  // Arrays are walked in the same way, with the place as the name: the first entry of a list adds
  // '.0' to the path. Empty lists and objects have no faults.
  return Object.entries(value).flatMap(([name, part]) => faultsOf(part, `${path}.${name}`))
}

test('answers hold no empty texts, no missing pictures and no unknown ids', async () => {
  // A route without queries of its own is called once with an empty one, and a missing body falls
  // back to the default of `call`. An empty list of queries would mean that the route is not
  // called at all.
  const faults = Object.keys(told).flatMap((route) =>
    (queries[route] ?? [{}]).flatMap((query) =>
      faultsOf(call(route, query, bodies[route]), `${route} ${JSON.stringify(query)}`),
    ),
  )
  faults.push(...faultsOf(resources, 'static'))
  // Comparing with an empty list, rather than counting, prints the text of each fault when the
  // test fails.
  expect(faults).toEqual([])
  // `faultsOf` only asks whether an id is known, not what it belongs to, so no two things may
  // share one. The ids 4, 5 and 5 would leave a set of 2 against a list of 3.
  expect(known.size).toBe(ids.length)
  // This must wait until the answers have been walked, since `icons` is empty before. One drawing
  // that fails makes the test fail.
  await Promise.all([...icons].map((address) => drawingFor(readAddress(address)!)))
})

test('an article shows the animal that it is about', () => {
  // The fourth part of a view is its animal. Articles about no species, and pictures without an
  // animal, are left out of the comparison.
  const others = Object.values(courses).filter(
    ({ about, view }) => about && view[3] && view[3] !== species[about].subject,
  )
  expect(others.map(({ title }) => title)).toEqual([])
})

test('lists of moments and films leave out whom the user has blocked, until the user unblocks them', () => {
  const author = authors.linWan!.id
  // A function, so that each use asks the routes again. Some entries carry the uid themselves and
  // others in their owner, and whichever is there is taken.
  const lists = () =>
    [
      call('GET /tour/api/indexFind/momentTab', { limit: 1000 }),
      call('GET /tour/api/activitys/getMoment', { topicId: topics.slowWalk.id, limit: 1000 }),
      call('GET /tour/api/landmarkMomentSearch', { keyword: landmarks.poyang.name, limit: 1000 }),
      call('POST /community/remote/moment/getTagMoment', {}, { tag: '天鹅', limit: 1000 }),
      call('POST /community/remote/moment/brush/live', {}, wholeFeed),
    ].map((list) => (list as { uid?: number; owner?: { uid: number } }[]).map(({ uid, owner }) => uid ?? owner?.uid))
  const before = lists()
  // The author has to be in all five lists at first, or their absence after blocking would prove
  // nothing.
  expect(before.map((people) => people.includes(author))).toEqual([true, true, true, true, true])
  call('POST /tour/api/dislike/add', {}, { feedbackType: 'author', authorId: author })
  expect(lists().map((people) => people.includes(author))).toEqual([false, false, false, false, false])
  call('GET /tour/api/dislike/remove/:id', { id: author })
  // Compares the whole lists, order and repeats included, so these routes must answer in the same
  // order each time. Unblocking also keeps the shared world from hiding this author in later
  // tests.
  expect(lists()).toEqual(before)
})

test('past groups come in another order each time, without repeats', () => {
  // Reads 20 pages of 5, which is room for 100 groups. Empty pages past the end vanish in `flat`;
  // with more than 100 groups, the comparison below would fail.
  const read = () =>
    Array.from({ length: 20 }, (_, at) => call('GET /tour/api/getPastHomeGroupRandom', { page: at + 1, limit: 5 }))
      .flat()
      .map((group) => (group as { id: number }).id)
  const [first, second] = [read(), read()]
  // Only the left side is sorted, so the table has to list its groups by rising id. `sort`
  // compares numbers as text here, which puts 10 before 9, so the ids also need equally many
  // digits. A repeated or missing group makes the lists differ. The copy leaves `first` in the
  // order that the last check needs.
  expect([...first].sort()).toEqual(idsOf(groups))
  expect([...second].sort()).toEqual(idsOf(groups))
  expect(second).not.toEqual(first)
})

test('the best group follows the interests of the device', () => {
  // The calls build on each other: the id from this answer is what the next two send.
  const { id } = call('POST /tour/remote/device/addOrUpdate', {}, { pushClientId: 'p' }) as { id: number }
  call('GET /tour/init/setInterestWeight', { deviceId: id, interests: '10' })
  const best = call('GET /tour/api/getBestMatchingHomeGroup', { deviceId: id }) as { id: number }
  // The answer is traced back to its entry by id, to compare the label. If no group has that id,
  // the label is undefined and the test fails.
  expect(Object.values(groups).find((group) => group.id === best.id)?.label).toBe('ice')
})

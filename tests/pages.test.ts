/*
 * Opens the app's pages under eight kinds of backend answers, from the usual ones to failures and
 * spoiled data, and expects no complaints. For each kind there is one sandbox and one signed-in
 * phone, built once for the file and shared by its tests. For each path, all phones visit the page
 * at the same time. The tables below supply the query a page needs, the page that has to come
 * before it, and the extra check that fits the kind of answer.
 */
import type { Page } from 'playwright-core'
import { inject } from 'vitest'
import type { QueryInput } from '../src/platform/address'
import { startSandbox } from '../sandbox/server'
import type { AnswerRule } from '../sandbox/steering/answers'
import { builtApp } from '../sandbox/window/appFiles'
import { barriers } from './support/accessibility'
import { lacks } from './support/contents'
import { overflows } from './support/overflows'
import { expect, HOME, newPhone, test as base, TestSandbox } from './support/app'
import { BEDTIME_SOUNDS, BIRD_ARTICLES, FIELD_DAYS, SWAN_MOMENT, USER, WATERBIRDS, WHALE_TRIP } from './support/records'
import { Visitor } from './support/visitor'

/**
 * These two names are constants because they tie an entry in the answers to its check further
 * down; a mismatch would silently drop the check.
 */
const USUAL = 'usual'
const LONG_WORDS = 'long words'

/** The kinds of answers that the backend gives in turn. */
const answers: Record<string, Partial<AnswerRule>> = {
  [USUAL]: {},
  'every list empty': { spoil: 'empty' },
  'HTTP 500': { status: 500 },
  'cut off': { spoil: 'cut' },
  'every value null': { spoil: 'null' },
  'lists for records': { spoil: 'swapped' },
  'numbers for texts': { spoil: 'retyped' },
  [LONG_WORDS]: { spoil: 'long' },
}
/**
 * Every kind of answer is steered for each of these path prefixes. A request under another prefix
 * would keep its usual answer whatever the kind.
 */
const backend = ['/tour', '/auth', '/sys', '/community', '/experience', '/cms', '/weixin']

const trip = {
  priorities: ['month', 'region', 'theme'],
  filters: { continent: '1', country: 10_100, months: ['5月'], themes: ['12'], continentAndCountry: '亚洲 · 中国' },
}

/** The queries of pages that need more than a usual id. */
const queries: Record<string, QueryInput> = {
  'pages/active/active': { id: 9001 },
  'pages/adudioPage/adudioDetail': { data: { id: WATERBIRDS, title: '水鸟', collectIds: String(BIRD_ARTICLES) } },
  'pages/adudioPage/index': { id: BEDTIME_SOUNDS },
  'pages/blogger/blogger': { id: 20_006 },
  'pages/blogger/fensi': { userId: 20_006 },
  'pages/experience/lineDetail/lineDetail': { id: 75_001 },
  'pages/experience/lineSearchResult/lineSearchResult': { key: '观鸟', type: 'line' },
  'pages/experience/sortDetail/sortDetail': { id: 60_103, title: '海岛海洋' },
  'pages/experienceNew/experienceProductDetail': { id: WHALE_TRIP },
  'pages/explore/explorePoster': { param: { toponym: '湖', coverImg: '/content/scene/dawn-hills-water-1.jpg' } },
  'pages/explore/filterResults': { type: 4, KeywordIds: 6501 },
  'pages/explore/list': { id: 2001 },
  'pages/explore/plan/newResult': { id: 6601, isFastTravel: true },
  'pages/explore/plan/planner': { ctx: trip },
  'pages/explore/plan/result': { ctx: trip },
  'pages/explore/secondExplore': { id: 6001 },
  'pages/lineAndCommodity/specialDetail': { id: 9601, typeArr: ['图文'] },
  'pages/map/index': { latitude: 21.05, longitude: 109.11, name: '涠洲岛', detailedAddress: '广西北海市' },
  'pages/newHome/lunbo-web-view': { src: 'http://localhost/' },
  'pages/newHome/pastIssuesSpecialSubject': { id: 8001, title: '候鸟迁徙', type: 'tag' },
  'pages/newKnowledge/article/article': { id: SWAN_MOMENT },
  'pages/newKnowledge/article/articleCollect': { id: BIRD_ARTICLES },
  'pages/newKnowledge/article/articlePoster': { collectName: '湿地的一年' },
  'pages/newKnowledge/article/courseArticle': { id: WATERBIRDS, collectIds: BIRD_ARTICLES },
  'pages/newKnowledge/courseDetail/newCourseDetail': { id: FIELD_DAYS },
  'pages/newKnowledge/lableResult/index': { name: '天鹅' },
  'pages/newKnowledge/pictureDetail/pictureDetail': { id: WATERBIRDS },
  'pages/newKnowledge/publish/publish': { curType: 'img', key: [{ src: '_tmp/gone.jpg', name: 'a.jpg' }] },
  'pages/newKnowledge/sliderVideo/sliderVideo': { id: 7001 },
  'pages/newKnowledge/sortDetail/sortDetail': { key: '鸟', type: 'home' },
  'pages/newKnowledge/videoSearch/videoSearch': { searchVal: '观鸟', type: 'home' },
  'pages/operator/operatorDetail': { id: 5502 },
  'pages/order/GoodsReturn/index': { id: 100010011 },
  'pages/order/LineOrderSubmission/index': { id: 3 },
  'pages/order/Logistics/index': { id: 100010011 },
  'pages/order/OrderDetails/index': { id: 100010011 },
  'pages/orderAdmin/AdminOrder/index': { oid: 100010011 },
  'pages/orderAdmin/GoodsDeliver/index': { oid: 100010009 },
  'pages/orderAdmin/Statistics/index': { type: 'price', time: 'month' },
  'pages/perimeter/sortDetail/sortDetail': { id: 60_001, title: '图书手帐' },
  'pages/public/label-page': { index: 2, name: 'tag' },
  'pages/searchResult/searchResult': { key: '鸟', type: 'line' },
  'pages/shop/GoodSearch/index': { type: 'goods' },
  'pages/shop/news/NewsDetail/index': { id: 78_001 },
  'pages/specialDetail/specialDetail': { id: 9609, title: '楼下就有十种鸟' },
  'pages/species/speciesDetail': { id: 3001 },
  'pages/user/feedback/report': { sourceType: 'course', sourceId: WATERBIRDS },
  'pages/user/goodExchange/goodsDetail': { id: 70_001 },
  'pages/user/goodExchange/integralGoodsDetail': { id: 70_029 },
  'pages/user/setPassword/forgetPwTwo': { phone: USER },
  'pages/user/setPassword/setPassword': { phone: USER },
  'pages/user/User/agreement': { type: '用户协议' },
  'pages/user/UserBill/index': { types: 1 },
}

/** Some pages show content that another page hands over. That other page opens first. */
const openers: Record<string, (appUrl: string) => [path: string, query: QueryInput]> = {
  'pages/naturalCalendar/postcard': (appUrl) => {
    // The picture's address is built from the visiting app's own address, since each kind of
    // answer runs on a different sandbox.
    const src = `${appUrl}content/scene/dawn-hills-water-swan-1.jpg`
    const setPostcardObj = { toName: '妈妈', name: '小满', content: '湖边的天鹅回来了。', des: '天鹅湖的早晨', src }
    return ['pages/stage', { name: 'emptyPage', props: { commit: { setPostcardObj } } }]
  },
  'pages/newKnowledge/article/articlePoster': () => [
    'pages/newKnowledge/article/courseArticle',
    { id: 1007, collectIds: BIRD_ARTICLES },
  ],
}

/** This page has nothing to show, and says so. */
const EMPTY = 'pages/my/my'

/** These pages close at once unless the page before has handed a sign-in or a code over. Tests of their own open them. */
const CONTINUE_OTHERS = ['pages/user/newLogin/bingPhone', 'pages/user/accountAndSecurity/changeBind']

/** The home tab comes first, since the app starts there with all its complaints. */
const paths = Object.keys(import.meta.glob('../src/pages/**/[a-z]*.vue'))
  .map((file) => file.replace(/^.*\/src\/|\.vue$/g, ''))
  .filter((path) => !CONTINUE_OTHERS.includes(path))
  .sort((one, other) => Number(other === HOME) - Number(one === HOME))

/** Collects and likes some content and blocks an author, since the pages that list these would be empty otherwise. */
async function markSome(sandbox: TestSandbox): Promise<void> {
  // Marks the species 3001 to 3003 and the courses 1001 to 1003.
  for (const place of [1, 2, 3]) {
    await sandbox.askElsewhere(USER, `/tour/api/species/collect/add?speciesId=${3000 + place}`)
    await sandbox.askElsewhere(USER, '/tour/api/course/like/add', { courseId: 1000 + place })
  }
  await sandbox.askElsewhere(USER, '/tour/api/dislike/add', { feedbackType: 'author', authorId: 20_008 })
}

/** One app for each kind of answer. All apps go through the pages side by side. */
const test = base
  .extend('sandboxes', { scope: 'file' }, async ({}, { onCleanup }) => {
    // One build serves all the sandboxes, while each sandbox keeps its own steering rules and its
    // own user data.
    const app = builtApp(inject('built'))
    // The servers start in the order of the keys in answers. The visitors pair them up by index,
    // so both have to go through the same object.
    const running = await Promise.all(Object.keys(answers).map(() => startSandbox(0, () => app)))
    onCleanup(async () => void (await Promise.all(running.map(({ stop }) => stop()))))
    return running.map(({ url }) => new TestSandbox(url))
  })
  .extend('visitors', { scope: 'file' }, async ({ browser, sandboxes }) => {
    const arrivals = Object.entries(answers).map(async ([name, answer], index) => {
      const sandbox = sandboxes[index]!
      // Marking comes before the steering, so that these requests still meet the usual answers.
      // After it, they could fail or come back spoiled.
      await markSome(sandbox)
      // For the usual kind the answer is an empty object, so the rule consists of the path alone.
      for (const path of backend) await sandbox.steer('answers', { path, ...answer })
      // Nobody would answer the phone's question for the permission.
      await sandbox.steer('device', { permissions: { ACCESS_FINE_LOCATION: 'denied' } })
      const phone = await newPhone(browser, sandbox)
      await sandbox.signIn(phone, USER)
      // The fixed pair keeps the kind's name with its phone, so that the test can choose the check
      // and label the complaints.
      return [name, new Visitor(phone, sandbox.url)] as const
    })
    return Promise.all(arrivals)
  })

/**
 * The one page that has nothing to show skips the search for missing content, but is still checked
 * for accessibility barriers.
 */
async function faults(page: Page, path: string): Promise<string[]> {
  return [...(path === EMPTY ? [] : await lacks(page, path)), ...(await barriers(page))]
}

/**
 * Kinds without an entry get undefined as their check, so their visits report only what the
 * visitor itself complains about.
 */
const checks: Record<string, typeof faults> = { [USUAL]: faults, [LONG_WORDS]: overflows }

// Paths come from file names: "../src/pages/my/my.vue" becomes "pages/my/my". The pattern takes
// only names that begin with a small letter, so a new page with a capital first letter would not
// be visited.
test.for(paths)('%s works whatever the backend answers', async (path, { visitors }) => {
  const visits = visitors.map(async ([answer, visitor]) => {
    const opener = openers[path]?.(visitor.url)
    // The opener has to be shown first, because the page visited next takes over what it hands on.
    if (opener) await visitor.show(...opener)
    // A page without an entry in the queries gets the id 1. A new page that needs another id or
    // more fields has to be added there.
    const complaints = await visitor.visit(path, queries[path] ?? { id: 1 }, checks[answer])
    return complaints.map((text) => `${answer}: ${text}`)
  })
  // All visits finish before the comparison, so one failure lists the complaints of every kind,
  // each beginning with its name, such as "HTTP 500: ".
  expect((await Promise.all(visits)).flat()).toEqual([])
})

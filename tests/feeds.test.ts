/*
 * Checks the feeds of courses, subjects and moments: which cards they draw, what a card opens, and
 * how they follow likes, deletions and new lists. Many tests show one component on a stage page
 * with props of their own, and some change those props later through a form there. Results are
 * read from the titles on the screen, the address, the requests that the sandbox received or the
 * events that the stage was told. Cards may come in late, after the sizes of their pictures, so
 * titles are mostly polled and not read once.
 */
import type { Page } from 'playwright-core'
import { courses } from '../sandbox/world/courses'
import { expect, holdBack, test, type TestSandbox } from './support/app'
import { bodies, button, expectPage } from './support/forms'
import { FIELD_DAYS, USER } from './support/records'
import { show, told } from './support/stage'
import { swipe } from './support/touch'

/**
 * Seed 1 with the form '-tall' gives content/scene/dawn-hills-water-1-tall.jpg, and without a form
 * the plain picture of the same seed.
 */
const cover = (sandbox: TestSandbox, seed: number, form = '') =>
  `${sandbox.url}content/scene/dawn-hills-water-${seed}${form}.jpg`
/**
 * The stage takes props as JSON text, so a test can hand over a new list or a commit without
 * opening the page anew.
 */
const update = async (page: Page, props: object) => {
  await page.getByLabel('属性').fill(JSON.stringify(props))
  await button(page, '更新').click()
}
/** The titles in alphabetical order. A card comes in when its size is known, so its column may change. */
const shown = async (page: Page) => (await page.locator('article .title').allTextContents()).sort()

test('the covers of courses fill two columns, and each opens its page', async ({ page, sandbox }) => {
  // The first title holds markup that must not show, the second entry is marked as new, and the
  // third has no picture and gets no card, so two titles are expected from three entries.
  const list = [
    { id: 1, t: 'course', type: 'article', course_collect_name: '认<b>鸟</b>', collect_ids: '7,8', newFlag: 0 },
    { id: 2, t: 'collect', type: 'video', title: '苔原', newFlag: true, courseId: 21 },
    { id: 3, type: 'IMAGE', title: '没有图片' },
  ].map((item) => ({ ...item, author: '林间笔记', uid: 5, pic169: item.id === 3 ? '' : cover(sandbox, item.id) }))
  await show(sandbox, page, 'coursePicWaterfall', { list })
  await expect.poll(() => shown(page)).toEqual(['苔原', '认鸟'])

  // The second click of the pair must neither open the page again nor report a second visit, hence
  // the one request expected below.
  await page.getByText('苔原').dblclick()
  await expectPage(page, 'newKnowledge/courseDetail/newCourseDetail?id=2&courseId=21&newFlag=true&hot=true')
  await page.goBack()
  expect(await sandbox.sent('/tour/api/course/setDeviceFoot')).toHaveLength(1)
  await expect.poll(() => page.getByText('新', { exact: true }).count()).toBe(0)

  // Of the collect_ids '7,8' the first goes into the address, as collectIds=7.
  await page.getByText('认鸟').click()
  await expectPage(page, 'newKnowledge/article/courseArticle?id=1&collectIds=7&hot=true&searchKeyWords=')
})

test('covers whose sizes were lost with the connection come in with it', async ({ page, sandbox }) => {
  const path = '/sys/tencentContent/getImageInfo'
  await sandbox.steer('answers', { path, status: 500 })
  // The answer is held until the page has surely asked for it. The rule for failures is lifted
  // after the held request was let go, so the first try fails and the change of network has
  // something to repair.
  const sizes = await holdBack(page, path)
  const list = [{ id: 1, type: 'article', title: '苔原', pic169: cover(sandbox, 1) }]
  await show(sandbox, page, 'coursePicWaterfall', { list })
  await sizes.asked()
  await sizes.letCome()
  await sandbox.steer('answers', { path })
  await sandbox.steer('device', { networkType: '4g' })
  await expect.poll(() => shown(page)).toEqual(['苔原'])
})

test('a new hot course opens by itself, and later its whole collection opens', async ({ page, sandbox }) => {
  // The category with videoStatus 1 comes back in the last address below as typeArr=["视频"]. That
  // address goes through encodeURI, which escapes the Chinese text, quotes and brackets but leaves
  // the signs that divide the query.
  const list = [
    { id: 7, courseId: 71, type: 'video', course_collect_name: '苔原', newFlag: true },
    { id: 8, courseId: 81, type: 'article', title: '认<b>鸟</b>', cateName: '昆虫', category: { videoStatus: 1 } },
  ].map((item) => ({ ...item, course_collect_pic: cover(sandbox, item.id), pic34: cover(sandbox, item.id, '-tall') }))
  await show(sandbox, page, 'homeCourseWaterfall', { list })
  // The order of the rows matters. The first tap on 苔原 uses up its new flag and opens course 71,
  // and the second finds no flag and opens the collection by id=7 alone. With double clicks, one
  // step back must still be enough to return to the feed.
  for (const [text, opens] of [
    ['苔原', 'courseDetail/newCourseDetail?id=7&courseId=71&newFlag=true&hot=true'],
    ['苔原', 'courseDetail/newCourseDetail?id=7'],
    ['认鸟', 'article/articleCollect?id=8'],
    ['昆虫', encodeURI('sortDetail/sortDetail?title=昆虫&key=昆虫&typeArr=["视频"]&searchType=newKnowledge')],
  ] as const) {
    await page.getByRole('article').getByText(text).dblclick()
    await expectPage(page, `newKnowledge/${opens}`)
    await page.goBack()
  }
})

test('a special subject opens its new collection first; a subject of an unknown kind opens nothing', async ({
  page,
  sandbox,
}) => {
  // The addresses and reports below take their ids from collcetId, so subject 1 opens id=9. The
  // third subject is not new and opens by its own id.
  const list = [
    { id: 1, activityName: '象群', newFlag: true, newType: 'audio', collcetId: 9 },
    { id: 2, activityName: '鲸歌', newFlag: true, newType: 'smell', collcetId: 10 },
    { id: 3, activityName: '湿地', articleStatus: 1, audioStatus: 1 },
  ]
  await show(sandbox, page, 'specialTopic', { specialData: { title: '', list }, title: '专题' })
  // No page opens for the kind 'smell', so 象群 can be tapped right after it. The visit is reported
  // all the same, as the collectId 10 below shows.
  await page.getByText('鲸歌').click()
  await page.getByText('象群').dblclick()
  await expectPage(page, 'adudioPage/index?id=9&type=audio&newFlag=true')
  await page.goBack()
  // Two of the three subjects began with the badge, and one badge is left after both were tapped.
  await expect.poll(() => page.getByText('新', { exact: true }).count()).toBe(1)
  const feet = await sandbox.sent('/tour/api/course/setDeviceFoot', 2)
  // The reports may arrive in either order, so they are sorted. As text, '10' comes before '9'.
  expect(feet.map(({ query }) => query.collectId).sort()).toEqual(['10', '9'])
  // The articleStatus and audioStatus of this subject become 图文 and 音频 in the address.
  await button(page, '湿地').click()
  await expectPage(page, `lineAndCommodity/specialDetail?id=3&typeArr=${encodeURIComponent('["图文","音频"]')}`)
})

test('a like in a topic marks the moment, not the course with the same id', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  // Both entries get id 9, so a feed that tells them apart by id alone would mark both when one is
  // liked.
  const common = { id: 9, title: '', likeCount: 3, userLike: false }
  const course = { ...common, type: 'course-article', collectIds: '3' }
  await show(sandbox, page, 'activeMoment', { targetList: [course, { ...common, type: 'IMAGE', url: '' }] })
  const likes = page.getByRole('button', { name: '点赞' })
  await likes.last().click()
  // All buttons are read in one call, so the two states belong to the same moment.
  const pressed = () => likes.evaluateAll((all) => all.map((one) => one.getAttribute('aria-pressed')))
  await expect.poll(pressed).toEqual(['false', 'true'])
  await expect.poll(() => bodies(sandbox, '/tour/api/community/like/add')).toEqual([{ momentId: 9 }])
})

test('contents of different kinds may have the same number', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const group = (...entries: [type: string, id: number][]) => ({
    newActiveData: entries.map(([type, id]) => ({ type, id, cateName: `${type} ${id}`, pic: cover(sandbox, id) })),
  })
  // Landmark 9 and themeMap 9 share a number within one list, and both must be drawn.
  const firstGroup = group(['landmark', 9], ['topic', 3], ['themeMap', 9])
  await show(sandbox, page, 'homeActive', { ...firstGroup, width: 390, moduleType: 'home' })
  await page.getByText('themeMap 9').waitFor()
  // Landmark 9 stays but moves from the first place to the second, between two topics that are
  // new. A mix-up of old and new entries would show in the order of the titles.
  await update(page, group(['topic', 1], ['landmark', 9], ['topic', 2]))
  // The route ending in stage limits the search to the stage page, should other pages have cards
  // too.
  const entries = page.locator('[data-route$=stage] .card strong')
  await expect.poll(() => entries.allTextContents()).toEqual(['topic 1', 'landmark 9', 'topic 2'])

  const film = { type: 'video', course_collect_pic: cover(sandbox, 1) }
  const { id, title } = courses.birdIslandFilm
  // The same number is the id of the first entry and the courseId of the second. The report must
  // name the courseId, and afterwards the second card must go while the first stays, although its
  // id equals the reported number.
  const hotCourses = [
    { ...film, t: 'course', id, courseId: 9, title: '象群过河' },
    { ...film, t: 'course', id: FIELD_DAYS, courseId: id, title, newFlag: true },
  ]
  await show(sandbox, page, 'homeCourseWaterfall', { list: hotCourses })
  await page.getByText(title).click()
  await button(page, '更多').click()
  await button(page, '举报').click()
  await expectPage(page, `user/feedback/report?sourceType=course&sourceId=${id}&curType=courseVideo`)
  await page.goBack()
  await expect.poll(() => shown(page)).toEqual(['象群过河'])

  // A collection and a single course share id 9, and t is what tells them apart. Both must show in
  // the blogger's list.
  const data = [
    { ...film, id: 9, t: 'collect', title: '合集' },
    { ...film, id: 9, t: 'course', title: '单集' },
  ]
  await sandbox.steer('answers', { path: '/tour/api/course/collectUnionCourseV2', body: { status: 200, data } })
  await sandbox.open(page, '/pages/blogger/blogger?id=20008')
  await page.getByRole('tab', { name: '专题' }).click()
  for (const text of ['合集', '单集']) await page.getByText(text, { exact: true }).waitFor()
})

test('a second try loads all topics after a failed start', async ({ page, sandbox }) => {
  const paths = ['/tour/shop/activity/newList', '/tour/api/course/course/hot/v4']
  // Both requests of the start fail, so the retry has to ask for both again. The subject's title
  // and the hot courses below each prove one of them.
  for (const path of paths) await sandbox.steer('answers', { path, status: 500 })
  await sandbox.open(page, '/pages/newKnowledge/newKnowledge')
  const retry = button(page, '重新加载')
  await retry.waitFor()
  for (const path of paths) await sandbox.steer('answers', { path, status: 200 })
  await retry.click()
  await page.getByText('天鹅落脚的湖').waitFor()
  // It is enough that the hot courses are in the document, since they may lie outside the screen.
  await page.locator('.hot-courses').waitFor({ state: 'attached' })
})

test('a feed of moments follows likes and deletions on other pages', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  // Moment 1 belongs to uid 10001 and has a tall cover, while the others belong to uid 5. Its
  // delete button is the one used at the end of the test.
  const moment = (id: number, title: string) => ({
    id,
    type: 'IMAGE',
    title,
    coverUrl: cover(sandbox, id, id === 1 ? '-tall' : ''),
    owner: { uid: id === 1 ? 10001 : 5, nickname: `旅人${id}` },
  })
  const list = [moment(1, '天鹅'), moment(2, '湖'), moment(3, '雪')]
  await show(sandbox, page, 'picWaterfall', { list, relationType: 'like', type: 'mySelfMoment' })
  await expect.poll(() => shown(page)).toHaveLength(3)

  // The id comes as the text '2' while the card has the number 2, and the two must still match.
  // The feed holds liked moments, so a like that is taken back removes the card.
  await update(page, { commit: { setLikeCountArr: { id: '2', userLike: false, rowType: 'left' } } })
  await expect.poll(() => shown(page)).toEqual(['天鹅', '雪'])
  // Moment 2 had left and must return. Moment 3 is still there, and a second like must not draw it
  // twice.
  for (const liked of [moment(2, '湖'), moment(3, '雪')]) {
    await update(page, { commit: { setLikeCountArr: { ...liked, userLike: true } } })
  }
  await expect.poll(() => shown(page)).toEqual(['天鹅', '湖', '雪'])

  // A user who dislikes a moment may go on to dislike its author.
  await update(page, { commit: { setReportType: 'content', setDisLikeId: 3 } })
  await expect.poll(() => shown(page)).toEqual(['天鹅', '湖'])
  // The card of moment 3 is already gone, so a dislike of its author cannot depend on finding it.
  // The stage is told to refresh instead.
  await update(page, { commit: { setReportType: 'author', setDisLikeId: 3 } })
  await expect.poll(() => told(page)).toEqual(['setRefreshTime []'])

  // A click in Playwright fails if several buttons match, so this also proves that the feed offers
  // a single delete button, though it holds moments of two owners.
  await button(page, '删除动态').click()
  await button(page, '确认删除').click()
  await expect.poll(() => shown(page)).toEqual(['湖'])
})

test('each of the user’s works opens its page; a moment is deleted after a question', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const [owner, collectIds] = [{ uid: 10001, nickname: '旅人' }, '7,8']
  // The field opens is the expected address and is split off before the list reaches the
  // component. The index becomes the id, so the first work has id 0, which must appear in its
  // address like any other number.
  const works = [
    { type: 'IMAGE', owner, isPublic: 'privacy', opens: 'article/article?id=0&type=mySelfMoment&isPublic=privacy' },
    { type: 'VIDEO', owner, opens: 'sliderVideo/sliderVideo?id=1&userId=10001&type=mySelfMoment&rowType' },
    { type: 'article', category: 'a', opens: 'article/courseArticle?id=2&hot=true' },
    { type: 'course-article', category: 'a', collectIds, opens: 'article/courseArticle?id=3&collectIds=7&hot=true' },
    { type: 'course-video', category: 'a', collectIds, opens: 'courseDetail/newCourseDetail?id=7&courseId=4&hot=true' },
  ].map(({ opens, ...work }, id) => ({
    opens,
    item: { ...work, id, title: `作品${id}`, coverUrl: cover(sandbox, id) },
  }))
  await show(sandbox, page, 'ugcAndCourse', { type: 0, userId: '10001', list: works.map(({ item }) => item) })
  for (const { item, opens } of works) {
    await page.getByText(item.title).click()
    // Some expected addresses are just a beginning, such as the one that stops at rowType, so the
    // check looks for a part of the address.
    await expect.poll(() => page.url()).toContain(`newKnowledge/${opens}`)
    await page.goBack()
  }
  await button(page, '删除动态').first().click()
  await page.getByRole('dialog', { name: '提示' }).getByRole('button', { name: '确认删除' }).click()
  await expect.poll(() => shown(page)).toHaveLength(4)
})

test('pictures of unknown height fill the shorter column in order, even if one fails to load', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  // The index is the id. Picture 2 leads to a file that is not there and picture 3 has no address,
  // yet all five must be counted in finishLoad [5].
  const pictures = [cover(sandbox, 1, '-tall'), cover(sandbox, 2), `${sandbox.url}nothing.jpg`, '', cover(sandbox, 5)]
  const list = pictures.map((coverUrl, id) => ({ id, type: 'IMAGE', title: `第${id}张`, coverUrl, likeCount: 3 }))
  await show(sandbox, page, 'qqWaterfall', { list })
  await expect.poll(() => told(page)).toEqual(['finishLoad [5]'])
  const columns = page.locator('.columns > div')
  // The tall picture 0 fills the first column, so 1 goes to the second. That column is still the
  // shorter one, so 2 follows it there.
  expect(await columns.first().locator('.title').first().textContent()).toBe('第0张')
  expect((await columns.last().locator('.title').allTextContents()).slice(0, 2)).toEqual(['第1张', '第2张'])

  await sandbox.steer('answers', { path: '/tour/api/community/like/add', status: 500 })
  const heart = button(page, '点赞').first()
  await heart.click()
  // The button is also unpressed before the tap takes effect. Waiting for the request first makes
  // sure that 'false' means a like that was undone.
  await expect.poll(() => sandbox.requests('/tour/api/community/like/add')).toHaveLength(1)
  await expect.poll(() => heart.getAttribute('aria-pressed')).toBe('false')
})

test('late picture sizes do not change a newer feed; chosen cards can be deleted', async ({ page, sandbox }) => {
  const moment = (id: number) => ({ id, type: 'IMAGE', title: `第${id}张`, coverUrl: cover(sandbox, id) })
  // This is the end of the address of moment 1's cover, so the pictures of the newer list are not
  // held back.
  const late = 'water-1.jpg'
  const sizes = await holdBack(page, late)
  await show(sandbox, page, 'picWaterfall', { list: [moment(1)], ifEdit: true })
  // The new list must arrive while the size for the old one is on its way; without this wait the
  // old request might not even have begun.
  await sizes.asked()
  await update(page, { list: [moment(2), moment(3)] })
  await expect.poll(() => shown(page)).toEqual(['第2张', '第3张'])
  await sizes.letCome()
  expect(await shown(page)).toEqual(['第2张', '第3张'])
  await page.getByRole('checkbox', { name: '第2张' }).click()
  expect(await told(page)).toEqual(['editSelectId [[2]]'])
  // The choice made above stays within the component, so the prop names no id and moment 2 goes
  // nevertheless.
  await update(page, { ifDeleteData: true })
  await expect.poll(() => shown(page)).toEqual(['第3张'])
})

test('a long feed draws only the cards near the screen, but has its full height', async ({ page, sandbox }) => {
  // The remainder gives 80 moments nine different covers, with seeds 0 to 8.
  const moment = (id: number) => ({ id, type: 'IMAGE', title: `第${id}张`, coverUrl: cover(sandbox, id % 9) })
  await show(sandbox, page, 'picWaterfall', { list: Array.from({ length: 80 }, (_, index) => moment(index + 1)) })
  const height = () => page.locator('#left').evaluate((column) => column.clientHeight)
  const isNear = (title: string) => page.getByText(title, { exact: true }).count()
  /** The number of groups of five cards that fill the column. */
  const groups = async () =>
    (await height()) / (await page.locator('#left > :first-child').evaluate((group) => group.clientHeight))
  // Two columns share 80 cards, so one holds 40, which makes 8 groups of five. The check allows a
  // difference below 0.05, since groups may differ a little in height.
  await expect.poll(groups).toBeCloseTo(8, 1)
  await expect.poll(() => page.locator('article').count()).toBeLessThan(50)
  const before = await height()
  const [first = ''] = await page.locator('#left .title').allTextContents()

  await page.locator('#left').evaluate((column) => column.lastElementChild!.scrollIntoView())
  // The first card must leave the document and not just the screen, because the count also
  // includes cards that are out of sight.
  await expect.poll(() => isNear(first)).toBe(0)
  await expect.poll(() => page.locator('#left > :last-child article').count()).toBeGreaterThan(0)
  // Groups without cards must keep their height. Otherwise the column would shrink and the place
  // the user scrolled to would move.
  expect(await height()).toBe(before)
  await page.locator('#left').evaluate((column) => column.firstElementChild!.scrollIntoView())
  await expect.poll(() => isNear(first)).toBe(1)
})

test('a theme beside others loads its moments when it shows, and a tap skips the themes between', async ({
  page,
  sandbox,
}) => {
  await page.clock.install()
  await sandbox.open(page, '/pages/newHome/home-recommend?index=2')
  const asked = async () => (await sandbox.requests('/tour/api/indexFind/momentTab')).map(({ query }) => query.tab)
  const isShown = (tab: string) => page.getByRole('tab', { name: tab, selected: true }).waitFor()
  await isShown('旅行')
  await page.getByRole('tabpanel', { name: '旅行' }).getByRole('article').first().waitFor()
  // A set leaves out how often a theme was asked for. What counts is that no theme beside the open
  // one has loaded.
  expect(new Set(await asked())).toEqual(new Set(['travel']))

  // The finger moves 260 pixels to the left and drifts down by 10, as a real one would, and must
  // still be taken for a sideways swipe.
  await swipe(page, [320, 500], [60, 510])
  await isShown('创意')
  await expect.poll(async () => (await asked()).at(-1)).toBe('creativity')
  // The second tap hits a tab that is already chosen. The log at the end must hold a single
  // moment-rec for both.
  for (let tap = 0; tap < 2; tap += 1) await page.getByRole('tab', { name: '为你推荐' }).click()
  await page.getByRole('tabpanel', { name: '为你推荐' }).getByRole('article').first().waitFor()
  expect(new Set(await asked())).toEqual(new Set(['travel', 'creativity', 'all']))
  // Events whose path does not end in a moment tab give an empty list, which flatMap drops. A
  // match adds its whole text, such as moment-rec.
  const taps = async () =>
    (await sandbox.logged(page, 'event')).flatMap(({ browsePath = '' }) => /moment-\w+$/.exec(browsePath) ?? [])
  await expect.poll(taps).toEqual(['moment-rec'])
})

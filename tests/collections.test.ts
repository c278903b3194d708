/*
 * Drives the app's pages for article collections, topics and related content as a user would, with
 * a sandbox that answers for the backend and the device. Each test opens a page by its path, taps
 * its way on, and then compares the next page, the recorded requests or the logged events with
 * what it expects. Failures are steered before the page opens, because the first load would
 * otherwise get a normal answer. The tests share nothing but the paths at the top.
 */
import { expect, holdBack, rest, test } from './support/app'
import { button, expectPage } from './support/forms'
import { BIRD_ARTICLES, FIELD_DAYS } from './support/records'

const collection = `/pages/newKnowledge/article/articleCollect?id=${BIRD_ARTICLES}`
const topic = '/pages/lineAndCommodity/specialDetail?id=9601&typeArr=["图文","音频"]'
const FOOT = '/tour/api/course/setDeviceFoot'

test('an article is new until it is opened', async ({ page, sandbox }) => {
  await sandbox.open(page, collection)
  // The pattern is anchored, so the mark 新 has to lead the button's name. After the way back, the
  // second pattern begins with the title itself and can match only once that mark is gone.
  const fresh = page.getByRole('button', { name: /^新 一只白鹤的五千公里/ })
  await fresh.click()
  await expectPage(page, `newKnowledge/article/courseArticle?id=1008&collectIds=${BIRD_ARTICLES}&hot=false`)
  await page.goBack()
  await page.getByRole('button', { name: /^一只白鹤的五千公里/ }).waitFor()
  const footprints = (await sandbox.sent(FOOT)).map(({ query }) => query)
  expect(footprints).toContainEqual({ courseId: '1008', deviceId: expect.any(String) })
})

test('a collection that was opened from its own article closes with one step back', async ({ page, sandbox }) => {
  await sandbox.open(page, collection)
  await page.getByRole('button', { name: /^绿头鸭为什么总是成对出现/ }).click()
  await button(page, '查看合集').click()
  await expect
    .poll(() => page.url())
    .toContain(`articleCollect?id=${BIRD_ARTICLES}&type=articlePicture&jumpType=detail`)
  await page.getByRole('heading', { name: '认识身边的鸟' }).waitFor()
  // The article lies between the two visits to the collection, yet a single step back has to reach
  // the home page. A leftover entry for the article or the first collection would show up here.
  await page.goBack()
  await expectPage(page, 'newHome/newHome')
})

test('a topic leads to its new collection once, however impatient the taps, then to its own page', async ({
  page,
  sandbox,
}) => {
  await sandbox.open(page, '/pages/newKnowledge/newKnowledge')
  const card = page.getByRole('button', { name: /天鹅落脚的湖/ })
  // Holding back the script of the collection page keeps the first tap unfinished, so that the
  // second tap falls into the loading time.
  const code = await holdBack(page, '/assets/articleCollect-')
  await card.click()
  await code.asked()
  await page.getByText('加载中...').waitFor()
  await card.click()
  await code.letCome()
  await expectPage(page, `newKnowledge/article/articleCollect?id=${BIRD_ARTICLES}&type=articlePicture&newFlag=true`)
  // If both taps had opened the collection, this step would end on its other copy and the next tap
  // would find no card.
  await page.goBack()
  await card.click()
  await expectPage(page, `lineAndCommodity/specialDetail?id=9601&typeArr=${encodeURIComponent('["图文"]')}`)
})

test('a topic opened without a network comes with all its contents once there is one', async ({ page, sandbox }) => {
  await sandbox.steer('device', { networkType: 'none' })
  await sandbox.steer('answers', { path: '/tour/', drop: true })
  await sandbox.open(page, topic)
  await button(page, '重新加载').waitFor()
  await rest(page)
  // The answers recover before the network does, so that a load started by the network change
  // meets a working backend. Nothing taps 重新加载 here: the topic has to come by itself.
  await sandbox.steer('answers', { path: '/tour/' })
  await sandbox.steer('device', { networkType: 'wifi' })
  await button(page, '认识身边的鸟').waitFor()
})

test('a topic loads at the second try, and its content opens in the same journey', async ({ page, sandbox }) => {
  await page.clock.install()
  await sandbox.steer('answers', { path: '/tour/api/activitys', drop: true, times: 1 })
  await sandbox.open(page, topic)
  await button(page, '重新加载').click()
  await button(page, '认识身边的鸟').waitFor()
  await page.getByRole('listitem').last().scrollIntoViewIfNeeded()
  await page.getByRole('heading', { name: '风雪天在家读' }).waitFor()
  // This group began on the previous page of the list.
  const lists = page.locator('section').filter({ has: page.getByRole('heading', { name: '湖边认得出' }) })
  // The count runs over all sections with this heading, so it includes the items from both pages
  // of the list.
  expect(await lists.getByRole('listitem').count()).toBe(8)

  await button(page, '认识身边的鸟').click()
  await expectPage(page, `newKnowledge/article/articleCollect?id=${BIRD_ARTICLES}&type=articlePicture`)
  await button(page, '分享').first().click()
  const journey = async () => {
    const events = (await sandbox.logged(page, 'event')).filter(({ scene }) => scene === 'special')
    return events.map(({ eventName, chainId, activityTypeList }) => [eventName, chainId, activityTypeList])
  }
  await expect.poll(async () => (await journey()).length).toBe(4)
  // The test cannot know the chain's id beforehand, so it takes the id of the first event and
  // demands it of all four. The default `[]` keeps the destructuring from throwing on an empty
  // list.
  const [[, chainId] = []] = await journey()
  const events = ['specialDetailEnter', 'specialDetailCollectionClick', 'articleCollectEnter', 'articleCollectShare']
  // Both sides are sorted because the order in which the events arrive does not matter here.
  expect((await journey()).sort()).toEqual(events.map((name) => [name, chainId, '图文,音频']).sort())
})

test('the page of related content works without any answer, and shows each film twice', async ({ page, sandbox }) => {
  await sandbox.steer('answers', { path: '/tour', drop: true })
  await sandbox.steer('answers', { path: '/content', drop: true })
  await sandbox.open(page, '/pages/newKnowledge/article/beRelatedToContent')
  const covers = page.locator('article img[alt=""]')
  await expect.poll(() => page.getByRole('article').count()).toBe(10)
  // An image that has not loaded has a natural width of 0, so 440 shows that a cover was really
  // drawn although both steered paths drop their answers.
  const drawn = () => covers.first().evaluate(({ naturalWidth }: HTMLImageElement) => naturalWidth)
  await expect.poll(drawn).toBe(440)
  await button(page, '视频 布氏鲸张嘴的三秒钟').first().click()
  await expectPage(page, `newKnowledge/courseDetail/newCourseDetail?id=${FIELD_DAYS}&courseId=1062&hot=true`)
  await page.goBack()
  await button(page, '关闭').click()
  await expectPage(page, 'newHome/newHome')
})

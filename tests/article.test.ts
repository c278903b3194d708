/*
 * Follows a reader through article pages: liking, collecting, commenting, listening and moving on
 * to related articles. Most tests depend on the order of answers, so they hold one back, wait
 * until the app has asked for it, do something else and then let it come. Refusals are set up
 * before the tap they are meant for. Marks are read from aria-pressed or from a button's name, and
 * the sandbox's record of requests and events shows what was sent.
 */
import type { Page } from 'playwright-core'
import { expect, holdBack, rest, test, type TestSandbox } from './support/app'
import { bodies, button, expectPage } from './support/forms'
import { BIRD_ARTICLES, SLEEPING_MALLARDS, USER } from './support/records'

const reader = '/pages/newKnowledge/article/courseArticle'
const title = (page: Page, name: string) => page.getByRole('heading', { level: 1, name })
const SLEEP = '绿头鸭为什么睁着一只眼睡觉'
const PAIRS = '绿头鸭为什么总是成对出现'
/**
 * The refusal lies in the status of the body, and its msg is the text that the page shows. It
 * holds for one request, so a second try succeeds. The path may be shorter than the one requested:
 * a like goes to like/add and is refused through like.
 */
const refuse = (sandbox: TestSandbox, path: string) =>
  sandbox.steer('answers', { path, body: { status: 500, msg: '系统繁忙', data: null }, times: 1 })

test('taps in an article continue the journey that led there', async ({ page, sandbox }) => {
  await page.clock.install()
  await sandbox.signIn(page, USER)
  // The JSON has braces, quotes and a colon, so it is encoded to survive as one query value.
  const chainRef = encodeURIComponent('{"chainId":"j1"}')
  await sandbox.open(page, `${reader}?id=${SLEEPING_MALLARDS}&collectIds=${BIRD_ARTICLES}&chainRef=${chainRef}`)
  await title(page, SLEEP).waitFor()

  await refuse(sandbox, '/tour/api/course/like')
  await button(page, '点赞').click()
  await page.getByText('系统繁忙').waitFor()
  await expect.poll(() => button(page, '点赞').getAttribute('aria-pressed')).toBe('false')

  await page.getByText('Anas platyrhynchos').last().click()
  await expectPage(page, 'species/speciesDetail?id=3003')
  await page.goBack()
  await button(page, '关注').click()
  await button(page, '已关注').waitFor()
  await page.goBack()

  // Events of other chains are dropped. Two events can have the same time; their difference is
  // then 0 and stepIndex decides the order. An event without an exitType would end in a space,
  // which trim removes.
  const journey = async () =>
    (await sandbox.logged(page, 'event'))
      .filter(({ chainId }) => chainId === 'j1')
      .sort((one, next) => Number(one.time) - Number(next.time) || Number(one.stepIndex) - Number(next.stepIndex))
      .map(({ eventName, exitType = '' }) => `${eventName} ${exitType}`.trim())
  // The like is logged although the backend refused it. The follow was tapped after the return
  // from the species page, yet it still belongs to chain j1.
  await expect
    .poll(journey)
    .toEqual([
      'sortDetailArticleEnter',
      'sortDetailArticleLike',
      'sortDetailArticleInlineCardClick',
      'sortDetailArticleExit hide',
      'articleDetailFollowClick',
    ])
})

test('a second load keeps a new like, and a refused like keeps the other marks', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await refuse(sandbox, '/tour/api/course/like')
  const like = await holdBack(page, '/tour/api/course/like/add')
  const list = await holdBack(page, '/tour/api/course/course/list/v5')
  await sandbox.open(page, `${reader}?id=${SLEEPING_MALLARDS}`)
  await button(page, '点赞').click()
  await like.asked()
  // The wait starts before the list's answer is released, because the second load of the article
  // follows that answer and could otherwise be over before anyone listens.
  const secondReading = page.waitForResponse(`**/tour/api/course/course/${SLEEPING_MALLARDS}/*`)
  await list.asked()
  await list.letCome()
  await (await secondReading).finished()
  await rest(page)
  const isLiked = () => button(page, '点赞').getAttribute('aria-pressed')
  // The second load brought data without the like, as the backend has not accepted it. The tap
  // must win over that data while its own answer is still out.
  expect(await isLiked()).toBe('true')

  await button(page, '加入收听列表').click()
  await button(page, '收听列表').waitFor()
  await like.letCome()
  await expect.poll(isLiked).toBe('false')
  // Undoing the like may touch only the like. Restoring the whole state from before the tap would
  // also lose the listening mark, which was set in between.
  expect(await button(page, '收听列表').count()).toBe(1)
})

test('a like shows on each page of the article, also while it is on its way', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const like = await holdBack(page, '/tour/api/course/like/add')
  const address = `${reader}?id=${SLEEPING_MALLARDS}`
  // A change of the hash moves within the running app. A full page load would drop the pending
  // like and all that the app holds in memory, which is what this test is about.
  const open = (query = '') => page.evaluate((hash) => void (location.hash = hash), address + query)
  const isPressed = (name: string) => expect.poll(() => button(page, name).getAttribute('aria-pressed')).toBe('true')
  await sandbox.open(page, address)
  await button(page, '点赞').click()
  await like.asked()
  await page.goBack()
  await title(page, SLEEP).waitFor({ state: 'detached' })
  await open()
  await title(page, SLEEP).waitFor()
  // The page is a new one and the answer is still held back, so the mark can only come from what
  // the app remembers about the pending like.
  await isPressed('点赞')
  await like.letCome()
  await isPressed('点赞')

  await open(`&collectIds=${BIRD_ARTICLES}`)
  // The other query makes a second page of the same article on top of the first, so a mark set
  // above can be checked below.
  await expect.poll(() => page.locator('[data-route$="courseArticle"]').count()).toBe(2)
  await button(page, '收藏').click()
  await page.goBack()
  await expect.poll(() => page.locator('[data-route$="courseArticle"]').count()).toBe(1)
  await isPressed('收藏')
})

test('related reading comes with the network and replaces the article; a part that failed can be loaded again', async ({
  page,
  sandbox,
}) => {
  const list = '/tour/api/course/course/list/v5'
  let lost = 0
  // The boolean becomes 1 or 0, so lost counts just the failed requests for the list.
  page.on('requestfailed', (request) => (lost += Number(request.url().includes(list))))
  await sandbox.signIn(page, USER)
  // Without times the fault lasts until the path is steered again, so repeated requests fail as
  // well.
  await sandbox.steer('answers', { path: list, drop: true })
  await sandbox.open(page, `${reader}?id=${SLEEPING_MALLARDS}&collectIds=${BIRD_ARTICLES}`)
  await title(page, SLEEP).waitFor()
  // The app asks twice before the test goes on; a later request would otherwise still run into the
  // fault and blur what the network change does.
  await expect.poll(() => lost).toBe(2)
  await rest(page)
  await sandbox.steer('answers', { path: list })
  // Nothing is tapped here: the news of a network alone has to bring the related reading that the
  // next steps use.
  await sandbox.steer('device', { networkType: '4g' })
  await refuse(sandbox, '/tour/api/course/course/1004')
  await button(page, PAIRS).click()
  await button(page, '重新加载').click()
  await title(page, PAIRS).waitFor()
  await button(page, SLEEP).waitFor()

  await button(page, '收藏').click()
  // The collection is sent as the string from the address, which shows that it was passed on to
  // the article that replaced the first one.
  await expect
    .poll(() => bodies(sandbox, '/tour/api/course/collect/add'))
    .toEqual([{ courseId: 1004, collectID: String(BIRD_ARTICLES), deviceId: expect.any(Number) }])

  // An article of the listening list also replaces the one that is open.
  await button(page, '收听文章').click()
  await button(page, '下一个').click()
  await button(page, '查看文章').click()
  await title(page, SLEEP).waitFor()
})

test('a late comment counts for its own article, and the article chosen last is read aloud', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `${reader}?id=${SLEEPING_MALLARDS}&collectIds=${BIRD_ARTICLES}`)
  const comment = await holdBack(page, '/tour/api/course/comment')
  const sound = await holdBack(page, '/tour/user/audio/addCollect')
  await button(page, '说点什么吧~').click()
  await page.getByRole('textbox', { name: '有爱评论' }).fill('数了三遍')
  await button(page, '发布').click()
  await comment.asked()
  // Each step back closes one layer, the text field first and then the dialog, while the article
  // below stays open.
  for (const layer of [page.getByRole('textbox'), page.getByRole('dialog')]) {
    await page.goBack()
    await layer.waitFor({ state: 'hidden' })
  }
  await button(page, '收听文章').click()
  await sound.asked()

  await button(page, PAIRS).click()
  await title(page, PAIRS).waitFor()
  const comments = () => button(page, '评论').locator('..').textContent()
  // Read before the comment is released, so that a count raised on the wrong article would show as
  // a difference.
  const before = await comments()
  await comment.letCome()
  expect(await comments()).toBe(before)
  await button(page, '收听文章').click()
  // The request for the first article is answered only after the second was chosen. The late
  // answer must not take the player back.
  await sound.letCome()
  await expect.poll(() => page.locator('[aria-current=true] strong').textContent()).toBe(PAIRS)
})

test('an article without a collection is read aloud, and reading to its end is rewarded once', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `${reader}?id=1002`)
  await button(page, '收听文章').click()
  await button(page, '暂停').waitFor()
  await button(page, '收听列表').waitFor()
  // The End key moves the slider to its maximum, which finishes the only entry and leaves the
  // player empty.
  await page.getByRole('slider', { name: '播放进度' }).press('End')
  await page.getByText('暂无播放内容哦~').waitFor()
  await page.goBack()
  await button(page, '加入收听列表').waitFor()
  expect(await button(page, '查看合集').count()).toBe(0)

  // scrollTo stops at the greatest possible offset, so a huge number means the end at any length
  // of the article.
  const toEnd = () =>
    page.locator('[data-route$="courseArticle"] > main').evaluate((element) => element.scrollTo(0, 99_999))
  await toEnd()
  await page.getByText('积分获取成功').waitFor()
  // Leaving for a blank page unloads the app. The second reading starts without anything held in
  // memory, and still the total stays at one reward request.
  await page.goto('about:blank')
  await sandbox.open(page, `${reader}?id=1002`)
  await title(page, '买第一副望远镜').waitFor()
  await toEnd()
  expect(await sandbox.requests('/tour/user/incomeIntegral')).toHaveLength(1)
})

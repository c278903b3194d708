/*
 * Covers the pages for film courses and picture courses: playing, liking, commenting, reporting
 * and recovering from failures. Tests read film ids and titles from the sandbox where they need
 * them, then act on the page and compare it with the requests that arrived. Several of them tap
 * twice or hold answers back, to prove that one intention leads to one request and that a late
 * answer does not undo what the user did.
 */
import { expect, holdBack, test, type TestSandbox } from './support/app'
import { bodies, button, expectPage } from './support/forms'
import { FIELD_DAYS, USER, WATERBIRDS } from './support/records'
import { show } from './support/stage'

const PAGE = '/pages/newKnowledge/courseDetail/newCourseDetail'
const FOOT = '/tour/api/course/setDeviceFoot'

interface Film {
  id: number
  title: string
  imageInput: string
}
/**
 * Asks the sandbox directly and not through the page, so the tests need not copy titles or ids
 * from the records.
 */
async function films(sandbox: TestSandbox): Promise<Film[]> {
  const answer = await fetch(`${sandbox.url}tour/api/course/course/list/v5?collectIds=${FIELD_DAYS}`)
  return ((await answer.json()) as { data: Film[] }).data
}

test('users can go from episode to episode; each episode counts once in a visit', async ({ page, sandbox }) => {
  await page.clock.install()
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `${PAGE}?id=${FIELD_DAYS}&paramType=activity`)
  const heading = page.getByRole('heading', { level: 1 })
  await heading.filter({ hasText: '野外的一天 · 五月的鸟岛，一天有多吵' }).waitFor()
  const film = page.locator('video')
  // A current time above half a second proves that the film is running and not merely present.
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0.5)

  const episode = (title: string) => page.getByRole('listitem').filter({ hasText: title })
  // Takes the digits behind 播放量： in the episode's row, so 播放量：12 gives 12.
  const plays = async (title: string) => Number(/播放量：(\d+)/.exec(await episode(title).innerText())?.[1])
  const before = await plays('象群怎样走过一条公路')
  // The visit starts on 五月的鸟岛, so the first three taps change the episode and the last one hits
  // the episode already on. That is why three choices are logged below, while the plays grow by
  // one and only two footprints arrive, one for each episode.
  for (const title of ['象群怎样走过一条公路', '五月的鸟岛', '象群怎样走过一条公路', '象群怎样走过一条公路']) {
    await episode(title).getByRole('button').click()
    await heading.filter({ hasText: title }).waitFor()
  }
  expect(await film.getAttribute('aria-label')).toBe('象群怎样走过一条公路')
  expect(await plays('象群怎样走过一条公路')).toBe(before + 1)
  const feet = (await sandbox.sent(FOOT, 2)).map(({ query }) => query)
  expect(feet).toMatchObject([{ collectId: String(FIELD_DAYS) }, { collectId: String(FIELD_DAYS) }])
  const chosen = async () =>
    (await sandbox.logged(page, 'behavior')).filter(({ module_code }) => module_code === 'single-episode')
  await expect.poll(chosen).toHaveLength(3)
})

test('a single course and its film can be loaded again after a failure', async ({ page, sandbox }) => {
  const film = (await films(sandbox))[0]!
  // This failure hits the course's data once; the route below then aborts the film's file once.
  // The two taps on 重新加载 therefore repair different things: first the page, then the player.
  await sandbox.steer('answers', { path: '/tour/api/course/course/', status: 500, times: 1 })
  await sandbox.open(page, `${PAGE}?videoid=${film.id}`)
  await page.route('**/*.mp4', (route) => route.abort(), { times: 1 })
  await button(page, '重新加载').click()
  await page.getByRole('heading', { name: film.title }).waitFor()
  await button(page, '重新加载').click()
  await expect
    .poll(() => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0)
  expect(await page.getByRole('listitem').count()).toBe(1)
  // A course opened by its own id belongs to no collection, so the footprint carries an empty
  // `collectId` and no collection is asked for.
  expect((await sandbox.sent(FOOT)).map(({ query }) => query)).toMatchObject([{ collectId: '' }])
  expect(await sandbox.requests('/tour/api/course/collect/info')).toEqual([])
})

test('the page of a course that does not exist tells so instead of blaming the network', async ({ page, sandbox }) => {
  await sandbox.open(page, `${PAGE}?id=999`)
  await page.getByText('没有这个合集').waitFor()
})

test('a like that a user gives right after the login stays', async ({ page, sandbox }) => {
  await sandbox.open(page, `${PAGE}?id=${FIELD_DAYS}`)
  const like = button(page, '点赞')
  await like.waitFor()
  // The login makes the page load its episodes again. Holding that answer back lets the like
  // happen in between, so the answer describes the time before the like.
  const episodes = await holdBack(page, '/list/v5')
  const liking = await holdBack(page, '/tour/api/course/like/add')
  await sandbox.signInElsewhere(page, USER)
  await episodes.asked()
  await like.click()
  // The like itself is never let through, so the button can only stay pressed if the late list
  // leaves a pending like alone.
  await liking.asked()
  await episodes.letCome()
  expect(await like.getAttribute('aria-pressed')).toBe('true')
})

test('a reported film disappears, and so does its card in the feed', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  // Two cards are needed: the second is reported, and the first shows afterwards that the feed
  // itself is still there.
  const cards = (await films(sandbox)).slice(0, 2).map(({ id, title, imageInput: coverUrl }) => ({
    id,
    title,
    coverUrl,
    type: 'course-video',
    collectIds: String(FIELD_DAYS),
  }))
  await show(sandbox, page, 'picWaterfall', { list: cards })
  await page.getByText(cards[1]!.title).click()
  await page.getByRole('heading', { name: cards[1]!.title }).waitFor()
  await button(page, '更多').click()
  await button(page, '举报').click()
  await expectPage(page, `user/feedback/report?sourceType=course&sourceId=${cards[1]!.id}&curType=courseVideo`)
  // One step back from the report has to reach the feed directly, without stopping at the film
  // that was just reported.
  await page.goBack()
  // `count` does not wait, and a page still loading would also give 0. The other card has to be
  // visible first.
  await page.getByText(cards[0]!.title).waitFor()
  expect(await page.getByText(cards[1]!.title).count()).toBe(0)
})

test('a picture course shows a like once the backend takes it, and has comments', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/newKnowledge/pictureDetail/pictureDetail?scene=${WATERBIRDS}&id=7`)
  await page.getByRole('heading', { name: '相关商品' }).waitFor()
  const heart = button(page, '点赞')
  await sandbox.steer('answers', {
    path: '/tour/api/product/like/add',
    body: { status: 500, msg: '稍后再试' },
    times: 1,
  })
  await heart.click()
  await page.getByText('稍后再试').waitFor()
  expect(await heart.getAttribute('aria-pressed')).toBe('false')
  // The second tap falls while the first is still on its way and must not take the like back.
  await heart.dblclick()
  await page.getByText('点赞成功').waitFor()
  expect(await heart.getAttribute('aria-pressed')).toBe('true')

  const write = async () => {
    await button(page, '说说你的想法吧……').click()
    await page.getByRole('textbox').fill('水里有十二种')
    await button(page, '发送').dblclick()
  }
  await write()
  await page.getByText('评价成功').waitFor()
  const comment = { comment: '水里有十二种', courseId: String(WATERBIRDS), pics: '', productScore: 4 }
  // Requests without a body also reach this path; `filter(Boolean)` leaves only the comments that
  // were sent.
  const sent = async () => (await bodies(sandbox, '/tour/api/course/comment')).filter(Boolean)
  expect(await sent()).toEqual([comment])
  // The same words again are a comment of their own, so they go out until they arrive.
  await sandbox.steer('answers', { path: '/tour/api/course/comment', method: 'POST', drop: true, times: 1 })
  await write()
  await page.getByText('请检查网络情况').waitFor()
  await button(page, '发送').click()
  await page.getByRole('textbox').waitFor({ state: 'detached' })
  // The three bodies are the first comment, the second one that was dropped, and its repetition.
  // The double taps in `write` add none.
  expect(await sent()).toEqual([comment, comment, comment])
  await button(page, '评论').click()
  const comments = page.getByRole('dialog', { name: '全部评论' })
  await comments.getByText('水里有十二种').first().waitFor()
  // Scrolling to the tenth entry has to bring the next ones, so the eleventh appears only if the
  // list goes on loading.
  await comments.getByRole('listitem').nth(9).scrollIntoViewIfNeeded()
  await comments.getByRole('listitem').nth(10).waitFor()
})

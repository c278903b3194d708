/*
 * Checks the player of short films: swiping, sound, pausing, likes, failed loads and the way back
 * after a gap of the network. The helper open signs in, opens the feed at film 7001 and returns
 * once that film really moves, so later steps start from a playing film. Tests about failures or
 * guests open the page themselves, because there the film cannot play at first or no user may be
 * signed in. The last test runs the same gap for course films too.
 */
import type { Page } from 'playwright-core'
import { expect, test, type TestSandbox } from './support/app'
import { bodies, button, expectPage } from './support/forms'
import { FIELD_DAYS, USER } from './support/records'
import { swipe as swipeTo } from './support/touch'

const FEED = '/tour/api/community/getBrushMoment/V2'
const VIEWS = '/community/remote/momentRelation/add/foots'
const feed = '/pages/newKnowledge/sliderVideo/sliderVideo?id=7001'

/**
 * Reading the text waits until the heading exists, so a call also serves as a wait for a film's
 * page to be built.
 */
const title = (page: Page) => page.getByRole('heading', { level: 2 }).textContent()
/** Whether the film on the screen plays, and the number of players. */
const film = (page: Page) =>
  page.evaluate(() => {
    const players = [...document.querySelectorAll('video')]
    // The film on the screen has its top within 2 pixels of the window's top. During a swipe there
    // may be none, and then moves is false.
    const shown = players.find((player) => Math.abs(player.getBoundingClientRect().top) < 2)
    return { moves: Boolean(shown && !shown.paused && shown.currentTime > 0), players: players.length }
  })
/**
 * The number of players stays at four whatever the length of the feed, so a film that brought its
 * own player would fail here.
 */
const plays = (page: Page) => expect.poll(() => film(page)).toEqual({ moves: true, players: 4 })

/**
 * A positive distance moves the finger up, from 680 to 180 for 500, which brings the next film. A
 * negative one goes from 180 to 680 and brings back the one before.
 */
function swipe(page: Page, by: number): Promise<void> {
  const from = by > 0 ? 680 : 180
  return swipeTo(page, [150, from], [150, from - by])
}

async function open(page: Page, sandbox: TestSandbox): Promise<void> {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, feed)
  await plays(page)
}

test('each swipe plays the next film and is logged', async ({ page, sandbox }) => {
  await open(page, sandbox)
  expect(await title(page)).toBe('黑马河的日出')
  const seen = [await title(page)]
  for (let swipes = 1; swipes <= 3; swipes += 1) {
    await swipe(page, 500)
    await expect.poll(() => title(page)).not.toBe(seen.at(-1))
    seen.push(await title(page))
    await plays(page)
  }
  // After three swipes seen holds four titles, so the film before the last is at -2.
  await swipe(page, -500)
  await expect.poll(() => title(page)).toBe(seen.at(-2))
  const views = (await bodies(sandbox, VIEWS, 5)) as { momentId: number | string }[][]
  expect(views).toHaveLength(5)
  // The fifth view comes from the swipe back and must tell of the third film again, which is index
  // 2.
  expect(views[4]).toMatchObject(views[2]!)
})

test('a swipe counts while the page still comes in', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  // A page must be open before its timers can be replaced. The address is then changed by its
  // hash, which does not load the document anew, so the replacement stays.
  await sandbox.open(page)
  await page.evaluate((address) => {
    // From here on a page never ends coming in.
    const { setTimeout: wait } = window
    // A timer of 280 ms is dropped and gets 0 as its handle; others run as usual.
    const waitOn = (run: () => void, ms?: number) => (ms === 280 ? 0 : wait(run, ms))
    window.setTimeout = waitOn as typeof setTimeout
    location.hash = address
  }, feed)
  await plays(page)
  await swipe(page, 500)
  await expect.poll(() => title(page)).not.toBe('黑马河的日出')
})

test('an iPhone plays a film without sound until a tap brings it', async ({ page, sandbox }) => {
  // The script runs before those of the app, so the app finds the changed play from its first
  // call.
  await page.addInitScript(() => {
    // Playwright's own calls count as taps.
    Object.defineProperty(navigator, 'userActivation', { value: { isActive: false } })
    const { play } = HTMLMediaElement.prototype
    let starts = 0
    /** Safari lets a film begin before it knows of its sound, and tells of a pause after the film went on muted. */
    HTMLMediaElement.prototype.play = function () {
      if (this.muted) return play.call(this)
      setTimeout(() => this.dispatchEvent(new Event('pause')))
      starts += 1
      // The first start with sound seems to succeed and the later ones are refused. The app must
      // cope with both answers and fall back to a muted film.
      return starts === 1 ? Promise.resolve() : Promise.reject(new DOMException('', 'NotAllowedError'))
    }
  })
  await open(page, sandbox)
  const isMuted = () =>
    page
      .locator('video')
      .first()
      .evaluate((player: HTMLVideoElement) => player.muted)
  expect(await isMuted()).toBe(true)
  await button(page, '打开声音').click()
  expect(await isMuted()).toBe(false)
  await plays(page)
})

test('a tap stops a film; a double tap also stops it and shows a heart', async ({ page, sandbox }) => {
  await page.clock.install()
  await open(page, sandbox)
  // The button changes its name with the state of the film, so finding it under the other name
  // proves that the tap worked.
  await button(page, '暂停').click({ position: { x: 100, y: 300 } })
  await button(page, '播放').click({ position: { x: 100, y: 300 } })
  await button(page, '暂停').waitFor()
  // While the clock stands still, the second tap is quick enough and the heart stays.
  await page.clock.pauseAt(Date.now() + 60_000)
  await button(page, '暂停').dblclick({ position: { x: 100, y: 300 } })
  await page.locator('.heart').waitFor()
  // The clock was stopped, so the heart can go only when the time is moved on by hand.
  await page.clock.runFor(1000)
  await page.locator('.heart').waitFor({ state: 'detached' })
  await button(page, '播放').waitFor()
  expect(await film(page)).toMatchObject({ moves: false })
})

test('likes stay, refused likes are undone, and a dislike moves on to the next film', async ({ page, sandbox }) => {
  await open(page, sandbox)
  // The number stands in the span right after the button.
  const likes = async () => Number(await button(page, '点赞').locator('+ span').textContent())
  const before = await likes()
  await button(page, '点赞').click()
  await expect.poll(likes).toBe(before + 1)
  await expect.poll(() => bodies(sandbox, '/tour/api/community/like/add')).toEqual([{ momentId: 7001 }])
  // This refusal comes as a status within the body, together with a message for the user, and the
  // mark on the button must be undone.
  await sandbox.steer('answers', {
    path: '/tour/api/community/collect/add',
    body: { status: 500, msg: '系统繁忙', data: null },
  })
  await button(page, '收藏').click()
  await page.getByText('系统繁忙').waitFor()
  expect(await button(page, '收藏').getAttribute('aria-pressed')).toBe('false')

  await button(page, '更多').click()
  await button(page, '不感兴趣').click()
  await expect.poll(() => title(page)).not.toBe('黑马河的日出')

  await button(page, '更多').click()
  await button(page, '不喜欢作者').click()
  // A dislike of the author begins the feed anew: the last request asks for page 1 with id 0 and
  // no longer with 7001.
  await expect.poll(async () => (await bodies(sandbox, FEED)).at(-1)).toMatchObject({ id: 0, page: 1 })
  await plays(page)
})

test('a like belongs only to the user who gave it', async ({ page, sandbox }) => {
  await open(page, sandbox)
  const isOn = () => button(page, '点赞').getAttribute('aria-pressed')
  await button(page, '点赞').click()
  await expect.poll(isOn).toBe('true')
  // The feed stays open while the user changes, so the mark must follow the login without a new
  // visit to the page.
  await sandbox.signInElsewhere(page, '13800138000')
  await expect.poll(isOn).toBe('false')
  await sandbox.signInElsewhere(page, USER)
  await expect.poll(isOn).toBe('true')
})

test('no other film takes the place of one that is gone', async ({ page, sandbox }) => {
  await sandbox.open(page, feed.replace('7001', '999'))
  await page.getByText('这条动态已经不在了').waitFor()
})

test('a swipe at the last film asks again for the next ones, which did not come', async ({ page, sandbox }) => {
  let asked = 0
  await page.route(`**${FEED}`, async (route) => {
    asked += 1
    // The second request, for more films, is lost. A swipe at the end must ask a third time.
    if (asked === 2) return route.abort()
    const response = await route.fetch()
    const answer = (await response.json()) as { data: object[] }
    // The first answer is cut to one film, which is therefore the last one too. The third brings
    // up to three, so the next swipe has somewhere to go.
    return route.fulfill({ response, json: { ...answer, data: answer.data.slice(0, asked) } })
  })
  await open(page, sandbox)
  await expect.poll(() => asked).toBe(2)
  await swipe(page, 500)
  await expect.poll(() => asked).toBeGreaterThan(2)
  const before = await title(page)
  await swipe(page, 500)
  await expect.poll(() => title(page)).not.toBe(before)
})

test('films that failed to load can be loaded again', async ({ page, sandbox }) => {
  await sandbox.steer('answers', { path: FEED, status: 500, times: 1 })
  // The list and the film file fail once each, so the user meets two retry buttons, one after the
  // other.
  await sandbox.steer('answers', { path: '/content/media/plateauLake.mp4', status: 500, times: 1 })
  await sandbox.open(page, feed)
  await button(page, '重新加载').click()
  // The heading shows that the list has come, so the next click is meant for the button of the
  // film and not for that of the list.
  await title(page)
  await button(page, '重新加载').click()
  await plays(page)
  await button(page, '关注').click()
  await expectPage(page, 'user/newLogin/newLogin')
})

const course = `/pages/newKnowledge/courseDetail/newCourseDetail?id=${FIELD_DAYS}`
test.for<[string, string, boolean]>([
  ['a short film goes on', feed, false],
  ['a short film that was paused before its first picture stays so', feed, true],
  ['a course film goes on', course, false],
  ['a course film that was paused before its first picture stays so', course, true],
])('after a gap of the network %s', async ([, address, isPaused], { page, sandbox }) => {
  await page.addInitScript(() => Object.defineProperty(navigator, 'userActivation', { value: { isActive: false } }))
  const files = '**/*.mp4'
  // The promise runs its function at once, so cut is the real resolver before any request is held.
  let cut = () => {}
  const gap = new Promise<void>((resolve) => (cut = resolve))
  await page.route(files, (route) => gap.then(() => route.abort()))
  await sandbox.open(page, address)
  const film = page.locator('video').first()
  const state = () => film.evaluate(({ paused, readyState }: HTMLVideoElement) => ({ paused, isThere: readyState > 0 }))
  // The app has started the film although no data have come, since the requests still wait for the
  // cut.
  await expect.poll(state).toEqual({ paused: false, isThere: false })
  if (isPaused) {
    await film.evaluate((player: HTMLVideoElement) => {
      // The app sees a pause while the user is active, which makes it the user's own wish. That
      // wish has to outlast the failed load.
      Object.assign(navigator.userActivation, { isActive: true })
      player.pause()
    })
  }
  cut()
  await button(page, '重新加载').waitFor()
  await page.unroute(files)
  // Going offline and back makes the browser send its online event. The route was removed before,
  // so the new load can succeed without a tap on the retry button.
  await page.context().setOffline(true)
  await page.context().setOffline(false)
  await expect.poll(state).toEqual({ paused: isPaused, isThere: true })
  expect(await button(page, '重新加载').count()).toBe(0)
})

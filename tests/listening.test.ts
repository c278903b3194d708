/*
 * Tests which sound may play: the listening list, a collection of episodes or a film, across
 * failures, gaps of the network, logins and pages laid over each other. `signedIn` gets a session
 * from the sandbox, `cameBack` uses it to fill the backend's list and the phone's storage before
 * the app opens, and `logInElsewhere` writes a session from a second window. `openAbove` and
 * `backTo` stack pages and take them away while the app keeps running. The player's button tells
 * its state: 暂停 while it means to play, 播放 while it rests.
 */
import type { Page } from 'playwright-core'
import { expect, holdBack, rest, test, type TestSandbox } from './support/app'
import { button, expectPage } from './support/forms'
import { BEDTIME_SOUNDS, BIRD_ARTICLES, CRANE_JOURNEY, FIELD_DAYS, SLEEPING_MALLARDS, USER } from './support/records'

const LIST = '/tour/user/audio/'
const ARTICLE = '/pages/newKnowledge/article/courseArticle'
const REPORT = '/tour/user/listen/add'

/**
 * The session is made without a window of the app. `login` goes into the phone's storage, and
 * `headers` serve the requests that a test sends to the backend itself.
 */
const signedIn = async (sandbox: TestSandbox, by = USER) => {
  const login = (await sandbox.steer('session', { phone: by })) as { token: string }
  return { login, headers: { Authorization: `Bearer ${login.token}` } }
}
/** Logs the user in in another window of the app. */
async function logInElsewhere(page: Page, sandbox: TestSandbox, login: object): Promise<void> {
  // Windows of one origin share localStorage, and a change raises the `storage` event in the
  // others but not in the window that wrote it. Hence the second page: the app under test must
  // learn of the login from outside.
  const other = await page.context().newPage()
  await other.goto(`${sandbox.url}_sandbox/requests`)
  await other.evaluate((entries) => {
    for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, JSON.stringify(value))
  }, login)
}

/** Opens the app as after an earlier start: the phone knows the entry `place` of a list that the backend keeps. */
async function cameBack(page: Page, sandbox: TestSandbox, place = 1): Promise<void> {
  const { login, headers } = await signedIn(sandbox)
  await fetch(`${sandbox.url}tour/user/audio/addCollect?collectId=${BIRD_ARTICLES}`, { headers })
  const list = await (await fetch(`${sandbox.url}tour/user/audio/getUserArticleAudio`, { headers })).json()
  // `at` takes -1 for the last entry, and `curAudioIndex` then keeps -1 as well. The entry must
  // come from the backend's own answer, so the list is filled before it is read.
  const curAudioObj = (list as { data: object[] }).data.at(place)
  await sandbox.keep(page, { ...login, interestFlag: true, audioBtnShow: true, curAudioObj, curAudioIndex: place })
  await sandbox.open(page)
}
/**
 * A change of the hash keeps the document loaded, so a voice or film can go on; a fresh load would
 * end it. `void` keeps the callback from returning the address.
 */
const openAbove = (page: Page, address: string) => page.evaluate((hash) => void (location.hash = hash), address)
const current = (page: Page) => page.locator('[aria-current=true] strong').textContent()

test('the listening list of the last start can be played on, entry by entry', async ({ page, sandbox }) => {
  await cameBack(page, sandbox)
  await button(page, '播放列表').click()
  await button(page, '暂停').waitFor()
  expect(await current(page)).toBe('买第一副望远镜，8倍就够了')

  await button(page, '下一个').click()
  await expect.poll(() => current(page)).toBe('闭上眼睛，先认五种鸟叫')
  const reports = await sandbox.sent(REPORT)
  // Skipping ahead sends one report, for the entry left behind and not for the one that begins. It
  // was not heard to its end, so `completion` is false.
  expect(reports.map(({ body }) => body)).toMatchObject([{ completion: false, courseId: 1002 }])

  // A sound that ends removes its entry from the list, and the next one plays by itself.
  await page.getByRole('slider', { name: '播放进度' }).press('End')
  await expect.poll(() => current(page)).toBe('绿头鸭为什么总是成对出现')
  await expect.poll(async () => (await sandbox.requests(`${LIST}del`)).length).toBe(1)

  await button(page, '定时').click()
  await button(page, '30分钟').click()
  await button(page, '60分钟').waitFor({ state: 'hidden' })
  await button(page, '定时').click()
  // The pattern accepts 29:50 to 29:59, so the time must already be running down and be read
  // within about ten seconds of the choice.
  await page.getByText(/29:5\d/).waitFor()
})

test('a list that failed to load loses no entry when a sound ends', async ({ page, sandbox }) => {
  const path = `${LIST}getUserArticleAudio`
  await cameBack(page, sandbox)
  await sandbox.steer('answers', { path, body: { status: 500, msg: '系统繁忙', data: null }, times: 2 })
  await button(page, '播放列表').click()
  await button(page, '重新加载').waitFor()
  await page.getByRole('slider', { name: '播放进度' }).press('End')
  await page.getByText('音频加载失败').waitFor()
  await button(page, '重新加载').click()
  expect(await current(page)).toBe('买第一副望远镜，8倍就够了')
  // The sound ended while the list was missing. Nothing may be deleted then, and the list that
  // loads afterwards still marks the same entry.
  expect(await sandbox.requests(`${LIST}del`)).toEqual([])
})

test('a sound that failed is loaded again and continues at its place', async ({ page, sandbox }) => {
  const sounds = '**/*.m4a'
  await cameBack(page, sandbox, -1)
  await page.route(sounds, (route) => route.abort())
  await button(page, '播放列表').click()
  await page.getByText('音频加载失败').waitFor()
  await expect.poll(async () => (await sandbox.requests(REPORT)).length).toBe(1)
  await page.unroute(sounds)
  const slider = page.getByRole('slider', { name: '播放进度' })
  // Moving to 20 before playing makes the place visible: a value above 20 shows that the sound,
  // loaded again, went on from there.
  await slider.fill('20')
  await button(page, '播放').click()
  await expect.poll(() => slider.inputValue().then(Number)).toBeGreaterThan(20)
})

test('the entry after a sound that ended in a gap of the network plays once the network is back', async ({
  page,
  sandbox,
}) => {
  await cameBack(page, sandbox)
  await button(page, '播放列表').click()
  // The list has to be loaded before the network goes, or there would be no next entry to move to.
  await button(page, '清空').waitFor()
  await page.context().setOffline(true)
  const slider = page.getByRole('slider', { name: '播放进度' })
  await slider.press('End')
  await page.getByText('音频加载失败').waitFor()
  // A slider at 0 belongs to the new entry. 暂停 then shows that it still means to play, so the
  // return of the network has to start it without a tap.
  expect(await slider.inputValue()).toBe('0')
  await button(page, '暂停').waitFor()
  await page.context().setOffline(false)
  await expect.poll(() => slider.inputValue().then(Number)).toBeGreaterThan(0)
})

test('an icon that was lost in a gap of the network is there once the network is back', async ({ page, sandbox }) => {
  const icon = /pause-fill/
  await page.route(icon, (route) => route.abort())
  await cameBack(page, sandbox)
  // The wait is created before the click, or a quick failure could slip by unseen. `loaded` below
  // is created ahead of its trigger for the same reason.
  const lost = page.waitForEvent('requestfailed', (request) => icon.test(request.url()))
  await button(page, '播放列表').click()
  await lost
  await page.unroute(icon)
  const loaded = page.waitForResponse(icon)
  // Going offline and back raises the browser's `online` event. The block on the icon is already
  // lifted, so the new request can succeed.
  await page.context().setOffline(true)
  await page.context().setOffline(false)
  await loaded
})

test('a list stops playing when it is emptied, and its button disappears', async ({ page, sandbox }) => {
  await cameBack(page, sandbox)
  await button(page, '播放列表').click()
  await button(page, '清空').click()
  await button(page, '确认').click()
  await expect.poll(async () => (await sandbox.requests(`${LIST}delAll`)).length).toBe(1)
  await expect.poll(() => button(page, '播放列表').count()).toBe(0)
})

test('the end of the last entry leaves what another phone of the user has added', async ({ page, sandbox }) => {
  const { login, headers } = await signedIn(sandbox)
  const call = async (path: string) => (await fetch(`${sandbox.url}${LIST.slice(1)}${path}`, { headers })).json()
  const courses = async () => {
    const { data } = (await call('getUserArticleAudio')) as { data: { courseId: number }[] }
    return data.map(({ courseId }) => courseId)
  }
  await call('add?courseId=1002')
  const { data } = (await call('getUserArticleAudio')) as { data: object[] }
  await sandbox.keep(page, { ...login, interestFlag: true, audioBtnShow: true, curAudioObj: data[0], curAudioIndex: 0 })
  await sandbox.open(page)
  await button(page, '播放列表').click()
  await button(page, '暂停').waitFor()
  await button(page, '清空').waitFor()
  // This entry comes after the app has loaded its list, so the app does not know of it. It must
  // delete its own entry alone: emptying the whole list would take 1006 as well.
  await call('add?courseId=1006')
  await page.getByRole('slider', { name: '播放进度' }).press('End')
  await expect.poll(courses).toEqual([1006])
  await expect.poll(() => button(page, '播放列表').count()).toBe(0)
})

test('the next user does not hear the list of the user before, who keeps it', async ({ page, sandbox }) => {
  await cameBack(page, sandbox)
  await button(page, '播放列表').click()
  await button(page, '暂停').waitFor()
  await logInElsewhere(page, sandbox, (await signedIn(sandbox, '13912345679')).login)
  await expect.poll(() => button(page, '播放列表').count()).toBe(0)
  // The old list leaves the phone but not the backend: a change of user must send no deletion for
  // the one who left.
  expect(await sandbox.requests(`${LIST}del`)).toEqual([])
})

test('of a voice and a film only the one that was started last sounds; a film waits until it is in sight', async ({
  page,
  sandbox,
}) => {
  await cameBack(page, sandbox)
  await button(page, '播放列表').click()
  await button(page, '暂停').waitFor()
  await openAbove(page, `${ARTICLE}?id=${CRANE_JOURNEY}`)
  await page.getByText('▶').click()
  const film = page.locator('video')
  const isPaused = () => film.evaluate((player: HTMLVideoElement) => player.paused)
  // `paused` can turn false before a picture has moved, so the time must be above 0 as well.
  const plays = () =>
    expect.poll(() => film.evaluate((player: HTMLVideoElement) => !player.paused && player.currentTime > 0)).toBe(true)
  await plays()
  await sandbox.tapNotification({ kind: 'landmark', id: 7 })
  await expect.poll(isPaused).toBe(true)
  await page.goBack()
  await plays()

  await page.goBack()
  await film.waitFor({ state: 'detached' })
  await page.goBack()
  // 播放 is on offer because the film paused the voice when it started. Closing the film does not
  // wake the voice, so it takes a tap.
  await button(page, '播放').click()
  await button(page, '暂停').waitFor()
})

const FEED = '/pages/newKnowledge/sliderVideo/sliderVideo?id=7001'
const COURSE = `/pages/newKnowledge/courseDetail/newCourseDetail?id=${FIELD_DAYS}`
const isPaused = (page: Page) =>
  page
    .locator('video')
    .first()
    .evaluate((film: HTMLVideoElement) => film.paused)

/** Closes the player of a voice and its page. */
async function backTo(page: Page, address: string): Promise<void> {
  // The first step back closes the player, and its button must be hidden before the second step
  // leaves the page. Callers read `isPaused` just once afterwards, so the page has to settle here.
  await page.goBack()
  await button(page, '暂停').or(button(page, '播放')).waitFor({ state: 'hidden' })
  await page.goBack()
  await expectPage(page, address.replace('/pages/', ''))
  await rest(page)
}

test('a film goes on when its page is back, unless a voice sounds then', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, FEED)
  await expect.poll(() => isPaused(page)).toBe(false)
  const listen = async () => {
    await openAbove(page, `${ARTICLE}?id=${SLEEPING_MALLARDS}`)
    await button(page, '收听文章').click()
    await button(page, '暂停').waitFor()
  }
  await listen()
  await button(page, '暂停').click()
  await button(page, '播放').waitFor()
  await backTo(page, FEED)
  expect(await isPaused(page)).toBe(false)
  await listen()
  await backTo(page, FEED)
  expect(await isPaused(page)).toBe(true)
  // The film is paused at this point, so the browser's `playing` speaks for the voice, which
  // outlives its closed player.
  expect(await page.evaluate(() => navigator.mediaSession.playbackState)).toBe('playing')
})

test.for([
  ['short films', FEED, '/tour/api/community/getBrushMoment'],
  ['a course film', COURSE, '/tour/api/course/course/list/v5'],
] as const)('a voice that began while %s still loaded goes on', async ([, address, path], { page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const films = await holdBack(page, path)
  await sandbox.open(page, address)
  await films.asked()
  await openAbove(page, `${ARTICLE}?id=${SLEEPING_MALLARDS}`)
  await button(page, '收听文章').click()
  await button(page, '暂停').waitFor()
  await backTo(page, address)
  await films.letCome()
  // The films were let in after the return, while the voice sounds. Waiting for a video with a
  // `src` makes sure that there was a film to start, as an empty element counts as paused too.
  await expect.poll(() => page.locator('video[src]').count()).toBeGreaterThan(0)
  expect(await isPaused(page)).toBe(true)
})

test('a film does not take the place of an episode that ends with the page above it', async ({ page, sandbox }) => {
  await sandbox.open(page, COURSE)
  await expect.poll(() => isPaused(page)).toBe(false)
  await openAbove(page, `/pages/adudioPage/index?id=${BEDTIME_SOUNDS}`)
  await page.getByText('大天鹅为什么睡在冰上').click()
  await button(page, '暂停').waitFor()
  await backTo(page, COURSE)
  expect(await isPaused(page)).toBe(true)
})

test('a film that starts while a voice still loads keeps the voice from sounding', async ({ page, sandbox }) => {
  // A handler that does nothing neither answers nor aborts the request, so the voice goes on
  // loading while its button already shows 暂停.
  await page.route('**/*.m4a', () => {})
  await cameBack(page, sandbox)
  await button(page, '播放列表').click()
  await button(page, '暂停').waitFor()
  await openAbove(page, `${ARTICLE}?id=${CRANE_JOURNEY}`)
  await page.getByText('▶').click()
  const film = page.locator('video')
  await expect.poll(() => film.evaluate((player: HTMLVideoElement) => player.currentTime)).toBeGreaterThan(0)
  await page.goBack()
  await film.waitFor({ state: 'detached' })
  await page.goBack()
  await button(page, '播放').waitFor()
})

test('a collection plays episode by episode until its player is closed', async ({ page, sandbox }) => {
  await sandbox.open(page, `/pages/adudioPage/index?id=${BEDTIME_SOUNDS}`)
  await button(page, '关注').waitFor()
  await page.getByText('大天鹅为什么睡在冰上').click()
  await button(page, '暂停').waitFor()
  await button(page, '下一个').click()
  await page.getByRole('heading', { name: '斑头雁翻过喜马拉雅山，专挑冷的时候' }).waitFor()
  await button(page, '收起').click()
  await expect.poll(() => current(page)).toContain('斑头雁')

  // The next episode begins while the player is put away. Its row is marked and leads back to it.
  await page.getByRole('button', { name: /斑头雁翻过/ }).click()
  // Moving to 70 leaves some sound to run, so that the player can be put away before the episode
  // ends.
  await page.getByRole('slider', { name: '播放进度' }).fill('70')
  await button(page, '收起').click()
  await expect.poll(() => current(page)).toContain('一只白鹤的五千公里')
  await page.getByRole('button', { name: /一只白鹤/ }).click()
  await button(page, '关闭').click()
  await expect.poll(() => page.locator('[aria-current=true]').count()).toBe(0)
})

test('an open collection shows the likes of a user who logs in', async ({ page, sandbox }) => {
  await sandbox.open(page, `/pages/adudioPage/index?id=${BEDTIME_SOUNDS}`)
  await page.getByText('大天鹅为什么睡在冰上').click()
  await button(page, '暂停').waitFor()
  const { login, headers } = await signedIn(sandbox)
  const body = JSON.stringify({ courseId: 1006, collectID: String(BEDTIME_SOUNDS) })
  // The like is stored before the login reaches the app, so the open player has to take up the
  // state of the new user by itself.
  await fetch(`${sandbox.url}tour/api/course/like/add`, { method: 'POST', headers, body })
  await logInElsewhere(page, sandbox, login)
  await expect.poll(() => button(page, '点赞').getAttribute('aria-pressed')).toBe('true')
})

/*
 * Exercises the nature calendar: leafing through days, liking, sharing a day as a poster, a
 * gallery of pictures and the making of postcards. Tests that depend on a date install the browser
 * clock before the page opens. Slides are changed with real mouse drags, and the slide in view is
 * the one that is not inert. The postcard tests share a helper that fills in the form and go on
 * from there to the preview and the finished picture.
 */
import type { Page } from 'playwright-core'
import { expect, holdBack, rest, test } from './support/app'
import { button, expectPage, field, fillIn } from './support/forms'
import { USER } from './support/records'

const LIST = '/pages/naturalCalendar/list'
const MONTHS = '/tour/api/article/calendar'

/** A swipe to the left shows the next slide, a swipe to the right the previous one. */
async function swipe(page: Page, to: 'left' | 'right'): Promise<void> {
  // A page takes no taps while it comes in.
  await page.locator('.changing').waitFor({ state: 'detached' })
  // The two ends mirror each other in a window 390 wide: to the left runs from 300 to 90, to the
  // right from 90 to 300.
  const from = to === 'left' ? 300 : 90
  await page.mouse.move(from, 300)
  await page.mouse.down()
  // Several moves in between make it a drag; a single jump would give the carousel only one
  // position to follow.
  await page.mouse.move(390 - from, 300, { steps: 4 })
  await page.mouse.up()
}
const day = (page: Page, title: string) => page.getByRole('heading', { name: title, exact: true })

test('users can leaf back through the days to the first one of the calendar', async ({ page, sandbox }) => {
  // The offset is part of the time, so the instant is the same wherever the test runs.
  await page.clock.install({ time: new Date('2023-07-03T08:00+08:00') })
  await sandbox.open(page, LIST)
  const carousel = page.getByRole('group', { name: '自然日历' })
  const number = carousel.locator(':not([inert]) > article p').first()
  await expect.poll(() => number.innerText()).toBe('03')
  const asked = async () => (await sandbox.requests(MONTHS)).map(({ query }) => `${query.year}-${query.month}`)
  // The two earlier months are requested right at the start, so the swipe from the 1st of July to
  // the 30th of June finds its slide ready.
  await expect.poll(asked).toEqual(['2023-7', '2023-6', '2023-5'])

  for (const expected of ['02', '01', '30', '29']) {
    await swipe(page, 'right')
    await expect.poll(() => number.innerText()).toBe(expected)
  }
  // The arrow key goes the same way as a swipe to the left, to the later day: from 29 to 30.
  await page.keyboard.press('ArrowRight')
  await expect.poll(() => number.innerText()).toBe('30')
  await swipe(page, 'left')
  await expect.poll(() => number.innerText()).toBe('01')
})

test('a current month that failed to load can be loaded again', async ({ page, sandbox }) => {
  await page.clock.install({ time: new Date('2026-12-22T08:00+08:00') })
  await sandbox.steer('answers', { path: MONTHS, status: 500, times: 1 })
  await sandbox.open(page, LIST)
  await button(page, '重新加载').click()
  await day(page, '一年里最长的夜').waitFor()
  await button(page, '返回').click()
  await expectPage(page, 'newHome/newHome')
})

test('a user who leafs to a month that failed to load can load it again', async ({ page, sandbox }) => {
  // On the first day of a month a single swipe back already needs the month before, here June.
  await page.clock.install({ time: new Date('2023-07-01T08:00+08:00') })
  let refused = 0
  await page.route(/month=6/, (route) => {
    refused += 1
    return route.abort()
  })
  await sandbox.open(page, LIST)
  await button(page, '点赞').waitFor()
  await swipe(page, 'right')
  // The swipe to the month sends a second request.
  await expect.poll(() => refused).toBe(2)
  const again = button(page, '重新加载')
  await again.waitFor()
  // The block goes before the tap; otherwise the repeated request would be refused as well.
  await page.unroute(/month=6/)
  await again.click()
  await page.getByText('30', { exact: true }).waitFor()
})

test('a refused like is undone together with its count; each user has their own likes', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.steer('answers', {
    path: '/tour/api/article/like/add',
    body: { status: 500, msg: '稍后再试' },
    times: 1,
  })
  await sandbox.open(page, LIST)
  const heart = button(page, '点赞')
  const count = page.locator(':not([inert]) > article .count')
  const before = await count.innerText()
  await heart.click()
  await page.getByText('稍后再试').waitFor()
  // Both are read at once, without polling: when the message is up, the heart and the number must
  // already be back.
  expect([await heart.getAttribute('aria-pressed'), await count.innerText()]).toEqual(['false', before])
  await heart.click()
  await expect.poll(() => count.innerText()).toBe(String(Number(before) + 1))
  await expect.poll(() => sandbox.requests('/tour/api/article/like/add')).toHaveLength(2)
  await sandbox.signInElsewhere(page, '13712345678')
  // The day on show was liked by the first user. After the change of user the heart must follow
  // the new one without the page being opened again.
  await expect.poll(() => heart.getAttribute('aria-pressed')).toBe('false')
})

test('a day becomes a poster of the size of the window, to share', async ({ page, sandbox }) => {
  await sandbox.open(page, LIST)
  await button(page, '分享').click()
  const poster = page.getByRole('img', { name: '分享海报' })
  await poster.waitFor()
  // The natural size is that of the picture's own pixels, whatever size it is displayed at.
  const size = () => poster.evaluate((picture: HTMLImageElement) => [picture.naturalWidth, picture.naturalHeight])
  expect(await size()).toEqual([390, 844])
  // A foldable is opened.
  await page.setViewportSize({ width: 700, height: 800 })
  // The poster is made again for the new window, which takes a moment, hence the polling.
  await expect.poll(size).toEqual([700, 800])
  await button(page, '微信好友').click()
  const shared = async () => (await sandbox.requests('/partners/share')).map(({ body }) => body)
  await expect.poll(shared).toHaveLength(1)
  // The dot at the end asks for at least one character of data, so an empty picture does not pass.
  const picture = expect.stringMatching(/^data:image\/png;base64,./)
  expect(await shared()).toEqual([['WXSceneSession', { kind: 'picture', picture }]])
  await expect.poll(() => poster.isVisible()).toBe(false)
})

test('the gallery continues to both sides of its picture, also after a failed start, and keeps its place', async ({
  page,
  sandbox,
}) => {
  const paths = ['next', 'prev'].map((way) => `/cms/remote/article/${way}`)
  // The waits are set up before the page opens, as both requests leave during its start. The
  // answer with status 500 counts as a response too.
  const answered = paths.map((path) => page.waitForResponse(`**${path}**`))
  await sandbox.steer('answers', { path: paths[0]!, status: 500, times: 1 })
  const imgSrc = encodeURIComponent(`${sandbox.url}content/scene/dawn-hills-water-1-screen.jpg`)
  await sandbox.open(page, `/pages/naturalCalendar/newList?id=41020&content=晨雾&imgSrc=${imgSrc}`)
  const shown = page.locator(':not([inert]) > article .content')
  await expect.poll(() => shown.innerText()).toBe('晨雾')
  await Promise.all(answered)
  await rest(page)

  // The way forward failed to load, so this swipe finds no next slide. It makes the gallery load
  // again instead.
  await swipe(page, 'left')
  await expect.poll(() => page.locator('article').count()).toBeGreaterThan(5)
  // Pictures have been added around the first one, and it must stay in view although its position
  // among the slides has changed.
  expect(await shown.innerText()).toBe('晨雾')
  await swipe(page, 'left')
  await expect.poll(() => shown.innerText()).not.toBe('晨雾')
  await swipe(page, 'right')
  await expect.poll(() => shown.innerText()).toBe('晨雾')

  // The download may start right after the permission is given, so the listener has to exist
  // before the taps.
  const saved = page.waitForEvent('download')
  await button(page, '保存图片').click()
  await button(page, '允许').click()
  await saved
  await page.getByText('图片保存成功').waitFor()
})

const letter = (picture: string) => `/pages/naturalCalendar/createLetter?des=长夜&src=${encodeURIComponent(picture)}`

async function write(page: Page): Promise<void> {
  // The form is still empty here, so the tap must bring the message about the missing name and no
  // preview.
  await button(page, '生成预览图').click()
  await page.getByText('记得要填写TA的称呼').waitFor()
  await fillIn(page, { 'To :': '小满', 'From :': '阿屿', 祝福语: '见字如面' })
  // The counter counts characters: the four of the message out of 60.
  await page.getByText('4/60字').waitFor()
}

test('a day of the calendar becomes a postcard, with a phrase in handwriting', async ({ page, sandbox }) => {
  await sandbox.steer('device', { platform: 'ios', model: 'iPhone 15' })
  await sandbox.signIn(page, USER)
  await sandbox.open(page, LIST)
  await button(page, '明信片').click()
  await write(page)
  const message = field(page, '祝福语')
  await button(page, '选择祝福语').click()
  // A phrase appears in the field as soon as the choice opens. Cancelling has to bring back the
  // text that the user wrote.
  await expect.poll(() => message.inputValue()).toContain('第一个想到的人是你')
  await button(page, '取消').click()
  await expect.poll(() => message.inputValue()).toBe('见字如面')
  await button(page, '选择祝福语').click()
  await page.getByRole('tab', { name: '生日' }).click()
  await expect.poll(() => message.inputValue()).toContain('年轮')
  const first = page.getByRole('button', { name: '又一圈年轮' })
  await first.click()
  await button(page, '确定').click()
  await first.click()
  await button(page, '确定').click()
  await first.waitFor({ state: 'detached' })

  // A tap before all the pictures have come makes the postcard, too.
  const logo = await holdBack(page, '/text-logo.png')
  await button(page, '生成预览图').click()
  // Once the logo has been asked for and is held back, the next tap surely comes before all the
  // pictures are there.
  await logo.asked()
  await button(page, '生成明信片').click()
  await page.getByText('明信片制作中').waitFor()
  await logo.letCome()
  const made = page.getByRole('img', { name: '明信片', exact: true })
  await made.waitFor()
  // The picture on show has an address in the upload folder, so it was stored first and is not
  // just a local drawing.
  expect(await made.getAttribute('src')).toMatch(/\/content\/upload\/\d{4}\/\d\d\/\d\d\/\d{13}\.png\?imageMogr2/)
  // The card is drawn at four times its layout size: 390 by 780 becomes 1560 by 3120 pixels.
  await expect
    .poll(() => made.evaluate((picture: HTMLImageElement) => [picture.naturalWidth, picture.naturalHeight]))
    .toEqual([4 * 390, 4 * 780])
  await button(page, '发给朋友').click()
  await expect.poll(() => sandbox.requests('/partners/share')).toHaveLength(1)
})

test('a postcard shows its whole message, line by line', async ({ page, sandbox }) => {
  await sandbox.open(page, letter(`${sandbox.url}content/scene/dawn-hills-water-1.jpg`))
  await write(page)
  // Exactly 60 characters with the line breaks: 40, then 2 breaks, 2 characters, 1 break and 15.
  // That is the limit of the field, with a long line that must wrap and an empty one that must
  // stay.
  const message = `${'国'.repeat(40)}\n\n安好\n${'雪'.repeat(15)}`
  await fillIn(page, { 祝福语: message })
  await button(page, '生成预览图').click()
  const written = page.locator('#pagePoster .content')
  await expect.poll(() => written.innerText()).toBe(message)
  // A difference of 0 means that no line is cut off below the edge of the box.
  await expect.poll(() => written.evaluate((text) => text.scrollHeight - text.clientHeight)).toBe(0)
})

test('handwriting whose files were lost comes with the next preview', async ({ page, sandbox }) => {
  const files = '**/long-cang-*'
  await page.route(files, (route) => route.abort())
  await sandbox.open(page, letter(`${sandbox.url}content/scene/dawn-hills-water-1.jpg`))
  await write(page)
  // True as soon as one font face of the document has the given status.
  const handwriting = (state: FontFaceLoadStatus) =>
    page.evaluate((status) => [...document.fonts].some((face) => face.status === status), state)
  await button(page, '生成预览图').click()
  await expect.poll(() => handwriting('error')).toBe(true)
  await page.unroute(files)
  await button(page, '返回').click()
  await button(page, '生成预览图').click()
  await expect.poll(() => handwriting('loaded')).toBe(true)
  // A face that failed keeps its error status for good, so the failed ones must be gone, not
  // merely joined by new ones.
  await expect.poll(() => handwriting('error')).toBe(false)
})

test('a postcard without the picture of its day fails with a message after half a minute, then tries again', async ({
  page,
  sandbox,
}) => {
  // Installed before the page opens, so that the app's timers run on the clock which the test
  // stops later.
  await page.clock.install()
  await sandbox.open(page, letter(`${sandbox.url}content/nothing.jpg`))
  await write(page)
  await button(page, '生成预览图').click()
  await button(page, '生成明信片').waitFor()
  // From here on only the test moves the clock.
  await page.clock.pauseAt(Date.now() + 60_000)
  await button(page, '生成明信片').click()
  await page.clock.runFor(28_000)
  const told = page.getByText('请检查您的网络是否正常')
  // Nothing is told after 28 seconds; the second that follows brings the message, at 29 in all.
  expect(await told.isVisible()).toBe(false)
  await page.clock.runFor(1000)
  await told.waitFor()
  // No upload was tried, so a card without its picture is never stored.
  expect(await sandbox.requests('/bucket')).toEqual([])
  // The same address now yields a picture, which lets the next try succeed without reopening the
  // page.
  await page.route('**/content/nothing.jpg**', (route) => route.fulfill({ path: 'public/icons/32.png' }))
  // A button takes no click from the moment in which it appears, nor a second tap right after the first. A key always counts.
  await page.clock.runFor(1000)
  await button(page, '生成明信片').press('Enter')
  // The clock stands still, so each round of the poll pushes it on by a second; without that the
  // app's timers would never fire.
  await expect.poll(() => page.clock.runFor(1000).then(() => sandbox.requests('/bucket'))).not.toEqual([])
})

import type { Browser, Page } from 'playwright-core'
import sharp from 'sharp'
import type { ThemeLandmark } from '../src/api/records/landmark'
import { median, openSlowPage, startMapBrowser, type SlowPage } from './chromium'

const POINTS = '/tour/remote/landmark/getLandmarkPoints'
const LANDMARK = '/tour/remote/landmark/getLandmarkById'
const OPENING = 6000
const PAN_SECONDS = 5
const FLIGHT_SECONDS = 1.3

const steer = (url: string, rule: object) =>
  fetch(`${url}_sandbox/answers`, { method: 'POST', body: JSON.stringify(rule) })

/** Gives the map two distant landmarks to fly between, and `others` more all over the world. */
async function layOut(url: string, others: number): Promise<void> {
  await steer(url, { path: POINTS })
  const { data } = (await (await fetch(url + POINTS.slice(1))).json()) as { data: ThemeLandmark[] }
  const [first, second] = data as [ThemeLandmark, ThemeLandmark]
  const points = Array.from({ length: others }, (_, index) => ({
    ...data[index % data.length]!,
    id: 10_000 + index,
    latitude: -50 + ((index * 7.31) % 120),
    longitude: -180 + ((index * 3.17) % 360),
  }))
  const ends = [
    { ...first, latitude: 30, longitude: 100, scale: 3, scaleBar: 4 },
    { ...second, latitude: 22, longitude: 112, scale: 3, scaleBar: 4 },
  ]
  await steer(url, { path: POINTS, body: { status: 200, msg: '', data: [...ends, ...points] } })
}

/** True when the picture has a red area larger than a marker. */
async function hasHole(frame: string): Promise<boolean> {
  const pixels = await sharp(Buffer.from(frame, 'base64')).removeAlpha().raw().toBuffer()
  const red = pixels.filter((value, at) => at % 3 === 0 && value > 200 && pixels[at + 1]! < 60 && pixels[at + 2]! < 60)
  return red.length > pixels.length / 300
}

/** Opens the explore tab. Answers for how many ms land was missing, so that the red background showed. */
async function openMap({ page, session }: SlowPage): Promise<number> {
  const frames: { at: number; picture: string }[] = []
  session.on('Page.screencastFrame', ({ data, metadata, sessionId }) => {
    frames.push({ at: metadata.timestamp! * 1000, picture: data })
    void session.send('Page.screencastFrameAck', { sessionId })
  })
  await page.addStyleTag({ content: '.map { background-color: red !important }' })
  await session.send('Page.startScreencast', { format: 'jpeg' })
  await page.getByRole('button', { name: '探索' }).click()
  await page.waitForTimeout(OPENING)
  await session.send('Page.stopScreencast')
  let holes = 0
  for (const [index, { at, picture }] of frames.entries()) {
    if (await hasHole(picture)) holes += (frames[index + 1]?.at ?? at) - at
  }
  return holes
}

/** The share of late frames in % from now on. */
function lateFrames(page: Page, seconds: number): Promise<number> {
  return page.evaluate(async (duration) => {
    const frame = 1000 / 60
    const begun = performance.now()
    let last = begun
    let late = 0
    while (last - begun < duration * 1000) {
      const now = await new Promise<number>((resolve) => requestAnimationFrame(resolve))
      late += Math.max(0, Math.round((now - last) / frame) - 1)
      last = now
    }
    return (late / ((last - begun) / frame)) * 100
  }, seconds)
}

async function lateFramesOfPan(page: Page): Promise<number> {
  await page.mouse.move(200, 300)
  await page.mouse.down()
  const late = lateFrames(page, PAN_SECONDS)
  for (const end = Date.now() + PAN_SECONDS * 1000; Date.now() < end;) {
    const turn = (end - Date.now()) / 600
    await page.mouse.move(200 + Math.sin(turn) * 120, 300 + Math.sin(turn / 1.7) * 120)
  }
  await page.mouse.up()
  return late
}

export interface MapFigures {
  /** The time in ms for which land was missing when the map opened. */
  holes: number
  pan: number
  flight: number
  /** The time in ms from a tap on the sheet to the next paint. */
  tap: number
}

/** Measures the explore tab with two landmarks and `others` more. */
async function measureMap(browser: Browser, url: string, others: number): Promise<MapFigures> {
  await layOut(url, others)
  // Without a graphics card the CPU fills the pixels: four times as many would hide what the markers cost.
  const slowPage = await openSlowPage(browser, { deviceScaleFactor: 1, reducedMotion: 'no-preference' })
  const { page } = slowPage
  const session = await fetch(`${url}_sandbox/session`, { method: 'POST', body: '{"phone":"13900000000"}' })
  await page.addInitScript(
    (entries) => {
      for (const [name, value] of Object.entries(entries)) localStorage.setItem(name, JSON.stringify(value))
    },
    (await session.json()) as object,
  )
  await page.goto(url)
  const holes = await openMap(slowPage)
  const pan = await lateFramesOfPan(page)
  await page.getByRole('button', { name: '重置' }).click()
  await page.waitForTimeout(1500)

  // Of two markers tapped at once, the map flies to the second one.
  await steer(url, { path: LANDMARK, delay: 300 })
  await page.evaluate(() => {
    const markers = [...document.querySelectorAll<HTMLElement>('.marker')].slice(0, 2)
    for (const marker of markers) marker.click()
  })
  await page.waitForTimeout(250)
  const flight = await lateFrames(page, FLIGHT_SECONDS)
  const heart = page.getByRole('button', { name: '收藏' })
  const taps: number[] = []
  for (let run = 0; run < 5; run += 1) {
    taps.push(
      await heart.evaluate(async (button) => {
        const begun = performance.now()
        ;(button as HTMLElement).click()
        await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
        return performance.now() - begun
      }),
    )
  }
  await steer(url, { path: LANDMARK })
  await page.context().close()
  return { holes, pan, flight, tap: median(taps) }
}

const RUNS = 3

/** Measures both maps in turns, since the load of the machine changes. */
export async function compareMaps(url: string): Promise<Record<'empty' | 'full', MapFigures>> {
  const browser = await startMapBrowser()
  const runs = { empty: [] as MapFigures[], full: [] as MapFigures[] }
  for (let run = 0; run < RUNS; run += 1) {
    runs.empty.push(await measureMap(browser, url, 0))
    runs.full.push(await measureMap(browser, url, 2000))
  }
  await browser.close()
  const middle = (figures: MapFigures[]): MapFigures => ({
    holes: median(figures.map(({ holes }) => holes)),
    pan: median(figures.map(({ pan }) => pan)),
    flight: median(figures.map(({ flight }) => flight)),
    tap: median(figures.map(({ tap }) => tap)),
  })
  return { empty: middle(runs.empty), full: middle(runs.full) }
}

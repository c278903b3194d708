import type { Browser } from 'playwright-core'
import { openSlowPage, type SlowPage } from './chromium'

const FEED = '#/pages/newKnowledge/sliderVideo/sliderVideo?id=7001'
const SWIPES = 10
/** The time in ms that people look at a film before they swipe on. */
const LOOK = 1200
/** A network with 4 Mbit/s. */
const network = { offline: false, latency: 40, downloadThroughput: 500_000, uploadThroughput: 125_000 }

/** The time in ms from the moment that the finger lifts until the next film moves. */
async function nextFilmMoves(): Promise<number> {
  const before = document.querySelector('.cell:not([inert])')
  await new Promise((resolve) => addEventListener('touchend', resolve, { once: true, capture: true }))
  const lifted = performance.now()
  for (;;) {
    const cell = document.querySelector('.cell:not([inert])')!
    const { top } = cell.getBoundingClientRect()
    const film = [...document.querySelectorAll('video')].find((player) => player.getBoundingClientRect().top === top)
    if (cell !== before && film && !film.paused && film.currentTime) return performance.now() - lifted
    await new Promise(requestAnimationFrame)
  }
}

async function swipe({ session }: SlowPage): Promise<void> {
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 150, y }] })
  await touch('touchStart', 680)
  for (let y = 640; y >= 160; y -= 40) await touch('touchMove', y)
  await touch('touchEnd')
}

/** The times until the next film moves, for swipes through the short-video feed on a slow network. */
export async function swipeFilms(browser: Browser, url: string): Promise<number[]> {
  const feed = await openSlowPage(browser)
  await feed.session.send('Network.enable')
  await feed.session.send('Network.emulateNetworkConditions', network)
  await feed.page.goto(url + FEED)
  await feed.page.waitForFunction(() => [...document.querySelectorAll('video')].some((film) => film.currentTime > 0))
  const times: number[] = []
  for (let swipes = 0; swipes < SWIPES; swipes += 1) {
    await feed.page.waitForTimeout(LOOK)
    const moves = feed.page.evaluate(nextFilmMoves)
    await swipe(feed)
    times.push(await moves)
  }
  await feed.page.context().close()
  return times
}

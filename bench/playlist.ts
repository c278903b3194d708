/*
 * Times how long the listening list takes to open. The sandbox's session goes into local storage
 * before the app's own scripts run, and a routed answer supplies the entries, so the list does not
 * depend on what the server holds. Each round then taps the button, waits for a row and goes back
 * until the rows are gone.
 */
import type { Browser } from 'playwright-core'
import { median, openSlowPage } from './chromium'

const ENTRIES = 220
const RUNS = 5

/** The time in ms from the tap on the floating button to the frame that shows a full listening list. */
export async function openPlaylist(browser: Browser, url: string): Promise<number> {
  const { page } = await openSlowPage(browser)
  const phone = { method: 'POST', body: JSON.stringify({ phone: '13800138000' }) }
  const login = (await (await fetch(`${url}_sandbox/session`, phone)).json()) as Record<string, unknown>
  const list = Array.from({ length: ENTRIES }, (_, id) => ({
    id,
    courseId: id,
    title: `第${id}篇`,
    nickname: '陆小满',
    imageInput: '',
    url: `${url}content/media/morning.m4a`,
    durations: 60,
    collectName: '认识身边的鸟',
  }))
  await page.route('**/getUserArticleAudio*', (route) => route.fulfill({ json: { status: 200, msg: '', data: list } }))
  const kept = { ...login, audioBtnShow: true, curAudioObj: list[0], curAudioIndex: 0 }
  await page.addInitScript((entries) => {
    for (const [name, value] of Object.entries(entries)) localStorage.setItem(name, JSON.stringify(value))
  }, kept)
  await page.goto(url)
  const button = page.getByRole('button', { name: '播放列表' })
  const rows = page.locator('.audio-list .row')
  const times: number[] = []
  // Runs 0 to 5 make six rounds, so five times are left once the first is dropped.
  for (let run = 0; run <= RUNS; run += 1) {
    const time = await button.evaluate(
      (element) =>
        new Promise<number>((resolve) => {
          const begun = performance.now()
          // The watcher stands before the click, so rows that appear at once are caught too.
          const watcher = new MutationObserver(() => {
            if (!document.querySelector('.audio-list .row')) return
            watcher.disconnect()
            // A frame callback runs before the paint, and the timeout set in it comes after, so
            // the time includes drawing the frame.
            requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - begun)))
          })
          watcher.observe(document.body, { childList: true, subtree: true })
          ;(element as HTMLElement).click()
        }),
    )
    times.push(time)
    await page.goBack()
    await rows.first().waitFor({ state: 'detached' })
  }
  await page.context().close()
  // The first run does not count, since the list still had to load.
  return median(times.slice(1))
}

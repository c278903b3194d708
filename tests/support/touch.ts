import type { Locator, Page } from 'playwright-core'
import { rest } from './app'

type Place = readonly [x: number, y: number]

/** Waits until the page in front has come in and is drawn, since a finger can't move anything before. */
async function hasComeIn(page: Page): Promise<void> {
  await page.evaluate(async () => {
    const moves = [...document.querySelectorAll('.window')].flatMap((window) => window.getAnimations())
    await Promise.allSettled(moves.map((move) => move.finished))
  })
  await rest(page)
}

/** Moves one finger from place to place. `meanwhile` runs when the finger has begun to move. */
export async function swipe(page: Page, [x, y]: Place, to: Place, meanwhile?: () => Promise<void>): Promise<void> {
  await hasComeIn(page)
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints })
  const moveTo = (step: number) =>
    touch('touchMove', { x: x + ((to[0] - x) * step) / 8, y: y + ((to[1] - y) * step) / 8 })
  // The finger moves at once: on a busy machine, waiting for an answer first would make a long press.
  await Promise.all([touch('touchStart', { x, y }), moveTo(1)])
  await meanwhile?.()
  for (let step = 2; step <= 8; step += 1) await moveTo(step)
  await touch('touchEnd')
  await session.detach()
}

/** Keeps a finger on an element until `result` shows. */
export async function longPress(element: Locator, result: Locator): Promise<void> {
  const { mouse } = element.page()
  await element.hover()
  await mouse.down()
  await result.waitFor()
  await mouse.up()
}

/** From now on popups take their time to close, and the button is pressed again meanwhile, as by an impatient user. */
export async function pressWhileItCloses(button: Locator): Promise<void> {
  await button.page().emulateMedia({ reducedMotion: 'no-preference' })
  await button.evaluate((element: HTMLElement) => {
    const popup = element.closest('[role=dialog]')!
    const press = () => popup.className.includes('leave') && element.click()
    new MutationObserver(press).observe(popup, { attributeFilter: ['class'] })
  })
}

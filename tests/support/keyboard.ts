import type { Page } from 'playwright-core'

/** As high as the keyboard of a phone with a window of 844 px. */
export const KEYBOARD = 336

/**
 * From now on a keyboard covers the foot of the window while a text field has the focus. As on phones, the browser
 * reports it only once it has moved. Call this before the app opens.
 */
export async function showKeyboard(page: Page): Promise<void> {
  await page.addInitScript((height) => {
    const screen = Object.assign(new EventTarget(), { height: innerHeight, offsetTop: 0, scale: 1 })
    Object.defineProperty(window, 'visualViewport', { value: screen })
    const move = () =>
      setTimeout(() => {
        const isOpen = document.activeElement?.matches('input, textarea, [contenteditable=true]')
        const left = innerHeight - (isOpen ? height : 0)
        if (left === screen.height) return
        screen.height = left
        screen.dispatchEvent(new Event('resize'))
      }, 100)
    addEventListener('focusin', move)
    addEventListener('focusout', move)
  }, KEYBOARD)
}

/** The window moves up, as browsers move it to show a field, and as a finger does. */
export const moveWindowUp = (page: Page, by: number): Promise<unknown> =>
  page.evaluate((offsetTop) => {
    Object.assign(window.visualViewport!, { offsetTop }).dispatchEvent(new Event('scroll'))
  }, by)

/** Types a word that the keyboard still underlines, since it may change it. */
export async function compose(page: Page, text: string): Promise<void> {
  const session = await page.context().newCDPSession(page)
  await session.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  await session.detach()
}

import type { Page } from 'playwright-core'

/** Reasons why the page shows no contents: another page is open, a part is empty or has failed, or a message shows. */
export const lacks = (page: Page, path: string): Promise<string[]> =>
  page.evaluate((expected) => {
    const front = document.querySelector<HTMLElement>('[data-route]:not([inert])')
    if (front?.dataset.route !== expected) return [`left for ${front?.dataset.route}`]
    const signs = [...front.querySelectorAll<HTMLElement>('.state'), ...document.querySelectorAll('.stack ~ * > .note')]
    return signs
      .filter((sign) => sign.checkVisibility({ visibilityProperty: true }))
      .map((sign) => `no contents: ${sign.textContent}`)
  }, path)

import type { Page } from 'playwright-core'
import { buildUrl, type QueryInput } from '../../src/platform/address'
import { awaitedAddress, errorsOf, HOME } from './app'
import { PATIENCE } from './patience'

/** Goes from page to page in one running app and collects faults about which a person would complain. */
export class Visitor {
  private readonly complaints: string[]

  constructor(
    readonly page: Page,
    readonly url: string,
  ) {
    this.complaints = errorsOf(page)
  }

  /** Opens a page and answers its faults. `check` looks for more of them once the page has come to rest. */
  async visit(
    path: string,
    query: QueryInput,
    check?: (page: Page, path: string) => Promise<string[]>,
  ): Promise<string[]> {
    await this.show(path, query)
    if (!(await this.page.evaluate(hasWayOut))) this.complaints.push('no way back')
    if (check) this.complaints.push(...(await check(this.page, path)))
    await this.open(HOME)
    return this.complaints.splice(0)
  }

  /** Opens a page and lets it come to rest. */
  async show(path: string, query: QueryInput): Promise<void> {
    await this.open(path, query)
    await this.rest()
  }

  private async open(path: string, query: QueryInput = {}): Promise<void> {
    // The search begins before the page opens, since one page shows for three seconds only.
    const shown = this.page.locator(`[data-route="${path}"]:not([inert])`).waitFor()
    const opened = shown.catch(() => this.complaints.push(`${path} did not open`))
    await this.page.goto(`${this.url}#${buildUrl(`/${path}`, query)}`)
    await opened
  }

  /** Waits until no request is under way, no loading sign shows, and the page has nothing left to do. */
  private async rest(): Promise<void> {
    const end = Date.now() + PATIENCE
    let awaited: string | undefined
    do {
      const busy = await this.page.evaluate(busyMark)
      awaited = busy || awaitedAddress(this.page)
    } while (awaited && Date.now() < end)
    if (awaited) this.complaints.push(`still loading: ${awaited}`)
  }
}

/** The loading sign that still shows when the page has nothing left to do by itself, '' for none. */
async function busyMark(): Promise<string> {
  for (let turn = 0; turn < 2; turn += 1) {
    await new Promise((resolve) => requestIdleCallback(resolve, { timeout: 1000 }))
  }
  const marks = '.changing, .spinner, .skeleton, .van-loading, .van-skeleton, [aria-busy=true], [aria-label=加载中]'
  const mark = [...document.querySelectorAll(marks)].find(
    (element) => !element.closest('[inert]') && element.checkVisibility({ visibilityProperty: true }),
  )
  return mark ? `<${mark.localName} class="${mark.className}">` : ''
}

/** True when a finger can reach the tab bar or a button that leads away. A map takes no taps while its sheet moves. */
async function hasWayOut(): Promise<boolean> {
  while (document.querySelector('.window:not([inert]) .sheet-moving')) await new Promise(requestAnimationFrame)
  const controls = [...document.querySelectorAll<HTMLElement>('button, a, [role=button]')]
  return controls.some((control) => {
    const leads = /返回|关闭|取消|跳过/.test(control.ariaLabel ?? control.innerText) || control.closest('nav.tabs')
    const { x, y, width, height } = control.getBoundingClientRect()
    return leads && control.contains(document.elementFromPoint(x + width / 2, y + height / 2))
  })
}

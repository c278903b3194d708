import type { Page } from 'playwright-core'
import { buildUrl, type QueryInput } from '../../src/platform/address'
import { errorsOf } from './app'
import { PATIENCE } from './patience'

export const HOME = 'pages/newHome/newHome'
const QUIET = 100

/** Goes from page to page in one running app and tells what a person would complain about. */
export class Visitor {
  private readonly complaints: string[]
  private underWay = 0

  constructor(
    private readonly page: Page,
    private readonly url: string,
  ) {
    this.complaints = errorsOf(page)
    page.on('request', (request) => void (this.underWay += request.resourceType() === 'eventsource' ? 0 : 1))
    page.on('requestfinished', () => void (this.underWay -= 1))
    page.on('requestfailed', () => void (this.underWay -= 1))
  }

  async visit(path: string, query: QueryInput): Promise<string[]> {
    await this.open(path, query)
    const busy = await this.settled()
    if (busy) this.complaints.push(`still loading after ${PATIENCE} ms: ${busy}`)
    if (!(await this.page.evaluate(hasWayOut))) this.complaints.push('no way back')
    await this.open(HOME)
    return this.complaints.splice(0)
  }

  private async open(path: string, query: QueryInput = {}): Promise<void> {
    await this.page.goto(`${this.url}#${buildUrl(`/${path}`, query)}`)
    const opened = this.page.locator(`[data-route="${path}"]:not([inert])`).waitFor({ timeout: PATIENCE })
    await opened.catch(() => this.complaints.push(`${path} did not open`))
  }

  /** Waits until nothing is under way; otherwise tells the mark that still turns. */
  private async settled(): Promise<string> {
    const end = Date.now() + PATIENCE
    let busy = ''
    let quietSince = 0
    while (Date.now() < end) {
      busy = await this.page.evaluate(busyMark)
      if (busy || this.underWay) quietSince = 0
      else if (!quietSince) quietSince = Date.now()
      else if (Date.now() - quietSince > QUIET) return ''
      await this.page.waitForTimeout(20)
    }
    return busy
  }
}

function busyMark(): string {
  const marks = '.spinner, .skeleton, .van-loading, .van-skeleton, [aria-busy=true], [aria-label=加载中]'
  const mark = [...document.querySelectorAll(marks)].find(
    (element) => !element.closest('[inert]') && element.checkVisibility({ visibilityProperty: true }),
  )
  return mark ? `<${mark.localName} class="${mark.className}">` : ''
}

/** A button that leads away, or the tab bar, where a finger reaches it. */
function hasWayOut(): boolean {
  const controls = [...document.querySelectorAll<HTMLElement>('button, a, [role=button]')]
  return controls.some((control) => {
    const leads = /返回|关闭|取消|跳过/.test(control.ariaLabel ?? control.innerText) || control.closest('nav.tabs')
    const { x, y, width, height } = control.getBoundingClientRect()
    return leads && control.contains(document.elementFromPoint(x + width / 2, y + height / 2))
  })
}

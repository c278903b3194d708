/**
 * The browser's history mirrors the page stack: entry 0 is a floor, entry n the nth page.
 * The floor makes the back key heard on the lowest page.
 */
import { buildUrl, pageAddress, type Query } from './address'

interface Mark {
  depth: number
  route?: string
  query?: Query
}

let depth = 0
let arrived: (() => void) | undefined
let moving: Promise<void> = Promise.resolve()

const markNow = () => (history.state ?? {}) as Partial<Mark>

/** The page that the app was opened with, also from before a reload. */
export function openedAddress(): string {
  const { route, query } = markNow()
  if (route) return buildUrl(`/${route}`, query)
  const hash = location.hash.slice(1)
  return hash.startsWith('/pages/') ? hash : ''
}

/** Moves without being taken for the back key, one move after the other. */
const move = (steps: number): Promise<void> => (moving = moving.then(() => (steps ? go(steps) : undefined)))

function go(steps: number): Promise<void> {
  return new Promise((resolve) => {
    arrived = () => {
      clearTimeout(timer)
      arrived = undefined
      resolve()
    }
    const timer = setTimeout(arrived, 400)
    history.go(steps)
  })
}

export async function startHistory(
  onBack: (pages: number) => boolean,
  onAddress: (address: string) => void,
): Promise<void> {
  addEventListener('popstate', () => {
    if (arrived) return arrived()
    if (!history.state) return void takeTyped(onAddress)
    const target = markNow().depth ?? 0
    const steps = depth - target
    if (steps <= 0 || onBack(steps)) void move(steps)
    else depth = target
  })
  await move(-(markNow().depth ?? 0))
  history.replaceState({ depth: 0 } satisfies Mark, '', `${location.pathname}${location.search}`)
}

/** An address typed while the app runs has made an entry that is not the app's own. */
async function takeTyped(onAddress: (address: string) => void): Promise<void> {
  const { hash } = location
  const address = openedAddress()
  await move(-1)
  if (address && hash !== location.hash) onAddress(address)
}

/** Brings the history to `pages` entries, the last of which shows this page. */
export async function mirror(pages: number, route: string, query: Query): Promise<void> {
  await move(Math.min(0, pages - depth))
  const mark: [Mark, string, string] = [{ depth: pages, route, query }, '', `#/${pageAddress(route, query)}`]
  if (pages > depth) history.pushState(...mark)
  else history.replaceState(...mark)
  depth = pages
}

/** From the floor: past it lies whatever was open before the app. */
export const leaveApp = (): void => history.back()

/**
 * The browser's history mirrors the page stack: entry 0 is a floor, entry n the nth page.
 * The floor makes the back key heard on the lowest page.
 */
import { buildUrl, type Query } from './address'

interface Mark {
  depth: number
  route?: string
  query?: Query
}

let depth = 0
let awaited: (() => void) | undefined

const markNow = () => (history.state ?? {}) as Partial<Mark>

/** The page that the app was opened with, and the stack's place in the history from before a reload. */
export function openedAddress(): string {
  const { route, query } = markNow()
  if (route) return buildUrl(`/${route}`, query)
  const hash = location.hash.slice(1)
  return hash.startsWith('/pages/') ? hash : ''
}

/** Moves without being taken for the back key. */
function move(steps: number): Promise<void> {
  if (!steps) return Promise.resolve()
  return new Promise((resolve) => {
    const done = () => {
      clearTimeout(timer)
      awaited = undefined
      resolve()
    }
    const timer = setTimeout(done, 400)
    awaited = done
    history.go(steps)
  })
}

export async function startHistory(onBack: (pages: number) => boolean): Promise<void> {
  addEventListener('popstate', () => {
    const target = markNow().depth ?? 0
    if (awaited) return awaited()
    const steps = depth - target
    if (steps <= 0 || onBack(steps)) return void move(steps)
    depth = target
  })
  await move(-(markNow().depth ?? 0))
  history.replaceState({ depth: 0 } satisfies Mark, '', `${location.pathname}${location.search}`)
}

/** Brings the history to `pages` entries, the last of which shows this page. */
export async function mirror(pages: number, route: string, query: Query): Promise<void> {
  if (depth > pages) {
    await move(pages - depth)
    depth = pages
  }
  const mark: Mark = { depth: pages, route, query }
  const { chainRef: _, ...shown } = query
  const address = `#${buildUrl(`/${route}`, shown)}`
  if (depth === pages) history.replaceState(mark, '', address)
  else history.pushState(mark, '', address)
  depth = pages
}

/** From the floor: past it lies whatever was open before the app. */
export const leaveApp = (): void => history.back()

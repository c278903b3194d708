/**
 * The back key leads back through the browser's entries. So the app keeps spare entries below the front one, which has
 * the address of the page in front. When the key leads to a spare one, the app closes a layer or a page and returns.
 *
 * | what happens                                 | the app's entries then, the browser's in brackets |
 * | -------------------------------------------- | ------------------------------------------------- |
 * | the app starts                               | spare [front]                                     |
 * | the first tap                                | spare spare spare [front]                         |
 * | a page opens or closes                       | the same, and the front one has its address       |
 * | the back key                                 | spare spare [spare] front, until the app returns  |
 * | the back key twice, while the phone is busy  | spare [spare] spare front: the app closes two     |
 * | an address is typed                          | spare spare spare spare [front]                   |
 * | a link is tapped in a web page in a frame    | spare spare spare front [the web page's]          |
 * | the back key, when nothing is left to close: |                                                   |
 * | – another site was open before               | none, since that site shows again                 |
 * | – none was                                   | [front]: the next press closes the window         |
 * | – a phone shell can end the app              | spare spare [spare] front, until the next start   |
 *
 * Browsers pass over entries that were added without a tap. That is why the first tap adds most of them.
 */
import { buildUrl, pageAddress, type Query } from './address'
import { ownPort } from './port'

/** Wide windows of the sandbox show the app in a frame. The address bar and the back key belong to the window around it. */
const { history, location } = window.frameElement ? parent : window

interface Entry {
  /** How many entries of the app lie below this one. */
  depth: number
  /** Whether no other site was open in this window before the app. */
  isFirst: boolean
  route?: string
  query?: Query
}

/** So many presses are heard while the phone is too busy for the app to return. */
const SPARE = 3

let front: Entry = { depth: 0, isFirst: true }
/** The depth of the entry that the browser is at. */
let reached = 0
/** How many entries the window has, without those that web pages in frames have added since. */
let entries = 0
/** How many entries the next tap adds. */
let missing = 0

const entryNow = () => history.state as Entry | null

/** The address of the page that the app was opened at, or that was in front before a reload. */
export function openedAddress(): string {
  const { route, query } = entryNow() ?? {}
  if (route) return buildUrl(`/${route}`, query)
  const hash = location.hash.slice(1)
  return hash.startsWith('/pages/') ? hash : ''
}

function setFront(entry: Entry): void {
  front = entry
  reached = entry.depth
  entries = history.length
  missing = Math.max(0, SPARE - reached)
}

/** Takes the page from the browser's entry. A start there opens the entry page, or the address. */
export function forgetPage(address = ''): void {
  const entry: Entry = { depth: reached, isFirst: front.isFirst }
  history.replaceState(entry, '', `${location.pathname}${location.search}${address && `#${address}`}`)
}

/** Makes the front entry a spare one and adds a new front one. */
function add(): void {
  const { href } = location
  const entry = { ...front, depth: front.depth + 1 }
  forgetPage()
  history.pushState(entry, '', href)
  setFront(entry)
}

function addMissing(): void {
  const isAtFront = reached === front.depth && entries === history.length
  for (let count = isAtFront ? missing : 0; count > 0; count -= 1) add()
}

function write(): void {
  const { route, query = {} } = front
  history.replaceState(front, '', route && `#/${pageAddress(route, query)}`)
}

/** Shows the address of the page in front. */
export function showAddress(route: string, query: Query): void {
  front = { ...front, route, query }
  // Below the lowest entry there is none that the back key could lead to.
  if (!front.depth) add()
  // While the browser is at a spare entry, the address waits for the return to the front one.
  if (reached !== front.depth) return
  write()
  if (entries !== history.length) leaveFrames()
}

/**
 * Returns from the entries that a web page in a frame has added. Nothing tells at which of them the browser is, so this
 * first adds one, which is the last. It stays above the front one until the next tap replaces it.
 */
function leaveFrames(): void {
  history.pushState(front, '')
  history.go(entries - history.length)
  entries = history.length
  missing = Math.max(1, missing)
}

/** Answers false when the app stays, since no other site was open before and no phone shell can end it. */
function leave(): boolean {
  if (ownPort('app').quit) return true
  if (!front.isFirst) {
    history.go(-reached - 1)
    return true
  }
  const steps = reached
  setFront({ ...front, depth: 0 })
  if (steps) history.go(-steps)
  else write()
  return false
}

interface Listeners {
  /** Hears how often the back key was pressed. Answers false when nothing was left to close. */
  onBack: (presses: number) => boolean
  onLeave: () => void
  /** Hears of an address that was typed while the app runs. */
  onAddress: (address: string) => void
}

export function startHistory({ onBack, onLeave, onAddress }: Listeners): void {
  setFront(entryNow() ?? { depth: 0, isFirst: history.length === 1 })
  if (!front.depth) add()
  addEventListener('click', addMissing, true)
  addEventListener('popstate', () => {
    const entry = entryNow()
    if (!entry) return takeTyped(onAddress)
    const presses = reached - entry.depth
    reached = entry.depth
    if (reached === front.depth) write()
    else if (presses <= 0 || onBack(presses)) history.go(front.depth - reached)
    else if (leave()) onLeave()
  })
}

/** The browser has added an entry for the address. It becomes the front one. */
function takeTyped(onAddress: (address: string) => void): void {
  const { hash } = location
  const address = openedAddress()
  setFront({ ...front, depth: reached + 1 })
  write()
  if (address && hash !== location.hash) onAddress(address)
}

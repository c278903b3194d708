/*
 * Picks the topics that a tab can show out of the backend's answer and gives their HTML the app's
 * look. `topicsOf` matches the answer's keys against a table such as `tripField` and drops
 * whatever has no title, icon or text. `restyled` then takes one such topic, runs its HTML through
 * `cleanHtml` and hands the resulting tree to `restyle`, which changes it in place. The look is
 * written as inline styles, so the order of the rules in `restyle` matters.
 */
import type { TopicTexts } from '@/api/records/landmark'
import { cleanHtml } from '@/utils/htmlNodes'

/** The topics of a tab by the backend's keys, spelled as there, each with its title and icon. */
export type Topics = Record<string, [title: string, icon: string]>

export const tripField: Topics = {
  activityInfo: ['主题活动', 'binoculars'],
  adjacentInfo: ['周边目的地', 'signpost'],
  budgetInfo: ['旅行预算', 'wallet'],
  durationInfo: ['行程天数', 'calendar-dots'],
  familyInfo: ['家庭/亲子', 'baby-carriage'],
  itineraryInfo: ['典型行程', 'path'],
  lowCInfo: ['可持续旅行', 'leaf'],
  seasonInfo: ['最佳季节', 'sun-horizon'],
}
export const travelField: Topics = {
  accomodationInfo: ['住宿信息', 'bed'],
  cultureInfo: ['风俗文化', 'mask-happy'],
  currencyInfo: ['货币财务', 'coins'],
  entryInfo: ['紧急求助', 'first-aid-kit'],
  foodInfo: ['特色饮食', 'fork-knife'],
  healthInfo: ['健康防疫', 'syringe'],
  landingInfo: ['落地入境', 'airplane-landing'],
  lawInfo: ['当地法规', 'scales'],
  logisticsInfo: ['出行交通', 'car'],
  packingInfo: ['行李准备', 'suitcase-rolling'],
  safetyInfo: ['旅途安全', 'shield-check'],
  visaInfo: ['签证办理', 'identification-card'],
}

export interface Topic {
  id: string
  /** The topic's text in HTML. */
  name: string
  menu: string
  icon: string
}

/** The known topics, in the order of the answer. */
export const topicsOf = (texts: TopicTexts | null, field: Topics): Topic[] =>
  Object.entries(texts ?? {}).flatMap(([id, name]) => {
    // The own-property test keeps a key such as `constructor` from finding an inherited member of
    // the table, which could not be destructured. An unknown key leaves both names undefined, and
    // the next line drops the entry.
    const [menu, icon] = Object.hasOwn(field, id) ? field[id]! : []
    // An empty array makes `flatMap` skip the entry, as for a null or empty text. A `seasonInfo`
    // with text gets the icon `sun-horizon-duotone`.
    return menu && icon && name && typeof name === 'string' ? [{ id, name, menu, icon: `${icon}-duotone` }] : []
  })

type Style = Record<string, string>
const set = (element: HTMLElement, style: Style) => {
  // `setProperty` wants names with hyphens, such as `line-height`. An empty value removes the
  // property.
  for (const [name, value] of Object.entries(style)) element.style.setProperty(name, value)
}

interface TextStyle {
  isTravel: boolean
  isLarge: boolean
}

/** The topic with the app's style in its text. The log gets the text in this form too. */
export function restyled(topic: Topic, style: TextStyle): Topic {
  const tree = cleanHtml(topic.name)
  restyle(tree, style)
  const box = document.createElement('div')
  // A fragment has no `innerHTML`, so its nodes move into a detached box to be read back as a
  // string.
  box.append(tree)
  return { ...topic, name: box.innerHTML }
}

/** Gives a topic's text the app's own style, whatever styles the text brings along. */
export function restyle(tree: DocumentFragment, { isTravel, isLarge }: TextStyle): void {
  const every = (names: string, style: Style) => {
    for (const element of tree.querySelectorAll<HTMLElement>(names)) set(element, style)
  }
  const ink = { 'font-family': 'var(--font-ui)', color: '#262626' }
  const body = { ...ink, 'line-height': '1.8', 'font-size': isLarge ? '20px' : '14px' }
  const cell = { 'min-width': '60px', color: '#262626', border: '1px solid #ccc', padding: '2px' }

  // The list from `querySelectorAll` is static, so removing headings during the loop skips none.
  for (const heading of tree.querySelectorAll('h2')) heading.remove()
  // Only justified text is changed here. Other inline alignments, such as centred text, survive
  // unless the travel rule below overrides them.
  for (const element of tree.querySelectorAll<HTMLElement>('[style]')) {
    if (element.style.textAlign === 'justify') element.style.textAlign = 'left'
  }
  // For travel texts the empty width removes the image's own inline width, so that small pictures
  // are not stretched.
  every('img', { width: isTravel ? '' : '100%', 'max-width': '100%', height: 'auto' })
  every('h3', { ...ink, 'font-size': isLarge ? '22px' : '14px', margin: '10px 0', 'line-height': '1.6' })
  // These styles sit on the elements themselves, so a `span` inside an `h3` takes the body size,
  // 20px instead of 22px when large.
  every('p, div, span, li, ul, ol, strong, b', { ...body, ...(isTravel && { 'text-align': 'left' }) })
  every('table', { 'min-width': '375px', 'border-collapse': 'collapse' })
  every('td, th', { ...cell, 'font-size': body['font-size'] })
  // Wrapping comes last, so the new containers don't get the text style that the `div` rule sets.
  for (const table of tree.querySelectorAll('table')) {
    const container = document.createElement('div')
    container.className = 'table-container'
    container.tabIndex = 0
    set(container, { width: '100%', 'overflow-x': 'auto' })
    // The container must take the table's place before the table moves into it. In the other order
    // it would have to be inserted into itself, which the DOM refuses.
    table.replaceWith(container)
    container.append(table)
  }
}

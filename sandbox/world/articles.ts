/*
 * Builds the HTML of an article from a course and the tables of species, landmarks and checklists.
 * articleBody looks up what the course refers to and joins the paragraphs, pictures and cards in
 * reading order. A course may lack a species or a landmark, and the parts that depend on it then
 * become empty strings or fall back to a shorter caption. headingsOf reads the section titles back
 * out of the finished HTML.
 */
import { plate } from '../pictures'
import { checklists } from './checklists'
import { courses, type Course } from './courses'
import { landmarks } from './landmarks'
import { picture, type View } from './pictures'
import { species } from './species'
import { speciesText } from './speciesTexts'

type CourseInWorld = Course & { id: number }

const p = (text: string) => `<p>${text}</p>`
/**
 * The empty alt marks the picture as decoration, since the caption below it carries the words.
 */
const figure = (src: string, caption: string) =>
  `<p><img src="${src}" alt=""></p><p style="font-size: 12px; color: #6b706d; text-align: center">${caption}</p>`

/** A card in an article. The editors write its look into the HTML. */
function card(kind: 'card' | 'species-list-card', id: number, image: string, [name, second, third]: string[]): string {
  const row = 'display: flex; gap: 12px; align-items: center; padding: 8px 14px 8px 8px'
  const paper = 'border: 1px solid #eaeaea; border-radius: 16px; background: #fff; font-size: 13px; line-height: 1.5'
  const frame = 'flex: none; width: 72px; height: 72px; overflow: hidden; border-radius: 10px'
  const title = 'display: block; font: 700 17px/1.35 Songti SC, Noto Serif CJK SC, serif'
  const chip = 'padding: 1px 7px; border-radius: 6px; background: #eef2ec; color: #3a4e3a; font-size: 11px'
  return (
    `<div class="${kind}" data-id="${id}" style="${row}; ${paper}"><span style="${frame}"><img src="${image}" alt=""></span>` +
    `<span style="flex: 1"><strong style="${title}">${name}</strong>` +
    `<span style="display: block; color: #6b706d">${second}</span><span style="${chip}">${third}</span></span>` +
    '<span style="color: #8b8b8b; font-size: 20px">›</span></div>'
  )
}

/** A card of the species that the text is about. */
function speciesCard({ about }: CourseInWorld): string {
  // Without a species the card is an empty string, which vanishes when articleBody joins its
  // parts.
  if (!about) return ''
  const { id, name, latin, order, subject } = species[about]
  const scientific = `<em style="font-family: Georgia, serif">${latin}</em>`
  return card('card', id, plate({ subject, seed: id }), [name, scientific, order])
}

function listCard({ at }: CourseInWorld): string {
  // Only the first checklist of the landmark gets a card. The value is undefined if the course has
  // no landmark or the landmark has no checklist, and the next line covers both.
  const list = at && landmarks[at].checklists[0]
  if (!list) return ''
  const { id, name, view, species: listed } = checklists[list]
  return card('species-list-card', id, picture(view, id, 'square'), [
    name,
    '去的路上翻一翻',
    `${listed.length}种动植物`,
  ])
}

const filmCard = ({ id, view }: CourseInWorld) =>
  `<video src="/content/media/film.mp4" poster="${picture(view, id, 'banner')}" data-id="${id}"></video>`

/** The time of day in a picture, by its light. */
const hours: Record<View[0], string> = {
  dawn: '日出前后',
  day: '上午',
  gold: '日落以前',
  dusk: '日落以后',
  night: '夜里',
  mist: '雾还没散',
}

/** The whole text of an article, put together from the facts about its species and its landmark. */
export function articleBody(course: CourseInWorld): string {
  const { id, digest, about, at, view } = course
  const text = about && speciesText(about, at)
  const place = at && landmarks[at]
  // The closing picture shows the same place in another light: an article set at dusk ends at
  // dawn, and one in any other light ends at dusk.
  const later = view[0] === 'dusk' ? 'dawn' : 'dusk'
  // Only the light, the far and the near part are passed on, so an animal in the course's view
  // doesn't appear in this picture. Its seed is id + 7, while the first picture uses id + 5.
  const light = (name: View[0]) => picture([name, view[1], view[2]] as unknown as View, id + 7)
  // A film card goes into articles whose id is divisible by six: 12 gets one, 13 doesn't.
  return [
    p(digest),
    ...(text ? text.intro.map(p) : []),
    figure(picture(view, id + 5), place ? `${place.name}，${hours[view[0]]}` : hours[view[0]]),
    text ? `<h2>认识它</h2>${p(text.line + '。')}${p(text.behaviour)}` : '',
    speciesCard(course),
    place ? `<h2>去哪里看</h2>${p(place.digest)}${p(`最好的时候是${place.season}，建议停留${place.stay}。`)}` : '',
    listCard(course),
    id % 6 === 0 ? filmCard(course) : '',
    text ? `<h2>拍和不拍</h2>${p(text.photo)}${p(text.rule)}` : '',
    figure(light(later), `同一个地方，${hours[later]}`),
  ].join('')
}

/**
 * Matches only h2 tags without attributes whose title stays on one line, which is how articleBody
 * writes them.
 */
export const headingsOf = (body: string): string[] => [...body.matchAll(/<h2>(.*?)<\/h2>/g)].map(([, title]) => title!)

export const allCourses: CourseInWorld[] = Object.values(courses)

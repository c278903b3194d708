import { courses, type Course } from './courses'
import { checklists } from './checklists'
import { landmarks } from './landmarks'
import { picture, type View } from './pictures'
import { species } from './species'
import { speciesText } from './speciesTexts'

type CourseInWorld = Course & { id: number }

const p = (text: string) => `<p>${text}</p>`
const figure = (src: string, caption: string) =>
  `<p><img src="${src}" alt=""></p><p style="font-size: 12px; color: #6b706d; text-align: center">${caption}</p>`

/** The species that the text is about, as a card that can be tapped. */
function speciesCard({ about }: CourseInWorld): string {
  if (!about) return ''
  const { id, name, latin } = species[about]
  return (
    `<div class="card" data-id="${id}" style="padding: 14px 16px; border-radius: 14px; background: #eef2ec">` +
    `<strong>${name}</strong><br><em>${latin}</em><br>点开看它的图鉴</div>`
  )
}

function listCard({ at }: CourseInWorld): string {
  const list = at && landmarks[at].checklists[0]
  if (!list) return ''
  const { id, name, species: listed } = checklists[list]
  return (
    `<div class="species-list-card" data-id="${id}" style="padding: 14px 16px; border-radius: 14px; background: #eef2ec">` +
    `<strong>${name}</strong><br>${listed.length}种动植物，去的路上翻一翻</div>`
  )
}

const filmCard = ({ id, view }: CourseInWorld) =>
  `<video src="/content/media/film.mp4" poster="${picture(view, id, 'banner')}" data-id="${id}"></video>`

/** What a course says in full, made of what the world knows about its animal and its place. */
export function articleBody(course: CourseInWorld): string {
  const { id, digest, about, at, view } = course
  const text = about && speciesText(about, species[about])
  const place = at && landmarks[at]
  const light = (name: View[0]) => picture([name, view[1], view[2]] as unknown as View, id + 7)
  return [
    p(digest),
    ...(text ? text.intro.map(p) : []),
    figure(picture(view, id), place ? `${place.name}，清晨` : '清晨六点，光线正好'),
    text ? `<h2>怎么认</h2>${p(text.line + '。')}${p(text.behaviour)}` : '',
    speciesCard(course),
    place ? `<h2>去哪里看</h2>${p(place.digest)}${p(`最好的时候是${place.season}，建议停留${place.stay}。`)}` : '',
    listCard(course),
    id % 6 === 0 ? filmCard(course) : '',
    text ? `<h2>拍和不拍</h2>${p(text.photo)}${p(text.rule)}` : '',
    figure(light('dusk'), '傍晚再来一次，看见的会不一样'),
    p('如果只记住一句：慢一点，安静一点，它们就会回到原来的样子。'),
  ].join('')
}

export const headingsOf = (body: string): string[] => [...body.matchAll(/<h2>(.*?)<\/h2>/g)].map(([, title]) => title!)

export const allCourses: CourseInWorld[] = Object.values(courses)

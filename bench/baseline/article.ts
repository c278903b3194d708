/*
 * Times how long the same 150 paragraphs take from an HTML string to a finished layout, once
 * through plain `innerHTML` and once through the app's own cleaning and preparing.
 */
import { practise, prepareBody } from '../../src/pages/newKnowledge/article/courseArticle/articleBody'
import { cleanHtml } from '../../src/utils/htmlNodes'

const sentence = '睡在队伍最边上的那只，朝外的眼睛是睁开的。它单眼睡觉的时间，比睡在中间的同伴多出一半。'
const paragraph = `<p style="font-size: 16px">${sentence}${sentence}</p>`
const html = paragraph.repeat(150)

function timed(draw: (place: HTMLElement) => void): number {
  const place = document.body.appendChild(document.createElement('div'))
  // This loads the font before the time is taken.
  place.innerHTML = paragraph
  // Reading the height forces a layout, so the warm-up paragraph is laid out before the clock
  // starts. The same read after `draw` puts the article's layout inside the measured time.
  void place.offsetHeight
  const begun = performance.now()
  draw(place)
  void place.offsetHeight
  return performance.now() - begun
}

export const bare = (): number => timed((place) => (place.innerHTML = html))

export async function app(): Promise<number> {
  practise()
  // The app practises while the article is still loading.
  await new Promise((resolve) => setTimeout(resolve, 200))
  return timed((place) => {
    const tree = cleanHtml(html)
    prepareBody(tree, { width: 350 })
    place.replaceChildren(tree)
  })
}

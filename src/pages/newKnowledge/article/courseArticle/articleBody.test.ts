/*
 * Checks the changes made to an article's body for reading, and the shortened text for the poster.
 * The reading tests go through `prepared`, which runs `prepareBody` on parsed HTML and returns the
 * result in an element that can be searched.
 */
import { expect, test } from 'vitest'
import { posterText, prepareBody } from './articleBody'

function prepared(html: string, reader: Partial<Parameters<typeof prepareBody>[1]> = {}) {
  // Pictures within a template do not load, so the made-up addresses cause no requests.
  const { content } = Object.assign(document.createElement('template'), { innerHTML: html })
  prepareBody(content, { width: 350, ...reader })
  const body = document.createElement('div')
  // Appending a fragment moves its children out and leaves it empty.
  body.append(content)
  return body
}

test('pictures load as wide as the text, and the searched word is marked in texts only', () => {
  // The default width of 350 is doubled to 700 in the addresses. An address that already has a
  // query is continued with `&`.
  const html = '<p>白鹭和Egret</p><img src="/egret.jpg" alt="Egret"><img src="/b.jpg?v=1"><img src="data:image/png,x">'
  const body = prepared(html, { keyword: 'Egret' })
  expect([...body.querySelectorAll('img')].map((picture) => picture.getAttribute('src'))).toEqual([
    '/egret.jpg?imageView2/2/w/700/format/webp/q/75',
    '/b.jpg?v=1&imageView2/2/w/700/format/webp/q/75',
    'data:image/png,x',
  ])
  expect([...body.querySelectorAll('span')].map((mark) => mark.textContent)).toEqual(['Egret'])
  expect(body.querySelector('p')!.textContent).toBe('白鹭和Egret')
})

test('cards become links, whatever they contain', () => {
  // Card 4 gets no link, since its class is not exactly "card". Card 6 gets none either, as it
  // lies within card 5.
  const body = prepared(
    [
      '<div class="card" data-id="3"><a href="/x">鸭</a></div><div class="card wide" data-id="4"></div>',
      '<section><div class="big species-list-card" data-id="5"><div class="card" data-id="6"></div></div></section>',
      '<video src="/f.mp4" data-id="7"></video><video poster="/p.jpg"><source src="/g.mp4"></video>',
    ].join(''),
  )
  const links = [...body.querySelectorAll('a')]
  expect(links.map(({ type, id, dataset }) => [type, id, dataset.videoSrc])).toEqual([
    ['species-card', '3', undefined],
    ['species-list-card', '5', undefined],
    ['video', '7', '/f.mp4'],
    ['video', '', '/g.mp4'],
  ])
  const covers = [...body.querySelectorAll('img')].map((cover) => cover.getAttribute('src'))
  expect(covers).toEqual([expect.stringContaining('default-video-cover'), '/p.jpg'])
})

test('letters are larger on an iPad only', () => {
  // 14 px has no larger counterpart, so it stays on both devices.
  const html = '<p style="font-size: 16px">a</p><p style="font-size: 14px">b</p>'
  const sizes = (isPad: boolean) => [...prepared(html, { isPad }).children].map((p) => p.getAttribute('style'))
  expect(sizes(true)).toEqual(['font-size: 20px', 'font-size: 14px'])
  expect(sizes(false)).toEqual(['font-size: 16px', 'font-size: 14px'])
})

test('a poster has the first six paragraphs without the empty ones', () => {
  // Six paragraphs are taken before the empty one is dropped, so five remain and two of the last
  // kind are cut off.
  const html = `<h1>题</h1><p>一&nbsp;\n 二</p><p>\n&nbsp; &nbsp;</p><P class="a">\\u201c三</P>${'<p>四</p>'.repeat(5)}`
  expect(posterText(html, true)).toBe('<p>一 二</p><P class="a">“ 三</P><p>四</p><p>四</p><p>四</p>')
  expect(posterText(html, false)).toContain('“  三')
  expect(posterText('没有段落', true)).toBe('')
})

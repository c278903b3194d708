import defaultCover from '@/static/default-video-cover.jpg'
import { cleanHtml } from '@/utils/htmlNodes'
import { sizedPicture } from '@/utils/pictureAddress'

interface Reader {
  /** The width of the text, in px. */
  width: number
  /** The word that the user searched for. */
  keyword?: string
  isPad?: boolean
}

/** Makes an article's cleaned body ready to read: pictures as wide as the text, and cards that can be tapped. */
export function prepareBody(tree: DocumentFragment, { width, keyword, isPad }: Reader): void {
  if (keyword) markKeyword(tree, keyword)
  for (const picture of tree.querySelectorAll('img')) {
    const src = picture.getAttribute('src') ?? ''
    if (src && !src.startsWith('data:')) picture.setAttribute('src', sizedPicture(src, 2 * width, 0, { quality: 75 }))
    picture.setAttribute('style', 'max-width:100%;')
    picture.setAttribute('loading', 'lazy')
  }
  if (isPad) enlargeType(tree)
  wrapCards(tree)
}

/** The first cleaning is slow, since the browser compiles the code. This does it while the article still loads. */
export const practise = (): void => prepareBody(cleanHtml('<p style="color: red">a</p>'.repeat(300)), { width: 1 })

/** Marks the word in texts only, since marks within attributes would break them. */
function markKeyword(tree: DocumentFragment, keyword: string): void {
  const walker = document.createTreeWalker(tree, NodeFilter.SHOW_TEXT)
  const found: Text[] = []
  while (walker.nextNode()) {
    const text = walker.currentNode as Text
    if (text.data.includes(keyword)) found.push(text)
  }
  for (const text of found) {
    const pieces = text.data.split(keyword).flatMap((piece, place) => (place ? [marked(keyword), piece] : [piece]))
    text.replaceWith(...pieces)
  }
}

function marked(word: string): HTMLElement {
  const mark = document.createElement('span')
  mark.style.cssText = 'background-color: #d2dbd1; color: rgb(81, 104, 80); font-weight: bold'
  mark.textContent = word
  return mark
}

const sizesOnPads: Record<string, number> = { 12: 15, 16: 20, 18: 22 }
function enlargeType(tree: DocumentFragment): void {
  for (const element of tree.querySelectorAll('[style*="font-size"]')) {
    const style = element.getAttribute('style')!
    const enlarged = style.replace(/font-size: (12|16|18)px/g, (_, size: string) => `font-size: ${sizesOnPads[size]}px`)
    element.setAttribute('style', enlarged)
  }
}

/** The page itself handles a tap on one of these links. */
type CardKind = 'species-list-card' | 'species-card' | 'video'

function cardLink(type: CardKind, id: string | null): HTMLAnchorElement {
  const link = document.createElement('a')
  link.setAttribute('href', '#')
  link.setAttribute('type', type)
  if (id) link.id = id
  return link
}

const CARDS = '[class*="species-list-card"], [class="card"], video'

function wrapCards(tree: DocumentFragment): void {
  for (const card of tree.querySelectorAll(CARDS)) {
    // A card within another card belongs to that one.
    if (card.parentElement?.closest('a[type]')) continue
    if (card.localName === 'video') card.replaceWith(filmCard(card))
    else wrap(card)
  }
}

function wrap(card: Element): void {
  const isList = card.className.includes('species-list-card')
  const link = cardLink(isList ? 'species-list-card' : 'species-card', card.getAttribute('data-id'))
  for (const inner of card.querySelectorAll('a')) inner.replaceWith(...inner.childNodes)
  card.replaceWith(link)
  link.append(card)
}

function filmCard(film: Element): HTMLAnchorElement {
  const link = cardLink('video', film.getAttribute('data-id'))
  link.className = 'video-box'
  link.dataset.videoSrc = film.getAttribute('src') ?? film.querySelector('source')?.getAttribute('src') ?? ''
  const cover = document.createElement('img')
  cover.className = 'video-cover-image'
  cover.alt = 'Video Cover'
  cover.src = film.getAttribute('poster') || defaultCover
  const play = document.createElement('span')
  play.className = 'video-play-button'
  play.textContent = '▶'
  link.append(cover, play, ...film.childNodes)
  return link
}

const POSTER_PARAGRAPHS = 6
/** Some articles contain escaped signs as plain text. Each pair holds such a text and the sign that replaces it. */
const signs = (isIos: boolean): [string, string][] =>
  isIos
    ? [
        ['\\u201c', '“ '],
        ['\\u201d', '” '],
        ['\\xb7', '· '],
      ]
    : [['\\u201c', '“  ']]

/** The beginning of an article's body for the poster. */
export function posterText(content: string, isIos: boolean): string {
  const paragraphs = content.match(/<p[\s>][^]*?<\/p>/gi) ?? []
  const text = paragraphs
    .slice(0, POSTER_PARAGRAPHS)
    .join('')
    .replace(/<(\w+)[^>]*>\s*(?:&nbsp;\s*)+<\/\1>/gi, '')
    .replaceAll('&nbsp;', ' ')
    .replace(/\s+/g, ' ')
  return signs(isIos).reduce((written, [escaped, sign]) => written.replaceAll(escaped, sign), text)
}

/*
 * Composes a poster as one SVG: the given picture on top, then the title, the price and a QR code
 * of the link. The title is broken into lines by counting letters, since SVG text does not wrap by
 * itself.
 */
import { encode } from 'uqr'
import type { PosterRecipe, Size } from './address'
import { SERIF } from './marks'

export const posterPicture: Size = [900, 900]
export const posterSize: Size = [900, 1210]

const LINE = 10
const SIDE = 180

const escaped = (text: string) => text.replace(/[&<]/g, (sign) => (sign === '&' ? '&amp;' : '&lt;'))

/** Breaks a text into as few lines as possible, all of about the same length. */
function evenLines(text: string): string[] {
  const letters = [...text]
  const count = Math.ceil(letters.length / LINE)
  // 23 letters need 3 lines of at most 8, so they fall into 8, 8 and 7 rather than 10, 10 and 3.
  const length = Math.ceil(letters.length / count)
  return Array.from({ length: count }, (_, line) => letters.slice(line * length, (line + 1) * length).join(''))
}

/** Breaks a title after its commas first. */
function lines(title: string, most: number): string[] {
  const all = title.split(/(?<=[，：；！？])/).flatMap(evenLines)
  // The last line that fits takes the ellipsis, so a cut title still has `most` lines.
  return all.length > most ? [...all.slice(0, most - 1), `${all[most - 1]}…`] : all
}

function code(link: string): string {
  const { data, size } = encode(link, { border: 0 })
  // Each dark module is a square of side 1; the scale then makes the code 180 wide, whatever its
  // number of modules.
  const dots = data.flatMap((row, y) => row.flatMap((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : []))).join('')
  return `<path transform="translate(660 950) scale(${SIDE / size})" fill="#262626" d="${dots}"/>`
}

/** The picture above its name and price, with the link. */
export function drawPoster(recipe: PosterRecipe, picture: string, [width, height]: Size): string {
  const { title, price, link } = recipe
  const sign = recipe.picture.includes('/scene/') ? '#fff' : '#516850'
  // A third line would stand at 1136 and run into the price at 1160.
  const name = lines(title, price ? 2 : 3).map(
    (line, place) => `<text x="60" y="${1000 + 68 * place}">${escaped(line)}</text>`,
  )
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${posterSize.join(' ')}" width="${width}" height="${height}">
<path d="M0 0h900v1210h-900z" fill="#fff"/>${picture}
<text x="60" y="100" font-size="40" fill="${sign}" ${SERIF}>Morvatell</text>
<g font-size="50" fill="#262626" ${SERIF}>${name.join('')}</g>
<text x="60" y="1160" font-family="Noto Sans CJK SC, sans-serif" font-weight="700" font-size="54" fill="#B4473B">${escaped(price)}</text>
${code(link)}
<text x="750" y="1164" text-anchor="middle" font-family="Noto Sans CJK SC, sans-serif" font-size="24" fill="#6B706D">扫码去看看</text></svg>`
}

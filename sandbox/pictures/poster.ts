import { encode } from 'uqr'
import type { PosterRecipe, Size } from './address'
import { SERIF } from './marks'

export const posterPicture: Size = [900, 900]
export const posterSize: Size = [900, 1210]

const LINE = 10
const SIDE = 180

const escaped = (text: string) => text.replace(/[&<]/g, (sign) => (sign === '&' ? '&amp;' : '&lt;'))

/** At most two lines of the same length, more or less. */
function lines(title: string): string[] {
  const letters = [...title].slice(0, 2 * LINE)
  if (letters.length <= LINE) return [letters.join('')]
  const half = Math.ceil(letters.length / 2)
  return [letters.slice(0, half).join(''), letters.slice(half).join('')]
}

function code(link: string): string {
  const { data, size } = encode(link, { border: 0 })
  const dots = data.flatMap((row, y) => row.flatMap((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : []))).join('')
  return `<path transform="translate(660 950) scale(${SIDE / size})" fill="#262626" d="${dots}"/>`
}

/** A picture over what a shop says of it, with the way there. */
export function drawPoster({ title, price, link }: PosterRecipe, picture: string, [width, height]: Size): string {
  const name = lines(title).map((line, place) => `<text x="60" y="${1000 + 68 * place}">${escaped(line)}</text>`)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${posterSize.join(' ')}" width="${width}" height="${height}">
<path d="M0 0h900v1210h-900z" fill="#fff"/>${picture}
<text x="60" y="100" font-size="40" fill="#516850" ${SERIF}>Morvatell</text>
<g font-size="50" fill="#262626" ${SERIF}>${name.join('')}</g>
<text x="60" y="1160" font-family="Noto Sans CJK SC, sans-serif" font-weight="700" font-size="54" fill="#B4473B">${escaped(price)}</text>
${code(link)}
<text x="750" y="1164" text-anchor="middle" font-family="Noto Sans CJK SC, sans-serif" font-size="24" fill="#6B706D">扫码去看看</text></svg>`
}

/*
 * Builds the SVG text of three pictures from plain strings, once at import, and offers them by
 * path. The postmark is put together from helpers that return fragments: waves on the left, then
 * two rings with letters between them, all turned by one group. The table at the end pairs each
 * SVG with its size, which has to agree with the width and height written in its root tag.
 */
import type { Size } from './address'

const CINNABAR = '#C9574B'
export const SERIF = "font-family='Noto Serif CJK SC, serif' font-weight='700'"

/** Letters along a ring, each turned with the ring. The first and the last stand `spread` degrees apart. */
function around(text: string, [x, y]: Size, radius: number, spread: number, size: number, below = false): string {
  // Needs at least two letters, as a single one would divide by zero. The 9 letters of MORVATELL
  // over 150 degrees stand 18.75 apart, from -75 to 75.
  const step = spread / (text.length - 1)
  return [...text]
    .map((letter, place) => {
      // Below the centre a clockwise turn moves a letter to the left, so the sign flips to keep
      // the text running from left to right: 22, 0 and -22 degrees for three letters over 44.
      const turn = (below ? -1 : 1) * (place * step - spread / 2)
      return `<text x="${x}" y="${y + (below ? radius : -radius)}" transform="rotate(${turn} ${x} ${y})" font-size="${size}" text-anchor="middle">${letter}</text>`
    })
    .join('')
}

const wave = (y: number) =>
  `<path d="M20 ${y}q35 -42 70 0t70 0t70 0t70 0t70 0" fill="none" stroke="${CINNABAR}" stroke-width="9" stroke-linecap="round"/>`

const CENTRE: Size = [660, 330]

const postmark = `<svg xmlns="http://www.w3.org/2000/svg" width="990" height="660" viewBox="0 54 990 660">
<g transform="rotate(-7 660 330)">
${[210, 270, 330, 390, 450].map(wave).join('')}
<g fill="none" stroke="${CINNABAR}">
<circle cx="660" cy="330" r="268" stroke-width="11"/><circle cx="660" cy="330" r="172" stroke-width="7"/></g>
<g fill="${CINNABAR}" ${SERIF}>${around('MORVATELL', CENTRE, 198, 150, 56)}${around('明信片', CENTRE, 240, 44, 54, true)}
<circle cx="722" cy="252" r="27"/><path d="M545 380l72 -104 38 50 30 -34 76 88z"/></g>
<path d="M566 418h172" stroke="${CINNABAR}" stroke-width="9" stroke-linecap="round"/>
</g></svg>`

const textLogo = `<svg xmlns="http://www.w3.org/2000/svg" width="888" height="300" viewBox="0 0 888 300">
<text x="444" y="195" font-size="150" text-anchor="middle" fill="#516850" ${SERIF}>Morvatell</text></svg>`

/** The edge of an airmail letter. */
const airmail = `<svg xmlns="http://www.w3.org/2000/svg" width="1400" height="16" viewBox="0 0 1400 16">
<defs><pattern id="edge" width="112" height="16" patternUnits="userSpaceOnUse">
<path d="M12 0h36l-12 16h-36z" fill="#6F9A8B"/><path d="M68 0h36l-12 16h-36z" fill="#E4796E"/></pattern></defs>
<path d="M0 0h1400v16h-1400z" fill="#fff"/><path d="M0 0h1400v16h-1400z" fill="url(#edge)"/></svg>`

/** The app's own pictures that lie on the backend's hosts. */
export const marks: Record<string, { size: Size; svg: string }> = {
  '/content/postmark.png': { size: [990, 660], svg: postmark },
  '/content/text-logo.png': { size: [888, 300], svg: textLogo },
  '/static/images/line.jpg': { size: [1400, 16], svg: airmail },
}

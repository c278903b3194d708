/*
 * Draws a single subject on tinted paper, either as a plate or as a round marker, and returns a
 * complete SVG. Both ways place the subject through the same helper, which sets it on a shadow.
 * Lengths are percentages of the shorter side, so a picture of 990 × 423 gets a sheet of about 234
 * × 100. Later shapes cover earlier ones, hence the order: paper, sprigs, shadow, subject.
 */
import type { Recipe, Size } from './address'
import { chanceAt } from './chance'
import { mix } from './colour'
import { Sheet, svg } from './sheet'
import { type Subject, subjects } from './subjects'

const papers = ['#DDE5DA', '#E9E3D4', '#DAE5E8', '#EFE1DD', '#E5E3EC', '#E6E9D3', '#DCE3EC']

/**
 * Seed 8 gives the paper at index 1. The fallback serves seeds that yield no index, such as
 * negative ones.
 */
const paperOf = (seed: number) => papers[seed % papers.length] ?? '#DDE5DA'

function paper(sheet: Sheet, tint: string) {
  sheet.rect(0, sheet.height, sheet.glow([mix(tint, '#ffffff', 0.75), tint]))
}

/** The subject, standing in the middle on its soft shadow. `size` is the side of its box in percent. */
function stand(sheet: Sheet, subject: Subject, drawing: string, x: number, y: number, size: number) {
  const [, top, foot] = subjects[subject]
  const scale = size / 128
  // `top` and `foot` are heights within the box of 128, so the subject itself is centred on `y`,
  // not its box. With top 8, foot 120 and size 64 the scale is 0.5 and the ground lies 28 below
  // `y`.
  const ground = y + ((foot - top) / 2) * scale
  const shadow = sheet.glow([
    ['#2c3a2c', 0.34, 0],
    ['#2c3a2c', 0, 1],
  ])
  sheet.ellipse(x, ground, size * 0.42, size * 0.055, shadow)
  const place = svg`translate(${x - size / 2} ${ground - (foot - 1) * scale}) scale(${scale.toFixed(4)})`
  sheet.add(`<g transform="${place}">${drawing}</g>`)
}

/** A twig with pairs of leaves that get smaller towards its end. */
function sprig(sheet: Sheet, x: number, y: number, length: number, direction: number, colour: string) {
  let leaves = ''
  for (let pair = 1; pair <= 9; pair++) {
    const t = pair / 9
    const [px, py] = [
      x + Math.cos(direction) * length * t + Math.sin(t * 2) * length * 0.06,
      y + Math.sin(direction) * length * t,
    ]
    const leaf = length * 0.23 * (1 - t * 0.55)
    // The ninth place is the tip and carries one leaf in the twig's own direction, which makes 17
    // in all.
    for (const side of pair < 9 ? [-1, 1] : [0]) {
      const turn = direction + side * 0.8
      const [dx, dy, w] = [Math.cos(turn) * leaf, Math.sin(turn) * leaf, leaf * 0.27]
      const [nx, ny] = [-Math.sin(turn) * w, Math.cos(turn) * w]
      leaves += svg`M${px} ${py}q${dx / 2 + nx} ${dy / 2 + ny} ${dx} ${dy}q${-dx / 2 - nx} ${-dy / 2 - ny} ${-dx} ${-dy}z`
    }
  }
  sheet.shape(leaves, colour, 0.5)
  // The stem repeats the sideways shift of the leaves, sin(2t), at t = 0.5 and t = 1. If one
  // changes, the other must follow, or the leaves come off the twig.
  const bend = Math.sin(1) * length * 0.06
  sheet.strokes(
    svg`M${x} ${y}q${(Math.cos(direction) * length) / 2 + bend} ${(Math.sin(direction) * length) / 2} ${Math.cos(direction) * length + Math.sin(2) * length * 0.06} ${Math.sin(direction) * length}`,
    colour,
    0.6,
    0.6,
  )
}

const finish = (sheet: Sheet, [width, height]: Size) =>
  svg`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${sheet.width} ${sheet.height}" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice">${sheet.toString()}</svg>`

type Portrait = Extract<Recipe, { subject: Subject }>

export function drawPlate({ kind, subject, seed }: Portrait, drawing: string, size: Size): string {
  const [width, height] = size
  const short = Math.min(width, height)
  const sheet = new Sheet(0, (100 * width) / short, (100 * height) / short)
  const tint = paperOf(seed)
  const middle = sheet.width / 2
  paper(sheet, tint)
  if (kind === 'plate') {
    const lean = chanceAt(seed, subject)
    const colour = mix(tint, '#516850', 0.3)
    sprig(sheet, middle - 44, sheet.height + 2, 78, lean(-1.24, -1.04), colour)
    sprig(sheet, middle + 46, sheet.height + 4, 62, lean(-1.97, -1.77), colour)
  }
  stand(sheet, subject, drawing, middle, sheet.height * 0.52, kind === 'plate' ? 62 : 70)
  return finish(sheet, size)
}

/** A marker: a white ring, inside it a green one when chosen. */
export function drawDisc({ subject, seed, chosen }: Portrait & { kind: 'disc' }, drawing: string, size: Size): string {
  const sheet = new Sheet(0, 100, 100)
  sheet.ellipse(
    50,
    51.5,
    48.5,
    48.5,
    sheet.glow([
      ['#263426', 0.4, 0.9],
      ['#263426', 0, 1],
    ]),
  )
  sheet.ellipse(50, 50, 46, 46, '#fff')
  if (chosen) sheet.ellipse(50, 50, 42.5, 42.5, '#516850')
  // The green disc reaches 42.5, so paper of 39 leaves a ring of 3.5. Without it the paper fills
  // the whole 42.5, and the white ring keeps its width.
  const inside = chosen ? 39 : 42.5
  const tint = paperOf(seed)
  sheet.ellipse(50, 50, inside, inside, sheet.glow([mix(tint, '#ffffff', 0.75), tint]))
  stand(sheet, subject, drawing, 50, 51, chosen ? 60 : 65)
  return finish(sheet, size)
}

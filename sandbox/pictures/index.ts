import { forms, readAddress, type Recipe } from './address'
import { drawIcon } from './icon'
import { drawDisc, drawPlate } from './plate'
import { drawScene } from './scene'

export { avatar, disc, plate, scene } from './address'
export type { Far, Form, Light, Near } from './address'
export { type Animal } from './animals'
export { icon } from './icon'
export { type Subject, subjects } from './subjects'

type Size = [width: number, height: number]

const sides = { plate: 1000, avatar: 400, disc: 200 }

const originalSize = (recipe: Recipe): Size =>
  recipe.kind === 'scene' ? [...forms[recipe.form ?? 'wide']] : [sides[recipe.kind], sides[recipe.kind]]

/** Cut to a size (`imageView2/1`, `crop`), or scaled to fit into it; fractions come from pages that double a size. */
function sizeAsked(rawQuery: string, [width, height]: Size): Size {
  const number = (pattern: RegExp) => Number(pattern.exec(rawQuery)?.[1] ?? 0)
  const box = /\/(crop|thumbnail)\/([\d.]+)x([\d.]+)/.exec(rawQuery)
  const w = Number(box?.[2]) || number(/\/w\/([\d.]+)/)
  const h = Number(box?.[3]) || number(/\/h\/([\d.]+)/)
  if (!w && !h) return [width, height]
  if (w && h && (box?.[1] === 'crop' || rawQuery.startsWith('imageView2/1'))) return [w, h]
  const scale = Math.min((w || Infinity) / width, (h || Infinity) / height)
  return [width * scale, height * scale]
}

const within = (side: number) => Math.round(Math.min(4000, Math.max(1, side)))

function draw(recipe: Recipe, width: number, height: number) {
  if (recipe.kind === 'scene') return drawScene(recipe, width, height)
  return recipe.kind === 'disc' ? drawDisc(recipe, width, height) : drawPlate(recipe, width, height)
}

/** A picture of the storage service, at the size that its processing query asks for; null when there is none. */
export function answerPicture(path: string, rawQuery: string): { type: string; body: string } | null {
  const drawnIcon = drawIcon(path)
  if (drawnIcon) return { type: 'image/svg+xml', body: drawnIcon }
  const recipe = readAddress(path)
  if (!recipe) return null
  const original = originalSize(recipe)
  if (rawQuery.startsWith('imageInfo')) {
    const [width, height] = original
    return { type: 'application/json', body: JSON.stringify({ width, height, format: 'svg' }) }
  }
  const [width, height] = sizeAsked(rawQuery, original)
  return { type: 'image/svg+xml', body: draw(recipe, within(width), within(height)) }
}

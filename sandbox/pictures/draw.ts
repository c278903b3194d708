import { coatOf } from './coats'
import { crane } from './crane'
import { dress } from './dress'
import { readAddress, type Recipe, type Size } from './address'
import { iconBody } from './iconSet'
import { drawDisc, drawPlate } from './plate'
import { drawPoster, posterPicture } from './poster'
import { drawScene } from './scene'
import { drawingOf } from './subjects'

/** The set's dove carries a twig, but it also stands for gulls. */
const OLIVE_TWIG = /<path fill="#6b7e37"[^>]*>/g

/** The one animal or thing that a picture shows, as SVG in a box of its own. */
export async function drawingFor(recipe: Recipe): Promise<string> {
  if (recipe.kind === 'icon') return iconBody('ph', `${recipe.name}-duotone`)
  const name = recipe.kind === 'scene' ? recipe.animal : 'subject' in recipe && recipe.subject
  if (!name) return ''
  const drawing = drawingOf(name)
  const body = drawing === 'crane' ? crane : await iconBody('noto', drawing)
  const coat = coatOf(name)
  if (coat) return dress(body, coat)
  return name === 'dove' ? body.replace(OLIVE_TWIG, '') : body
}

/** The whole picture as SVG. */
export async function draw(recipe: Recipe, size: Size): Promise<string> {
  if (recipe.kind === 'poster') {
    const picture = readAddress(recipe.picture)
    return drawPoster(recipe, picture ? await draw(picture, posterPicture) : '', size)
  }
  const drawing = await drawingFor(recipe)
  if (recipe.kind === 'scene') return drawScene(recipe, drawing, size)
  if (recipe.kind === 'disc') return drawDisc(recipe, drawing, size)
  if (recipe.kind !== 'icon') return drawPlate(recipe, drawing, size)
  const [width, height] = size
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256" width="${width}" height="${height}" color="#3c5040">${drawing}</svg>`
}

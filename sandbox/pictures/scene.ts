/*
 * Composes a landscape as one SVG string, layer by layer on a shared sheet. Later calls cover
 * earlier ones, so their order is the depth: sky, far land, near ground, animal, foreground,
 * frame. The picture is 100 units high, whatever its size in pixels.
 */
import type { SceneRecipe, Size } from './address'
import { drawCreature } from './creature'
import { drawFar } from './far'
import { drawFrame } from './frame'
import { createLand } from './land'
import { nearGround } from './near'
import { Sheet, svg } from './sheet'
import { drawBirds, drawSky } from './sky'

/** The animal's place across the picture, which is in the right third and inside every crop from the middle. */
const placeOfAnimal = 0.64

export function drawScene(recipe: SceneRecipe, drawing: string, [width, height]: Size): string {
  // Beyond 4:1 the width stays at 400, and `slice` then cuts off top and foot.
  const across = Math.min(400, (100 * width) / height)
  // This puts x = 0 where the animal stands: 1600 by 900 gives about 177.8 units, from -113.8 to
  // 64.
  const sheet = new Sheet(-across * placeOfAnimal, across, 100)
  const land = createLand(recipe, sheet)
  drawSky(land)
  sheet.group('far', () => drawFar[recipe.far](land))
  if (recipe.far !== 'forest' && recipe.light !== 'night') drawBirds(land)
  const ground = nearGround[recipe.near]
  ground.behindAnimal(land)
  if (recipe.animal) drawCreature(land, recipe.animal, drawing, ground.wet)
  ground.beforeAnimal?.(land)
  drawFrame(land)
  return svg`<svg xmlns="http://www.w3.org/2000/svg" viewBox="${sheet.left} 0 ${across} 100" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice">${sheet.toString()}</svg>`
}

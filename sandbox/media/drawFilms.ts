// Draws the short films with ffmpeg: `npx tsx sandbox/media/drawFilms.ts [name…]`.
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import sharp from 'sharp'
import type { SceneRecipe } from '../pictures/address'
import { drawCreature } from '../pictures/creature'
import { drawingFor } from '../pictures/draw'
import { drawFar } from '../pictures/far'
import { drawFrame } from '../pictures/frame'
import { createLand } from '../pictures/land'
import { nearGround } from '../pictures/near'
import { Sheet } from '../pictures/sheet'
import { drawBirds, drawSky } from '../pictures/sky'
import { episodes, films, lengthOf, type Film } from '../world/films'

const sizes = { screen: [480, 1040], wide: [900, 600], episode: [768, 432] } as const
const RATE = 24
/** The margin, in percent of the height, that is drawn on each side because the layers sway. */
const MARGIN = 5
/** How far each layer sways, from back to front. */
const depths = { far: 0.5, ground: 1.3, creature: 2, front: 2.8, frame: 4 }
type Layer = keyof typeof depths

/** The scene as its cover shows it, in layers that `frameAt` moves. */
async function layersOf(recipe: SceneRecipe, width: number, height: number) {
  const drawing = await drawingFor({ kind: 'scene', ...recipe })
  const across = (100 * width) / height
  const sheet = new Sheet(-across * 0.64 - MARGIN, across + 2 * MARGIN, 100)
  const land = createLand(recipe, sheet)
  const layer = (name: Layer, draw: () => void) => sheet.group(`layer-${name}`, draw)
  const ground = nearGround[recipe.near]
  drawSky(land)
  layer('far', () => {
    sheet.group('far', () => drawFar[recipe.far](land))
    if (recipe.far !== 'forest' && recipe.light !== 'night') drawBirds(land)
  })
  layer('ground', () => ground.behindAnimal(land))
  layer('creature', () => recipe.animal && drawCreature(land, recipe.animal, drawing, ground.wet))
  layer('front', () => ground.beforeAnimal?.(land))
  layer('frame', () => drawFrame(land))
  const view = `${sheet.left + MARGIN} 0 ${across} 100`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${view}" width="${width}" height="${height}">${sheet.toString()}</svg>`
}

/** `sway` runs from -1 to 1. The frame was placed at the edge of the wider sheet, so it moves in by the margin. */
const frameAt = (layers: string, sway: number) =>
  layers.replace(/<g id="layer-(\w+)">/g, (_, name: Layer) => {
    const x = sway * depths[name] + (name === 'frame' ? MARGIN : 0)
    const y = name === 'creature' ? -0.35 * sway : 0
    return `<g transform="translate(${x.toFixed(3)} ${y.toFixed(3)})">`
  })

const all: Record<string, Film> = { ...films, ...episodes }

async function drawFilm(name: string) {
  const film = all[name]!
  const { view, seed, form, sound } = film
  const [light, far, near, animal] = view
  const [width, height] = sizes[form]
  const seconds = lengthOf(film)
  const count = seconds * RATE
  const layers = await layersOf({ light, far, near, animal, seed }, width, height)

  const output = `sandbox/media/${name}.mp4`
  const input = `-f rawvideo -pix_fmt rgb24 -s ${width}x${height} -r ${RATE} -i - -ss ${seed % 30} -t ${seconds} -i sandbox/media/${sound}.m4a`
  const fades = `afade=d=0.3,afade=t=out:st=${seconds - 0.3}:d=0.3`
  const codecs = `-c:v libx264 -preset slow -crf 27 -pix_fmt yuv420p -g 48 -threads 2 -c:a aac -b:a 48k -ac 1 -af ${fades}`
  const ffmpeg = spawn('ffmpeg', `-v error -y ${input} ${codecs} -movflags +faststart ${output}`.split(' '), {
    stdio: ['pipe', 'inherit', 'inherit'],
  })
  // The layers pass each place twice, there and back, so every frame is drawn only once.
  const drawn = new Map<string, Buffer>()
  for (let frame = 0; frame < count; frame++) {
    const sway = Math.sin((2 * Math.PI * frame) / count)
    const place = sway.toFixed(5)
    const picture =
      drawn.get(place) ??
      (await sharp(Buffer.from(frameAt(layers, sway)))
        .removeAlpha()
        .raw()
        .toBuffer())
    drawn.set(place, picture)
    if (!ffmpeg.stdin.write(picture)) await once(ffmpeg.stdin, 'drain')
  }
  ffmpeg.stdin.end()
  await once(ffmpeg, 'close')
}

const asked = process.argv.slice(2)
for (const name of asked.length ? asked : Object.keys(all)) await drawFilm(name)

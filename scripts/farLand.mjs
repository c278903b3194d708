// Draws the land for the map's small zooms, so that phones need not draw it: `node scripts/farLand.mjs`.
import { mkdirSync, rmSync } from 'node:fs'
import { chromium } from 'playwright-core'
import sharp from 'sharp'
import { createServer } from 'vite'

const FOLDER = 'src/static/map'
const ZOOMS = [1, 2, 3]
const SIDE = 1024

/** Runs in the browser. Answers the square that `count` × `count` tiles fill, as a text of its bytes. */
async function draw({ z, x, y, count, side }) {
  const { drawLand } = await import('/src/platform/map/land.ts')
  const picture = new OffscreenCanvas(side, side)
  for (let place = 0; place < count ** 2; place += 1) {
    const [right, down] = [place % count, Math.floor(place / count)]
    const tile = await drawLand({ z, x: x + right, y: y + down, scale: side / 512 / count })
    picture.getContext('2d').drawImage(tile, (right * side) / count, (down * side) / count)
  }
  const file = await picture.convertToBlob()
  return new Uint8Array(await file.arrayBuffer()).reduce((text, byte) => text + String.fromCharCode(byte), '')
}

const server = await createServer({ logLevel: 'warn', server: { port: 0 } })
await server.listen()
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' })
const page = await browser.newPage()
await page.goto(`${server.resolvedUrls.local[0]}src/static/logo.svg`)

/** Saves one picture. A lower quality first loses the steps in the sea's colour. */
async function save(name, square, quality = 80) {
  const picture = Buffer.from(await page.evaluate(draw, { ...square, side: SIDE }), 'latin1')
  await sharp(picture).webp({ quality, preset: 'drawing', effort: 6 }).toFile(`${FOLDER}/${name}.webp`)
}

// The whole world is only seen enlarged, so its lines are half as wide.
await save('world', { z: 1, x: 0, y: 0, count: 2 }, 50)
rmSync(`${FOLDER}/far`, { recursive: true, force: true })
mkdirSync(`${FOLDER}/far`)
for (const z of ZOOMS) {
  for (let x = 0; x < 2 ** z; x += 1) {
    for (let y = 0; y < 2 ** z; y += 1) await save(`far/${z}-${x}-${y}`, { z, x, y, count: 1 })
  }
}
await browser.close()
await server.close()

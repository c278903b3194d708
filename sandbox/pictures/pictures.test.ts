// @vitest-environment node
import sharp from 'sharp'
import { expect, test, vi } from 'vitest'
import { answerPicture, answerUpload, avatar, disc, plate, scene, subjects } from '.'
import { farShapes, lights, nearGrounds, readAddress } from './address'
import { animals } from './animals'
import { draw } from './draw'
import { kept, once } from './kept'
import { readProcessing } from './processing'
import type { Subject } from './subjects'

const swan = scene({ light: 'gold', far: 'peaks', near: 'water', animal: 'swan', seed: 3 })

test('an address holds the whole recipe', () => {
  // A recipe without a form leaves no trace of it in the address.
  expect(swan).toBe('/content/scene/gold-peaks-water-swan-3.jpg')
  expect(
    readAddress(scene({ light: 'dusk', far: 'cliffs', near: 'sea', animal: 'spouting-whale', seed: 8, form: 'tall' })),
  ).toEqual({
    kind: 'scene',
    light: 'dusk',
    far: 'cliffs',
    near: 'sea',
    animal: 'spouting-whale',
    seed: 8,
    form: 'tall',
  })
  // The seed was not given, yet it is read back as 1, so the default is part of what an address
  // means.
  expect(readAddress(disc({ subject: 'crab', chosen: true }))).toEqual({
    kind: 'disc',
    subject: 'crab',
    seed: 1,
    chosen: true,
  })
  // One path for each way to fail: no recipe at all, a scene with parts left out, a subject that
  // exists only as an inherited property of every object, and a good address that does not begin
  // at the start of the path.
  for (const other of [
    '/content/a.jpg',
    '/content/scene/gold-peaks-3.jpg',
    '/content/plate/toString-1.png',
    '/x' + swan,
  ])
    expect(readAddress(other)).toBeNull()
})

// The original is 1600 × 1067. Fitting takes the smaller scale: for w 3000 and h 600 that is 600 /
// 1067, which gives 899.7, rounded to 900, by 600. With w 3000 alone the scale stops at 1, so
// nothing is enlarged. "tpg" is no known format and falls back to the original's jpeg.
test.each([
  ['', 1600, 1067, 'jpeg', 90],
  ['imageView2/1/w/37.5/h/37.5/format/webp/q/100', 38, 38, 'webp', 100],
  ['imageView2/2/w/800/format/png', 800, 534, 'png', 90],
  ['imageView2/2/w/3000/h/600/format/tpg', 900, 600, 'jpeg', 90],
  ['imageView2/2/w/3000', 1600, 1067, 'jpeg', 90],
  ['imageMogr2/crop/789x525/gravity/center', 789, 525, 'jpeg', 90],
  ['imageMogr2/thumbnail/160x160', 160, 107, 'jpeg', 90],
  ['imageMogr2/format/webp/interlace/1/quality/75', 1600, 1067, 'webp', 75],
])('"%s" asks for %i × %i as %s', (query, width, height, format, quality) => {
  expect(readProcessing(query, [1600, 1067], 'jpeg')).toEqual({ size: [width, height], format, quality })
})

test('drawings come as real pictures and keep their transparency', async () => {
  // The values come from decoding the bytes, not from the declared type, so a wrong label or a
  // lost alpha channel shows up.
  const read = async (path: string, query: string) => {
    const { type, body } = (await answerPicture(path, query))!
    const { format, width, height } = await sharp(body as Buffer).metadata()
    const { isOpaque } = await sharp(body as Buffer).stats()
    return [type, format, width, height, isOpaque]
  }
  expect(await read(swan, 'imageView2/1/w/90/h/60')).toEqual(['image/jpeg', 'jpeg', 90, 60, true])
  // The corners outside the round marker have to stay transparent, in webp as well as in png.
  expect(await read(disc({ subject: 'owl' }), '')).toEqual(['image/png', 'png', 200, 200, false])
  expect(await read(disc({ subject: 'owl' }), 'imageView2/2/w/60/format/webp')).toEqual([
    'image/webp',
    'webp',
    60,
    60,
    false,
  ])
  expect(await answerPicture(avatar({ subject: 'owl' }), 'imageInfo')).toMatchObject({
    body: '{"width":400,"height":400,"format":"png"}',
  })
})

test('an upload is turned upright as the camera was held, and a file that is no picture gives null', async () => {
  const photo = sharp({ create: { width: 80, height: 40, channels: 3, background: 'red' } })
  // Orientation 6 asks the viewer for a quarter turn, so the 80 × 40 pixels stored here are seen
  // as 40 × 80.
  const held = await photo.withMetadata({ orientation: 6 }).jpeg().toBuffer()
  expect(await answerUpload('held', held, 'imageInfo')).toMatchObject({
    body: '{"width":40,"height":80,"format":"jpeg"}',
  })
  // The width of 20 counts after the turn: 40 × 80 becomes 20 × 40. Measured before it, the height
  // would be 10.
  const { type, body } = (await answerUpload('held', held, 'imageView2/2/w/20/format/webp'))!
  expect([type, await sharp(body as Buffer).metadata()]).toMatchObject(['image/webp', { width: 20, height: 40 }])

  // The last one begins as a real JPEG and breaks off after 60 bytes, so looking at the first
  // bytes is not enough to accept a file.
  for (const broken of [Buffer.from('no picture'), Buffer.alloc(0), held.subarray(0, 60)])
    expect(await answerUpload('broken', broken, 'imageView2/2/w/20')).toBeNull()
})

test('a picture is made once for several requests, and again after a failure', async () => {
  const make = vi.fn(async () => Buffer.from('swan')).mockRejectedValueOnce(new Error('no room'))
  // The failed promise has to leave the map; otherwise the calls below would get the same error
  // again.
  await expect(once('one', make)).rejects.toThrow('no room')
  expect(await Promise.all([once('one', make), once('one', make)])).toEqual([Buffer.from('swan'), Buffer.from('swan')])
  // One call failed, and one served both requests.
  expect(make).toHaveBeenCalledTimes(2)
})

test('the next run finds a kept picture', async () => {
  // The time makes the name new, so a file left by an earlier run cannot satisfy the test.
  const name = `test ${Date.now()}`
  const picture = await kept(name, async () => Buffer.from('swan'))
  // `kept` returns before its file is written, so the first tries may still find nothing and
  // reject. Only bytes read from the disk can end the waiting.
  const makeAgain = () => Promise.reject(new Error('not kept yet'))
  await vi.waitFor(async () => expect(await kept(name, makeAgain)).toEqual(picture))
})

test('every picture is drawn, and stays small', async () => {
  const residents = Object.keys(animals)
  const scenes = farShapes.flatMap((far, i) =>
    nearGrounds.map((near, j) => {
      // The index runs on from row to row, so the animals take turns over all pairs of far and
      // near instead of starting afresh with each far shape.
      const animal = residents[(i * nearGrounds.length + j) % residents.length]
      return `/content/scene/${lights[(i + j) % lights.length]}-${far}-${near}-${animal}-1.jpg`
    }),
  )
  const plates = Object.keys(subjects).map((subject) => plate({ subject: subject as Subject }))
  // This checks the SVG text itself, without turning it into pixels, which keeps so many drawings
  // affordable.
  const drawn = await Promise.all([...scenes, ...plates].map((address) => draw(readAddress(address)!, [990, 423])))
  const sizes = drawn.map((svg) => svg.length)
  expect(Math.min(...sizes)).toBeGreaterThan(1000)
  expect(Math.max(...sizes)).toBeLessThan(60 * 1024)
})

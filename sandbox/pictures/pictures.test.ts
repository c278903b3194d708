import { expect, test } from 'vitest'
import { answerPicture, avatar, disc, plate, scene, subjects } from '.'
import { farShapes, lights, nearGrounds, readAddress } from './address'
import { animals } from './animals'
import type { Subject } from './subjects'

const swan = scene({ light: 'gold', far: 'peaks', near: 'water', animal: 'swan', seed: 3 })
const picture = (path: string, query = '') => answerPicture(path, query)?.body ?? ''
const size = (path: string, query = '') =>
  /width="(\d+)" height="(\d+)"/.exec(picture(path, query))?.slice(1).map(Number)

test('an address holds the whole recipe', () => {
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
  expect(readAddress(disc({ subject: 'crab', chosen: true }))).toEqual({
    kind: 'disc',
    subject: 'crab',
    seed: 1,
    chosen: true,
  })
  for (const other of [
    '/content/a.jpg',
    '/content/scene/gold-peaks-3.jpg',
    '/content/plate/toString-1.png',
    '/x' + swan,
  ])
    expect(answerPicture(other, '')).toBeNull()
})

test('one address gives one picture, at the size asked for', () => {
  expect(picture(swan)).toBe(picture(swan))
  expect(size(swan)).toEqual([1600, 1067])
  expect(size(swan, 'imageView2/1/w/37.5/h/37.5/format/webp/q/100')).toEqual([38, 38])
  expect(size(swan, 'imageView2/2/w/800/format/jpg')).toEqual([800, 534])
  expect(size(swan, 'imageMogr2/crop/789x525/gravity/center')).toEqual([789, 525])
  expect(size(avatar({ subject: 'owl' }), 'imageMogr2/thumbnail/160x160')).toEqual([160, 160])
  expect(JSON.parse(picture(swan, 'imageInfo'))).toMatchObject({ width: 1600, height: 1067 })
})

test('every picture is drawn, and stays small', () => {
  const sizes = Object.keys(subjects).map((subject) => picture(plate({ subject: subject as Subject })).length)
  const residents = Object.keys(animals)
  for (const [i, far] of farShapes.entries())
    for (const [j, near] of nearGrounds.entries()) {
      const light = lights[(i + j) % lights.length]
      const animal = residents[(i * nearGrounds.length + j) % residents.length]
      sizes.push(picture(`/content/scene/${light}-${far}-${near}-${animal}-1.jpg`, 'imageView2/1/w/990/h/423').length)
    }
  expect(Math.min(...sizes)).toBeGreaterThan(1000)
  expect(Math.max(...sizes)).toBeLessThan(60 * 1024)
})

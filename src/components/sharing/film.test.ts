/*
 * Checks what `filmPage` makes of a full episode and of a moment that has nothing but an id.
 */
import { expect, it } from 'vitest'
import { shopWebUrl } from '@/config/settings'
import { filmPage } from './film'

it('shares an episode under its first collection', () => {
  // The collections '3,4' and the non-ASCII cover address show that the first collection is taken
  // and the address is encoded.
  const episode = { id: 7, title: '苔原', synopsis: '<p>雪</p>', imageInput: 'https://c/春.jpg', collectIds: '3,4' }
  expect(filmPage(episode, true)).toMatchObject({
    href: `${shopWebUrl}/courseVideo/3/7`,
    summary: '雪……',
    thumbnail: 'https://c/%E6%98%A5.jpg?imageMogr2/thumbnail/160x160',
  })
})

it('shares a moment without words or picture', () => {
  expect(filmPage({ id: 9 }, false)).toEqual({
    kind: 'page',
    href: `${shopWebUrl}/detail/9`,
    title: '',
    summary: '',
    thumbnail: '',
  })
})

/*
 * Checks `buildUrl` and `splitUrl` against each other: values come back as text, lists as JSON,
 * and absent ones not at all.
 */
import { expect, test } from 'vitest'
import { buildUrl, splitUrl } from './address'

test('a query arrives as it was sent', () => {
  const sent = { title: '100% 草原 & 海?', list: [1, 'a=b'], zero: 0, no: null, nor: undefined }
  expect(splitUrl(buildUrl('/pages/a', sent))).toEqual({
    path: '/pages/a',
    query: { title: '100% 草原 & 海?', list: '[1,"a=b"]', zero: '0' },
  })
  expect(buildUrl('/pages/a?x=1', { y: 2 })).toBe('/pages/a?x=1&y=2')
})

test('what was never encoded is taken as it is', () => {
  // Only the first "=" splits a pair, so `b` keeps "x=y?z"; `d` has none and becomes ''.
  expect(splitUrl('/pages/a?rate=100%&b=x=y?z&+c=#1&d').query).toEqual({ rate: '100%', b: 'x=y?z', '+c': '#1', d: '' })
})

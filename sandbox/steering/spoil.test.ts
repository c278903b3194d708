/*
 * Pins down what `spoil` does to JSON bodies: the table runs four ways of spoiling over lists,
 * records and pages, and the last test covers a body without `data` and a plain cut.
 */
import { expect, test } from 'vitest'
import { spoil, type Spoil } from './spoil'

const paged = { content: [{ id: 7, name: 'swan' }], totalElements: 1 }

// In the swapped page, 'swan' is no number and becomes its length 4, its record becomes the list
// ['7', 4], and the list around that a record with the key 0.
test.each<[Spoil, unknown, unknown]>([
  ['empty', paged, { content: [], totalElements: 1 }],
  ['empty', [{ id: 7 }], []],
  ['null', paged, { content: null, totalElements: null }],
  ['null', [{ id: 7 }], [{ id: null }]],
  ['swapped', paged, { content: { 0: ['7', 4] }, totalElements: '1' }],
  ['swapped', [{ id: 7, price: '12.5', tags: ['a'] }], [{ id: '7', price: 12.5, tags: { 0: 1 } }]],
  ['swapped', { author: { id: 7 }, top: true }, { author: ['7'], top: true }],
  [
    'retyped',
    { content: [{ id: 7, tags: ['a', 'b'], lists: [[{ name: '5' }]] }] },
    { content: [{ id: '7', tags: 2, lists: [[{ name: 5 }]] }] },
  ],
])('"%s" changes only the data of an answer', (how, data, expected) => {
  const spoilt = spoil(JSON.stringify({ status: 200, msg: 'success', data }), how)
  expect(JSON.parse(String(spoilt))).toEqual({ status: 200, msg: 'success', data: expected })
})

test('an answer without data stays as it is, and "cut" keeps half of any body', () => {
  expect(spoil('{"ip":"1"}', 'null')).toBe('{"ip":"1"}')
  expect(spoil('12345678', 'cut')).toBe('1234')
})

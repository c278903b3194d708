/*
 * Checks how the page's query becomes the first request of the feed, and how the first answer of a
 * landmark's loop changes the request after it.
 */
import { expect, test } from 'vitest'
import { firstQuery, steered } from './feedQuery'

// A relation type of "undefined" and an empty user id are left out, while the user id "0" stays.
// Without a tag id, the film's id 5 becomes the tag.
test.for([
  ['a pushed film', { id: '5' }, { type: 'VIDEO', id: '5' }],
  [
    'a card of a waterfall',
    { id: '5', userId: '0', relationType: 'undefined', waterfallType: 'explore', tagId: '8' },
    { type: 'VIDEO', id: '5', userId: '0', landmarkTagId: 8 },
  ],
  [
    'a group, where the film stands for the tag',
    { id: '5', userId: '', waterfallType: 'Topping' },
    { type: 'VIDEO', id: '5', landmarkTagId: 5 },
  ],
  ['a topic', { id: '5', waterfallType: 'active', tagId: '9' }, { type: 'VIDEO', id: '5', topicTagId: 9 }],
  ['a landmark', { waterfallType: 'landmarkVideo', tagId: '8' }, { type: 'After', landmarkTagId: 8 }],
] as const)('%s', ([, query, asked]) => {
  expect(firstQuery(query, 3)).toEqual({ limit: 15, page: 0, deviceId: 3, ...asked })
})

// Only a loop to the front with fewer than 15 films skips to page 2.
test.for([
  ['Front', 9, { type: 'Front', page: 2 }],
  ['Front', 15, { type: 'Front', page: 1 }],
  ['After', 9, { type: 'After', page: 1 }],
] as const)('a loop that goes %s with %d films', ([type, count, next]) => {
  const asked = { ...firstQuery({ waterfallType: 'landmarkVideo', tagId: '8' }, 3), page: 1 }
  const result = Array.from({ length: count }, (_, id) => ({ id }))
  expect(steered(asked, { type, result, randomVideoId: 4 })).toEqual({ ...asked, ...next, randomMomentId: 4 })
})

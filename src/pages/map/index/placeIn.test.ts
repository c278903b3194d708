/*
 * Checks which query texts count as a point: spaces around a number are allowed, and so are zero
 * and the limit of 180.
 */
import { expect, test } from 'vitest'
import { placeIn } from './placeIn'

// The last row has its values swapped: 109 is more than the 85 allowed for a latitude.
test.each([
  [
    { latitude: '21.05', longitude: ' 109.1' },
    { latitude: 21.05, longitude: 109.1 },
  ],
  [
    { latitude: '0', longitude: '-180' },
    { latitude: 0, longitude: -180 },
  ],
  [{ latitude: '', longitude: '109' }, null],
  [{ longitude: '109' }, null],
  [{ latitude: '北纬21', longitude: '109' }, null],
  [{ latitude: '109', longitude: '21' }, null],
])('place in %j', (query, place) => expect(placeIn(query)).toEqual(place))

/*
 * Feeds the field readers values of mixed shape, and expects empty results, not exceptions, where
 * nothing can be read.
 */
import { expect, test } from 'vitest'
import { firstText, parseJsonArray, parseJsonObject, tagTexts, textOf } from './looseFields'

// Valid JSON that is not a list gives [], while text that fails to parse is split into words,
// unless it starts like an object or a list of objects.
test.each([
  [
    ['徒步', '', null, 0, '观鸟'],
    ['徒步', '观鸟'],
  ],
  ['["徒步","",{"a":1}]', ['徒步', { a: 1 }]],
  ['{"name":"徒步"}', []],
  ['5', []],
  ['徒步，观鸟 摄影,露营', ['徒步', '观鸟', '摄影', '露营']],
  ["['徒步', '观鸟']", ['徒步', '观鸟']],
  ['[{"title":"装备","cont', []],
  ['', []],
  [undefined, []],
  [7, []],
])('list in %j', (field, list) => expect(parseJsonArray(field)).toEqual(list))

test('a record may come as an object or as JSON, and is shown as readable text', () => {
  expect(['{"交通":"大巴"}', { 交通: '大巴' }].map(parseJsonObject)).toEqual([{ 交通: '大巴' }, { 交通: '大巴' }])
  expect(['[1]', '{"a":', '大巴', null, [1]].map(parseJsonObject)).toEqual([{}, {}, {}, {}, {}])
  // An empty text and 0 are both falsy, so the search goes on to name.
  expect(firstText({ text: '', title: 0, name: '装备' }, 'text', 'title', 'name')).toBe('装备')
  expect(['装备', null].map((item) => firstText(item, 'text'))).toEqual(['', ''])
  expect([undefined, 0, { a: 1 }].map(textOf)).toEqual(['', '0', '{\n  "a": 1\n}'])
})

test('a card has three tags', () => expect(tagTexts('徒步，观鸟 摄影,露营')).toEqual(['徒步', '观鸟', '摄影']))

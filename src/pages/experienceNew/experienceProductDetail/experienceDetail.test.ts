/*
 * Checks how `detailOf` turns loosely filled records into the fields of the page, mostly one field
 * per case. The records hold just the fields that a case needs, often with odd types, and `read`
 * casts them past the type check.
 */
import { expect, test } from 'vitest'
import type { WholeExperience } from '@/api/records/experience'
import { detailOf } from './experienceDetail'

const read = <K extends keyof ReturnType<typeof detailOf>>(field: K, record: unknown) =>
  detailOf(record as WholeExperience)[field]

// A price of 0 is a price, while an empty or missing one becomes the text for asking. 99.5 shows
// that figures are rounded to whole units. Joining the values relies on `sign` standing before
// `figure` in the object.
test.each([
  [{ referencePrice: 12800, currency: 'CNY' }, '¥12,800'],
  [{ referencePrice: 99.5, currency: 'USD' }, '$100'],
  [{ referencePrice: 0 }, '¥0'],
  [{ referencePrice: '面议' }, '¥面议'],
  [{ referencePrice: '' }, '待询价'],
  [{}, '待询价'],
])('price of %j', (record, text) => expect(Object.values(read('price', record)).join('')).toBe(text))

test('the days are in order, and a day without a number comes first', () => {
  // The entry without `dayNo` sorts as 0 and so comes before day 1. The pictures of day 2 are
  // split at a full-width comma.
  const itineraryVos = [{ dayNo: 3 }, { dayNo: 1, natureFocus: '鸟' }, { title: '行前' }, { dayNo: 2, images: 'a，b' }]
  expect(read('route', { itineraryVos })).toEqual([
    { day: '', title: '行前', desc: '', images: [] },
    { day: 'D1', title: '', desc: '鸟', images: [] },
    { day: 'D2', title: '', desc: '', images: ['a', 'b'] },
    { day: 'D3', title: '', desc: '', images: [] },
  ])
})

// A plain string in the list of audiences gives no text, yet it keeps `productPositioning` from
// being used. Only the empty list falls back to it. The cover is put in front of the gallery only
// when the media lack it.
test.each([
  ['months', { availableMonths: '[5,6,"夏季"]' }, ['5月', '6月', '夏季']],
  ['months', { availableMonths: '5,6' }, ['5月', '6月']],
  ['features', { highlights: ['看鲸'] }, []],
  ['features', { highlights: '[{"desc":"出海"}]' }, [{ icon: '亮', title: '', desc: '出海' }]],
  ['suitable', { suitableAudiences: ['家庭'], productPositioning: '亲子' }, []],
  ['suitable', { suitableAudiences: '[]', productPositioning: '亲子' }, ['亲子']],
  ['gallery', { displayImage: 'c', mediaOverview: [{ sourceUrl: 'a' }, null, {}] }, ['c', 'a']],
  ['gallery', { displayImage: 'c', mediaOverview: [{ sourceUrl: 'a' }, { sourceUrl: 'c' }] }, ['a', 'c']],
  ['facts', { durationDays: 8, departureDate: '2025-06-01' }, ['8天', '2025-06-01出发']],
  ['hasServiceContent', { minAge: 6 }, true],
  ['hasServiceContent', {}, false],
] as const)('%s of %j', (field, record, value) => expect(read(field, record)).toEqual(value))

test('fees that the app knows come first, and empty ones are left out', () => {
  // The fee 0 stays because its text is "0", whereas the blank one goes. The visa fee overtakes
  // the tip since its name is a known one.
  const inclusions = { 保险: '含', 交通: '大巴', 导游小费: 0, 餐食: ' ', '签证/签注': { 费用: 1 } }
  expect(read('costItems', { inclusions }).map(({ title, content }) => `${title} ${content}`)).toEqual([
    '交通 大巴',
    '保险 含',
    '签证 / 签注 {\n  "费用": 1\n}',
    '导游小费 0',
  ])
})

// The number 7 gives no line, and the JSON of an object stays as it was written.
test.each([
  ['请携带护照，注意保暖', '请携带护照\n注意保暖'],
  ['[{"title":"装备","content":"登山鞋"}]', '装备：登山鞋'],
  [[{ name: '装备' }, '雨衣', 7, { desc: '常备药' }], '装备\n雨衣\n常备药'],
  ['{"a":1}', '{"a":1}'],
])('notice %j', (travelNotice, content) =>
  expect(read('travelNotices', { travelNotice })).toEqual([{ title: '出行须知', content }]),
)

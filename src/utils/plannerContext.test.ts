/*
 * Follows a choice on its way through an address: it becomes a context, then JSON text, then a
 * context again, and has to end as an equal choice. The other tests cover texts that hold no
 * context and the body of a search.
 */
import { expect, test } from 'vitest'
import { choiceIn, plannerContext, readContext, searchBody, type TripChoice } from './plannerContext'

const choice: TripChoice = {
  months: ['12月', '3月'],
  continent: { id: '1', name: '亚洲' },
  country: { id: 10_100, name: '中国', subLevelId: '11' },
  themes: [{ id: '12', name: '观鸟' }],
  subThemes: [{ id: 23_001, name: '大天鹅' }],
  needs: ['亲子友好'],
}

test('a choice is the same after it was passed on in an address', () => {
  const context = plannerContext(choice)
  expect(context.filters).toMatchObject({ continentAndCountry: '亚洲 · 中国', months: ['12月', '3月'] })
  expect(context.filters).toMatchObject({ need_family_friendly: true, need_senior_friendly: false })
  expect(choiceIn(readContext(JSON.stringify(context))!)).toEqual(choice)
})

// The texts fail at different points: some are no JSON, `null` is no record, `[]` has no filters,
// and in the last one `filters` is a number.
test.each([undefined, '', 'null', '{"filters":', '[]', '{"filters":1}'])('no context in %s', (text) => {
  expect(readContext(text)).toBeNull()
})

test('the weights in the search follow the order of the priorities', () => {
  const context = plannerContext(choice)
  const search = { themes: [1], limit: 10, page: 2, pass: true }
  expect(searchBody(context, { ...search, weights: [0.4, 0.3, 0.3], scoreLevel: 1 })).toEqual({
    levelId: '1',
    regionalKeywordId: 10_100,
    subLevelId: '11',
    months: ['12月', '3月'],
    themes: [1],
    limit: 10,
    page: 2,
    pass: true,
    scoreLevel: 1,
    friendlyType: 1,
    priorities: ['month', 'region', 'theme'],
    monthWeight: 0.4,
    regionWeight: 0.3,
    themeWeight: 0.3,
  })
  // Only the theme is ranked, so it takes 0.6. Month and region are not found and both fall back
  // to the last weight, 0.1.
  const turned = { ...context, priorities: ['theme' as const] }
  expect(searchBody(turned, { ...search, weights: [0.6, 0.3, 0.1] })).toMatchObject({
    monthWeight: 0.1,
    regionWeight: 0.1,
    themeWeight: 0.6,
  })
})

/*
 * Covers the fallback for the displayed name and the forms in which abilities may arrive.
 */
import { expect, test } from 'vitest'
import { operatorFacts } from './operatorFacts'

test('an operator with only a registered name shows it in both places', () => {
  expect(operatorFacts({ legalName: '青野' })).toMatchObject({ displayName: '青野', legalName: '青野' })
})

// Separated text, JSON text and objects are all read. The object with only an icon is dropped, as
// its text is empty.
test.each([
  [
    '观鸟，摄影',
    [
      { icon: '', text: '观鸟' },
      { icon: '', text: '摄影' },
    ],
  ],
  ['["观鸟"]', [{ icon: '', text: '观鸟' }]],
  [[{ img: 'a', name: '观鸟' }, { icon: 'b' }], [{ icon: 'a', text: '观鸟' }]],
])('abilities of %j', (capabilities, abilities) => expect(operatorFacts({ capabilities }).abilities).toEqual(abilities))

/*
 * Checks which topics are taken from an answer and how the HTML of a text gets its new style.
 */
import { expect, it } from 'vitest'
import { cleanHtml } from '@/utils/htmlNodes'
import { restyle, topicsOf, tripField } from './topics'

it('takes the topics that it knows, in the order of the answer', () => {
  // Besides an empty text and two numbers there is `constructor`, a name that a plain object
  // inherits, so a careless lookup would take it for a known topic.
  const texts = {
    seasonInfo: '<p>夏</p>',
    budgetInfo: '<p>省</p>',
    activityInfo: '',
    id: 7,
    constructor: 'x',
    familyInfo: 3,
  }
  expect(topicsOf(texts, tripField).map(({ menu }) => menu)).toEqual(['最佳季节', '旅行预算'])
  expect(topicsOf(null, tripField)).toEqual([])
})

it("gives a text the app's own style", () => {
  const tree = cleanHtml(
    '<h2>月历</h2><h3>湖</h3><p style="text-align : justify; color: red">风</p><img src="a" style="width: 9px"><table><tr><td>1</td></tr></table>',
  )
  // `restyle` changes the given tree itself, so the checks read the same `tree` afterwards.
  restyle(tree, { isTravel: false, isLarge: false })
  expect(tree.querySelector('h2')).toBeNull()
  expect(tree.querySelector('p')!.style).toMatchObject({ textAlign: 'left', color: '#262626', fontSize: '14px' })
  expect(tree.querySelector('img')!.style.width).toBe('100%')
  expect(tree.querySelector('.table-container > table')).not.toBeNull()
})

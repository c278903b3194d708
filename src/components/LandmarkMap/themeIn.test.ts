import { expect, it } from 'vitest'
import { themeIn } from './themeIn'

const theme = { id: 1, name: '观鸟圣地', landmarkThemeList: [{ id: 7 }] }

it('finds the theme in as many envelopes as it came in', () => {
  for (const answer of [theme, { data: theme }, { status: 200, data: { data: theme } }]) {
    expect(themeIn(answer)).toEqual(theme)
  }
})

it('always has a list', () => {
  for (const answer of [null, { data: null }, { data: { landmarkThemeList: 'none' } }]) {
    expect(themeIn(answer).landmarkThemeList).toEqual([])
  }
})

/*
 * Checks that `themeIn` finds a theme inside nested `data` envelopes, and answers an empty list
 * for null, an empty envelope or a list that isn't an array.
 */
import { expect, it } from 'vitest'
import { themeIn } from './themeIn'

const theme = { id: 1, name: '观鸟圣地', landmarkThemeList: [{ id: 7 }] }

it('finds the theme inside none, one or two envelopes', () => {
  for (const answer of [theme, { data: theme }, { status: 200, data: { data: theme } }]) {
    expect(themeIn(answer)).toEqual(theme)
  }
})

it('gives an empty list when the answer has none', () => {
  for (const answer of [null, { data: null }, { data: { landmarkThemeList: 'none' } }]) {
    expect(themeIn(answer).landmarkThemeList).toEqual([])
  }
})

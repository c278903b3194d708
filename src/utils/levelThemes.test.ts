/*
 * Builds a choice of themes through withTheme, then removes themes from it, each time starting
 * from the same unchanged choice.
 */
import { expect, test } from 'vitest'
import { withoutTheme, withTheme } from './levelThemes'

test('themes are grouped by level, and a level goes with its last theme', () => {
  const chosen = withTheme(withTheme(withTheme([], '11', 1), '13', 2), 11, 3)
  expect(chosen).toEqual([
    { id: '11', secondId: [1, 3] },
    { id: '13', secondId: [2] },
  ])
  expect(withoutTheme(chosen, '1')).toEqual([
    { id: '11', secondId: [3] },
    { id: '13', secondId: [2] },
  ])
  // Level 13 goes because 2 was its only theme.
  expect(withoutTheme(chosen, 2)).toEqual([{ id: '11', secondId: [1, 3] }])
})

import type { Id } from '@/api/records/common'
import type { LevelThemes } from '@/api/records/keywords'
import { sameId } from '@/utils/sameId'

/** Adds a theme to its level. */
export function withTheme(levels: LevelThemes[], level: Id, theme: Id): LevelThemes[] {
  if (!levels.some(({ id }) => sameId(id, level))) return [...levels, { id: level, secondId: [theme] }]
  return levels.map((one) => (sameId(one.id, level) ? { ...one, secondId: [...one.secondId, theme] } : one))
}

/** Removes a theme, and its level too when that has no other theme. */
export const withoutTheme = (levels: LevelThemes[], theme: Id): LevelThemes[] =>
  levels
    .map((one) => ({ ...one, secondId: one.secondId.filter((id) => !sameId(id, theme)) }))
    .filter(({ secondId }) => secondId.length)

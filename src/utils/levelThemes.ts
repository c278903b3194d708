import type { Id } from '@/api/records/common'
import type { LevelThemes } from '@/api/records/keywords'
import { sameId } from '@/utils/sameId'

/** Notes a theme under its level. */
export function withTheme(levels: LevelThemes[], level: Id, theme: Id): LevelThemes[] {
  if (!levels.some(({ id }) => sameId(id, level))) return [...levels, { id: level, secondId: [theme] }]
  return levels.map((one) => (sameId(one.id, level) ? { ...one, secondId: [...one.secondId, theme] } : one))
}

/** A level goes with the last of its themes. */
export const withoutTheme = (levels: LevelThemes[], theme: Id): LevelThemes[] =>
  levels
    .map((one) => ({ ...one, secondId: one.secondId.filter((id) => !sameId(id, theme)) }))
    .filter(({ secondId }) => secondId.length)

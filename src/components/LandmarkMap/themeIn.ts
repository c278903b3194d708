import type { LandmarkThemeMap, ThemeLandmark } from '@/api/records/landmark'
import { isRecord } from '@/utils/isRecord'
import { listOf } from '@/utils/listOf'

export type LoadedTheme = LandmarkThemeMap & { landmarkThemeList: ThemeLandmark[] }

/** The backend wraps a theme map in none, one or two `data` envelopes. */
export function themeIn(answer: unknown): LoadedTheme {
  let found = answer
  while (isRecord(found) && !('landmarkThemeList' in found)) found = found.data
  const theme = (isRecord(found) ? found : {}) as unknown as LandmarkThemeMap
  return { ...theme, landmarkThemeList: listOf(theme.landmarkThemeList) }
}

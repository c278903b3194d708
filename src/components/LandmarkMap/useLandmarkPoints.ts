import { computed, ref, shallowRef } from 'vue'
import { getLandmarkHeaderThemeMap, getLandmarkPoints } from '@/api/landmarkApi'
import type { Id } from '@/api/records/common'
import type { HeaderTheme, LandmarkThemeMap, ThemeLandmark } from '@/api/records/landmark'
import { getLandmarkThemeMap } from '@/api/speciesApi'
import type { Page } from '@/composables/usePage'
import { markersOf } from './markers'
import { themeIn } from './themeIn'

const ALL: HeaderTheme = { id: null, simplifiedName: '全部主题' }

/** What lies on the map: all landmarks, or those of one theme. Of two choices the later one counts. */
export function useLandmarkPoints({ forView }: Page) {
  const themes = shallowRef<HeaderTheme[]>([ALL])
  const activeTheme = ref<Id | null>(null)
  const theme = shallowRef<LandmarkThemeMap | null>(null)
  const points = shallowRef<ThemeLandmark[]>([])
  /** The landmark whose marker is marked. */
  const marked = ref<Id | null>(null)
  const areHidden = ref(false)
  const markers = computed(() =>
    areHidden.value ? [] : markersOf(points.value, theme.value?.mapIcon || undefined, marked.value),
  )
  let choice = 0

  async function loadThemes(): Promise<void> {
    const { data } = await forView(getLandmarkHeaderThemeMap())
    if (Array.isArray(data)) themes.value = [ALL, ...data]
  }

  /** Both answer true when their points are on the map now. */
  async function showAll(): Promise<boolean> {
    const own = choice
    const answer = await forView(getLandmarkPoints()).catch(() => null)
    if (!answer || own !== choice) return false
    theme.value = null
    points.value = Array.isArray(answer.data) ? (answer.data as ThemeLandmark[]) : []
    areHidden.value = false
    return true
  }

  async function showTheme(themeMapId: Id): Promise<boolean> {
    const own = choice
    areHidden.value = true
    const answer = await forView(getLandmarkThemeMap({ themeMapId })).catch(() => null)
    if (!answer || own !== choice) return false
    const found = themeIn(answer)
    theme.value = found
    points.value = found.landmarkThemeList
    marked.value = null
    areHidden.value = false
    return true
  }

  return {
    themes,
    activeTheme,
    theme,
    points,
    marked,
    markers,
    loadThemes,
    showAll,
    showTheme,
    /** All points as at first, those of a theme that did not come included. */
    unmark(): void {
      marked.value = null
      areHidden.value = false
    },
    choose(id: Id | null): void {
      choice += 1
      activeTheme.value = id
    },
  }
}

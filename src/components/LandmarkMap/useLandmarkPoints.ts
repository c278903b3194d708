/*
 * Loads the header themes and the map's points, and derives the markers from them. The caller sets
 * `activeTheme` and then calls `loadPoints`, which reads it at that moment. `theme` and `points`
 * change together, and only when the newest request succeeds; until then the old ones stay in
 * place.
 */
import { computed, ref, shallowRef } from 'vue'
import { getLandmarkHeaderThemeMap, getLandmarkPoints } from '@/api/landmarkApi'
import type { Id } from '@/api/records/common'
import type { HeaderTheme, LandmarkThemeMap, ThemeLandmark } from '@/api/records/landmark'
import { getLandmarkThemeMap } from '@/api/speciesApi'
import type { Page } from '@/composables/usePage'
import { listOf } from '@/utils/listOf'
import { markersOf } from './markers'
import { themeIn } from './themeIn'

export type Loading = 'loading' | 'done' | 'failed'

const ALL: HeaderTheme = { id: null, simplifiedName: '全部主题' }

/** The points on the map: all landmarks, or those of one theme. */
export function useLandmarkPoints({ forView }: Page) {
  const themes = shallowRef<HeaderTheme[]>([ALL])
  const activeTheme = ref<Id | null>(null)
  const theme = shallowRef<LandmarkThemeMap | null>(null)
  const points = shallowRef<ThemeLandmark[]>([])
  const pointsLoading = ref<Loading>('done')
  const themesLoading = ref<Loading>('done')
  /** The landmark whose marker is highlighted. */
  const marked = ref<Id | null>(null)
  // True while the points of a theme are awaited, and still true if they fail. It empties the
  // markers but keeps `points`, so landmarks can still be looked up.
  const areHidden = ref(false)
  const markers = computed(() =>
    areHidden.value ? [] : markersOf(points.value, theme.value?.mapIcon || undefined, marked.value),
  )

  async function loadThemes(): Promise<void> {
    themesLoading.value = 'loading'
    const answer = await forView(getLandmarkHeaderThemeMap()).catch(() => null)
    themesLoading.value = answer ? 'done' : 'failed'
    // An answer whose `data` isn't a list counts as done but leaves the themes as they were.
    if (Array.isArray(answer?.data)) themes.value = [ALL, ...answer.data]
  }

  async function readPoints(themeMapId: Id | null) {
    if (themeMapId === null) {
      const { data } = await forView(getLandmarkPoints())
      return { ofTheme: null, found: listOf(data as ThemeLandmark[]) }
    }
    const ofTheme = themeIn(await forView(getLandmarkThemeMap({ themeMapId })))
    return { ofTheme, found: ofTheme.landmarkThemeList }
  }

  // Numbers the requests. If theme A gets 1 and theme B gets 2, A's late answer finds 1 !== 2 and
  // changes nothing, not even `pointsLoading`, which belongs to B by then.
  let newest = 0
  /** Only the theme that was chosen last counts. Answers true when its points are on the map now. */
  async function loadPoints(): Promise<boolean> {
    const own = ++newest
    pointsLoading.value = 'loading'
    if (activeTheme.value !== null) areHidden.value = true
    const answer = await readPoints(activeTheme.value).catch(() => null)
    if (own !== newest) return false
    pointsLoading.value = answer ? 'done' : 'failed'
    if (!answer) return false
    theme.value = answer.ofTheme
    points.value = answer.found
    // For all landmarks the highlight is left to the caller, since one may have been opened
    // meanwhile.
    if (answer.ofTheme) marked.value = null
    areHidden.value = false
    return true
  }

  return {
    themes,
    activeTheme,
    theme,
    points,
    pointsLoading,
    themesLoading,
    marked,
    markers,
    loadThemes,
    loadPoints,
    /** Also shows the points again that were hidden for a theme that did not come. */
    unmark(): void {
      marked.value = null
      areHidden.value = false
    },
  }
}

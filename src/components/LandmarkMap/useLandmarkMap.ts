import { computed, ref, watch } from 'vue'
import type { Id } from '@/api/records/common'
import type { HeaderTheme, Landmark, LandmarkPoint } from '@/api/records/landmark'
import type { Page } from '@/composables/usePage'
import { useAppStore } from '@/store'
import { sameId } from '@/utils/sameId'
import { closeView, DEFAULT_VIEW, themeView } from './camera'
import { noticeOf } from './notice'
import { useLandmarkPoints } from './useLandmarkPoints'
import { useMapCamera } from './useMapCamera'
import { useOpening, type Opening } from './useOpening'
import { useShownLandmark } from './useShownLandmark'
import type { MapVariant } from './variants'

const HAND_OVER = 800

/**
 * Makes points, camera, sheet and strip of a map page act together. `opened` is called with each landmark that a marker
 * or another page has opened.
 */
export function useLandmarkMap(page: Page, variant: MapVariant, opened: (landmark: Landmark) => void = () => {}) {
  const map = useLandmarkPoints(page)
  const camera = useMapCamera()
  const shown = useShownLandmark(page, variant.sample ?? null)
  const { landmark } = shown
  const { opening, ...way } = useOpening(variant)

  const isSheetOpen = ref(false)
  const hasStrip = ref(variant.showsStripAtStart)
  const isStripExpanded = ref(true)
  /** On the tab the strip hides while a landmark is being opened, unless the user has chosen it in the strip. */
  const isStripVisible = computed(() => {
    const { id, isPick } = opening.value ?? {}
    const makesRoom = variant.isTab && !isPick && id !== undefined && way.isUnderWay(id)
    return hasStrip.value && !isSheetOpen.value && !makesRoom
  })

  watch(isSheetOpen, (isOpen) => {
    hasStrip.value = true
    if (!isOpen && !landmark.value) way.leave()
  })

  /** On the theme map the sheet opens before its landmark has come. */
  function openSheet(): void {
    isSheetOpen.value = true
    if (landmark.value) way.end()
  }

  /** Answers the record once the sheet has it, or null when it did not come or another landmark was opened. */
  async function load(own: Opening): Promise<Landmark | null> {
    const record = await shown.read(own.id)
    if (own !== opening.value) return null
    if (!record) {
      way.stop(own, 'failed')
      return null
    }
    own.name = record.toponym
    shown.show(record)
    return record
  }

  const placeOf = (id: Id) => map.points.value.find((point) => sameId(point.id, id))

  function mark(id: Id): void {
    if (variant.hasThemeBar) map.marked.value = id
  }

  function jumpTo(point: LandmarkPoint, own: Opening): void {
    useAppStore().setSearchId(null)
    mark(point.id)
    const to = closeView(point, camera.seen())
    if (to) camera.go(to)
    page.later(variant.sheetDelay, () => {
      if (own === opening.value && own.step !== 'left') openSheet()
    })
  }

  async function flyTo(point: LandmarkPoint, own: Opening): Promise<void> {
    useAppStore().setSearchId(null)
    const to = closeView(point, camera.seen())
    if (to) await camera.fly(to)
    if (own !== opening.value) return
    mark(point.id)
    openSheet()
  }

  /** The landmark's record has come: the map moves to its place, and then the sheet opens. */
  function reach(own: Opening, isFlight = false): void {
    const point = placeOf(own.id)
    if (!point) return way.stop(own, 'unplaced')
    own.step = 'moving'
    if (isFlight) void flyTo(point, own)
    else jumpTo(point, own)
  }

  async function showPoints(): Promise<void> {
    const { value: before } = camera.view
    if (!(await map.loadPoints())) return
    if (map.theme.value) {
      camera.set(themeView(map.theme.value, camera.seen()))
      hasStrip.value = true
      isStripExpanded.value = true
      return
    }
    const own = opening.value
    if (own?.step === 'unplaced' && placeOf(own.id)) return reach(own)
    // A landmark has moved the map meanwhile, so the map stays there.
    if (own?.step === 'moving' || before !== camera.view.value) return
    map.marked.value = null
    camera.set(DEFAULT_VIEW)
  }

  /** Opens the landmark of a marker, or one that another page has asked for. */
  async function openLandmark(id: Id): Promise<void> {
    if (way.isUnderWay(id)) return
    const isFlight = variant.isTab && opening.value?.step === 'loading' && !opening.value.isPick
    if (!isSheetOpen.value || variant.focusesFirst) shown.clear()
    const point = placeOf(id)
    const own = way.begin({ id, name: point?.toponym, step: 'loading' })
    if (variant.focusesFirst && point) jumpTo(point, own)
    const record = await load(own)
    if (!record) return
    if (variant.focusesFirst) openSheet()
    else reach(own, isFlight)
    opened(record)
  }

  /** Opens a landmark of the strip and keeps the map's zoom. Answers whether the landmark is on the map. */
  function openPick({ id, toponym }: Pick<Landmark, 'id' | 'toponym'>): boolean {
    if (!way.isUnderWay(id)) {
      const own = way.begin({ id, name: toponym, isPick: true, step: 'loading' })
      void load(own).then((record) => record && openSheet())
    }
    const point = placeOf(id)
    if (!point) return false
    const seen = camera.seen()
    const to = closeView(point, seen)
    if (to) camera.go({ ...to, scale: seen.scale })
    mark(id)
    return true
  }

  function showTheme(id: Id | null): void {
    map.activeTheme.value = id
    void showPoints()
  }

  return {
    ...map,
    ...shown,
    camera,
    isSheetOpen,
    isStripVisible,
    isStripExpanded,
    showTheme,
    openLandmark,
    openPick,

    /** A sheet that opens before its landmark has come tells by itself how the loading goes. */
    notice: computed(() => {
      const isToldInSheet = variant.focusesFirst && !opening.value?.isPick
      return noticeOf(isToldInSheet ? null : opening.value, map.pointsLoading.value)
    }),
    hasFailed: computed(() => isSheetOpen.value && opening.value?.step === 'failed'),

    /** The user goes on without the landmark. The store forgets it too, or the tab would open it at its next show. */
    giveUp(): void {
      way.end()
      useAppStore().setSearchId(null)
    },

    /** Opens a landmark for another page, a little later, so that the map is in sight by then. */
    openSoon(id: Id): void {
      if (map.activeTheme.value !== null) showTheme(null)
      isSheetOpen.value = false
      const own = way.begin({ id, step: 'due' })
      page.later(HAND_OVER, () => own === opening.value && void openLandmark(id))
    },

    chooseTheme({ id }: HeaderTheme): void {
      isStripExpanded.value = false
      way.leave()
      if (id === null && !variant.isTab) {
        camera.go(DEFAULT_VIEW)
        hasStrip.value = true
      }
      showTheme(id)
    },

    reset(): void {
      way.leave()
      map.unmark()
      isSheetOpen.value = false
      const theme = map.activeTheme.value === null ? null : map.theme.value
      camera.go(theme ? themeView(theme, { ...camera.view.value, scale: 3 }) : DEFAULT_VIEW)
    },

    isMissing: () => [map.pointsLoading.value, map.themesLoading.value, opening.value?.step].includes('failed'),

    /** Asks again for all that did not come. */
    loadMissing(): void {
      const own = opening.value
      if (map.themesLoading.value === 'failed') void map.loadThemes()
      if (map.pointsLoading.value === 'failed') void showPoints()
      if (own?.step !== 'failed') return
      if (own.isPick) openPick({ id: own.id, toponym: own.name! })
      else void openLandmark(own.id)
    },
  }
}

export type LandmarkMap = ReturnType<typeof useLandmarkMap>

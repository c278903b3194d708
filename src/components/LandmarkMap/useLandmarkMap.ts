import { computed, ref, watch } from 'vue'
import type { Id } from '@/api/records/common'
import type { HeaderTheme, Landmark, LandmarkPoint } from '@/api/records/landmark'
import type { Page } from '@/composables/usePage'
import { useAppStore } from '@/store'
import { closeView, DEFAULT_VIEW, themeView } from './camera'
import { isSameLandmark } from './markers'
import { noticeOf } from './notice'
import { useLandmarkPoints } from './useLandmarkPoints'
import { useMapCamera } from './useMapCamera'
import { useOpening, type Opening } from './useOpening'
import { useShownLandmark } from './useShownLandmark'
import type { MapVariant } from './variants'

const HAND_OVER = 800

/**
 * How points, camera, sheet and strip of a map page act together.
 * `opened` hears of each landmark that a marker or another page has opened.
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
  /** On the tab the strip makes room for a landmark on its way. */
  const isStripVisible = computed(() => {
    const { id, isPick } = opening.value ?? {}
    const makesRoom = variant.isTab && !isPick && id !== undefined && way.isUnderWay(id)
    return hasStrip.value && !isSheetOpen.value && !makesRoom
  })

  watch(isSheetOpen, (isOpen) => {
    hasStrip.value = true
    if (!isOpen && !landmark.value) way.leave()
  })

  /** On the theme map it opens before it has anything to tell. */
  function openSheet(): void {
    isSheetOpen.value = true
    if (landmark.value) way.end()
  }

  /** Answers the record once the sheet has it. */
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

  const placeOf = (id: Id) => map.points.value.find((point) => isSameLandmark(point.id, id))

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

  /** The landmark's record is there: the map goes to its place, and the sheet follows. */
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
    // Where a landmark has brought the map meanwhile, it stays.
    if (own?.step === 'moving' || before !== camera.view.value) return
    map.marked.value = null
    camera.set(DEFAULT_VIEW)
  }

  /** A marker's landmark, or one that another page asked for. */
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

  /** A landmark of the strip: the map goes there at its present zoom. Answers whether it is on the map. */
  function openPick({ id, toponym }: Pick<Landmark, 'id' | 'toponym'>): boolean {
    if (!way.isUnderWay(id)) {
      const own = way.begin({ id, name: toponym, isPick: true, step: 'loading' })
      void load(own).then((record) => record && openSheet())
    }
    const point = map.points.value.find((one) => one.id === id)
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

    /** Where the sheet opens first, it tells itself how its landmark gets on. */
    notice: computed(() => {
      const isToldInSheet = variant.focusesFirst && !opening.value?.isPick
      return noticeOf(isToldInSheet ? null : opening.value, map.pointsLoading.value)
    }),
    hasFailed: computed(() => isSheetOpen.value && opening.value?.step === 'failed'),

    /** The user does without the landmark; the tab would ask for it again when it is shown. */
    giveUp(): void {
      way.end()
      useAppStore().setSearchId(null)
    },

    /** Another page asks for a landmark: first the map comes into sight. */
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

    isMissing: (): boolean =>
      shown.isOutdated() || [map.pointsLoading.value, map.themesLoading.value, opening.value?.step].includes('failed'),

    /** Asks again for all that did not come. */
    loadMissing(): void {
      const own = opening.value
      if (shown.isOutdated()) void shown.refresh()
      if (map.themesLoading.value === 'failed') void map.loadThemes()
      if (map.pointsLoading.value === 'failed') void showPoints()
      if (own?.step !== 'failed') return
      if (own.isPick) openPick({ id: own.id, toponym: own.name! })
      else void openLandmark(own.id)
    },
  }
}

export type LandmarkMap = ReturnType<typeof useLandmarkMap>

import { computed, ref, watch } from 'vue'
import type { Id } from '@/api/records/common'
import type { HeaderTheme, Landmark } from '@/api/records/landmark'
import type { Page } from '@/composables/usePage'
import { useAppStore } from '@/store'
import { closeView, DEFAULT_VIEW, themeView } from './camera'
import { isSameLandmark } from './markers'
import { useLandmarkPoints } from './useLandmarkPoints'
import { useMapCamera } from './useMapCamera'
import { useShownLandmark } from './useShownLandmark'
import type { MapVariant } from './variants'

/** How points, camera, sheet and strip of a map page act together. */
export function useLandmarkMap(page: Page, variant: MapVariant) {
  const map = useLandmarkPoints(page)
  const camera = useMapCamera()
  const shown = useShownLandmark(page, variant.sample ?? null)

  const isSheetOpen = ref(false)
  const isStripWanted = ref(variant.showsStripAtStart)
  const isStripVisible = computed(() => isStripWanted.value && !isSheetOpen.value)
  const isStripExpanded = ref(true)

  /** A landmark that another page asked for: focused once its record and its place are both there. */
  let awaited: Id | null = null
  /** Counts the landmarks that the map was moved to, so that what was asked for before does not move it away. */
  let focuses = 0
  let cancelOpening = () => {}

  watch(isSheetOpen, () => (isStripWanted.value = true))

  function openSheet(): void {
    cancelOpening()
    isSheetOpen.value = true
  }

  function openSheetSoon(): void {
    cancelOpening()
    cancelOpening = page.later(variant.sheetDelay, openSheet)
  }

  /** On the tab the strip makes room for a landmark on its way, and comes back when none opens. */
  function endOpening(): void {
    if (variant.isTab && !shown.isWaiting()) isStripWanted.value = true
  }

  function mark(id: Id): void {
    focuses += 1
    if (variant.hasThemeBar) map.marked.value = id
  }

  async function focus(id: Id, isFlight = false): Promise<void> {
    const point = map.points.value.find((one) => isSameLandmark(one.id, id))
    if (!point) return endOpening()
    awaited = null
    useAppStore().setSearchId(null)
    const to = closeView(point, camera.view.value)
    if (isFlight && to) {
      const own = ++focuses
      await camera.fly(to)
      if (own !== focuses) return
      mark(id)
      openSheet()
      return
    }
    mark(id)
    if (to) camera.go(to)
    openSheetSoon()
  }

  async function showAll(): Promise<void> {
    const before = focuses
    if (!(await map.showAll())) return
    const { landmark } = shown
    if (awaited !== null && landmark.value && isSameLandmark(landmark.value.id, awaited)) void focus(awaited)
    else if (focuses === before) {
      map.marked.value = null
      camera.set(DEFAULT_VIEW)
    }
  }

  async function showTheme(id: Id): Promise<void> {
    if (!(await map.showTheme(id))) return
    camera.set(themeView(map.theme.value!, camera.view.value))
    isStripWanted.value = true
    isStripExpanded.value = true
  }

  function dropPending(): void {
    awaited = null
    focuses += 1
    if (variant.dropsPending) {
      shown.drop()
      cancelOpening()
    }
    endOpening()
  }

  return {
    ...map,
    ...shown,
    camera,
    isSheetOpen,
    isStripVisible,
    isStripExpanded,
    showAll,
    showTheme,

    /** A marker's landmark, or one that another page asked for. Answers its record once it is shown. */
    async openLandmark(id: Id, isAwaited = false): Promise<Landmark | null> {
      const isFlight = variant.isTab && shown.isWaiting()
      awaited = isAwaited ? id : null
      if (!isSheetOpen.value || variant.focusesFirst) shown.clear()
      if (variant.focusesFirst) void focus(id)
      if (variant.isTab) isStripWanted.value = false
      const landmark = await shown.load(id)
      if (!landmark) {
        endOpening()
        return null
      }
      if (variant.focusesFirst) openSheet()
      else void focus(id, isFlight)
      return landmark
    },

    /** A landmark of the strip: the map goes there at its present zoom. Answers whether it is on the map. */
    openPick(id: Id): boolean {
      awaited = null
      void shown.load(id).then((landmark) => landmark && openSheet())
      const point = map.points.value.find((one) => one.id === id)
      if (!point) return false
      const to = closeView(point, camera.view.value)
      if (to) camera.set({ latitude: to.latitude, longitude: to.longitude })
      mark(id)
      return true
    },

    /** Before a landmark that another page asked for. */
    makeRoom(): void {
      if (map.activeTheme.value !== null) {
        map.choose(null)
        void showAll()
      }
      isSheetOpen.value = false
    },

    chooseTheme({ id }: HeaderTheme): void {
      map.choose(id)
      isStripExpanded.value = false
      dropPending()
      if (id !== null) return void showTheme(id)
      if (!variant.isTab) {
        camera.go(DEFAULT_VIEW)
        isStripWanted.value = true
      }
      void showAll()
    },

    reset(): void {
      dropPending()
      cancelOpening()
      map.unmark()
      isSheetOpen.value = false
      const isInTheme = !variant.hasThemeBar || map.activeTheme.value !== null
      const { theme } = map
      camera.go(isInTheme && theme.value ? themeView(theme.value, { ...camera.view.value, scale: 3 }) : DEFAULT_VIEW)
    },
  }
}

export type LandmarkMap = ReturnType<typeof useLandmarkMap>

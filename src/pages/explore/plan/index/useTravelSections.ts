import { computed, ref, shallowRef, watch } from 'vue'
import { getFastPlanner, getLandmarkHotThemes, getTravelPlan } from '@/api/landmarkApi'
import type { HotTheme } from '@/api/records/landmark'
import type { FastPlan, TravelPlan } from '@/api/records/planner'
import { useAutoReload } from '@/composables/useAutoReload'
import type { Page } from '@/composables/usePage'
import type { ListState } from '@/composables/usePagedList'
import { useAppStore } from '@/store'
import { listOf } from '@/utils/listOf'

/** In ms. After this time the skeleton goes, even if nothing has loaded. */
const PATIENCE = 8000

type Section = 'themes' | 'fastPlans' | 'travelPlan'

/** Loads the three sections of the tab. A section that fails does not stop the others. */
export function useTravelSections({ later }: Page) {
  const store = useAppStore()
  /** The sections are `undefined` until their first answer. Afterwards an empty one has no place on the tab. */
  const themes = shallowRef<HotTheme[]>()
  const fastPlans = shallowRef<FastPlan[]>()
  const travelPlan = shallowRef<TravelPlan | null>()
  const isWaiting = ref(true)
  const failed = ref<Section[]>([])
  let turn = 0

  /** The old contents stay until the new ones are there. */
  async function load(): Promise<boolean> {
    const current = ++turn
    failed.value = []
    async function fill<T>(section: Section, asked: Promise<{ data: T }>, show: (data: T) => void): Promise<void> {
      try {
        const { data } = await asked
        if (current === turn) show(data)
      } catch (failure) {
        console.warn('A section of the travel tab did not come', failure)
        if (current === turn) failed.value = [...failed.value, section]
      }
    }
    await Promise.all([
      fill('fastPlans', getFastPlanner(), (data) => (fastPlans.value = listOf(data))),
      fill('themes', getLandmarkHotThemes(), (data) => (themes.value = listOf(data))),
      fill('travelPlan', getTravelPlan(), (data) => (travelPlan.value = data || null)),
    ])
    return !failed.value.length
  }

  const stopWaiting = () => void (isWaiting.value = false)
  function begin(): void {
    isWaiting.value = true
    const forget = later(PATIENCE, stopWaiting)
    void load().finally(() => {
      forget()
      stopWaiting()
    })
  }
  begin()
  watch(
    () => store.networkStatus?.networkType,
    (type) => type === 'none' && stopWaiting(),
  )

  const isBlank = computed(() => !themes.value?.length && !fastPlans.value?.length && !travelPlan.value)
  const isEmpty = computed(
    () => themes.value?.length === 0 && fastPlans.value?.length === 0 && travelPlan.value === null,
  )
  const state = computed<ListState>(() => {
    if (isWaiting.value) return 'first'
    if (isEmpty.value) return 'empty'
    return isBlank.value && failed.value.length === 3 ? 'emptyFailed' : 'end'
  })
  // When all sections failed, the list itself loads again, so this covers only a part of them.
  useAutoReload(() => failed.value.length > 0 && state.value === 'end', load)

  return { themes, fastPlans, travelPlan, failed, state, begin, load }
}

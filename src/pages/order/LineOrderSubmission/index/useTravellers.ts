import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { getFrequentTraveler } from '@/api/profileApi'
import type { FrequentTraveler } from '@/api/records/account'
import type { Id } from '@/api/records/common'
import { useAutoReload } from '@/composables/useAutoReload'
import type { Page } from '@/composables/usePage'
import { listOf } from '@/utils/listOf'
import { tapTraveller } from '@/utils/travellerChoice'

/** Who travels: one for each ticket, and the windows that choose and change them. */
export function useTravellers(page: Page, tickets: () => number) {
  const tourList = shallowRef<FrequentTraveler[]>([])
  const tourCheckedIdList = ref<Id[]>([])
  /** The form and the picker. */
  const isTourOpen = ref(false)
  const isOpen = ref(false)
  const tourParam = shallowRef<FrequentTraveler | null>(null)
  const isFreshenList = ref(false)
  const hasFailed = ref(false)

  /** The first ones travel, until the user has chosen others who are still there. */
  let isOwnChoice = false
  let turn = 0
  let loading = Promise.resolve()
  const load = (): Promise<void> => (loading = loadList())

  async function loadList(): Promise<void> {
    const current = ++turn
    hasFailed.value = false
    try {
      const { data } = await page.forView(getFrequentTraveler())
      if (current === turn) take(listOf(data))
    } catch {
      if (current === turn) hasFailed.value = true
    }
  }
  useAutoReload(() => hasFailed.value, load)

  function take(travellers: FrequentTraveler[]): void {
    tourList.value = travellers
    const ids = travellers.map(({ id }) => id)
    tourCheckedIdList.value = isOwnChoice
      ? tourCheckedIdList.value.filter((id) => ids.includes(id))
      : ids.slice(0, tickets())
  }

  function choose(chosen: Id[]): void {
    if (chosen.join() === tourCheckedIdList.value.join()) return
    isOwnChoice = true
    tourCheckedIdList.value = chosen
  }

  /** A form that was closed early stays, unseen, until what it has sent is answered. */
  const formGone = () =>
    new Promise<void>((resolve) => {
      if (isTourOpen.value) watch(isTourOpen, () => resolve(), { once: true })
      else resolve()
    })

  /** Waits for the travellers, and for a change of them that is under way. False: they did not come. */
  async function haveCome(): Promise<boolean> {
    await formGone()
    if (hasFailed.value) void load()
    await loading
    return !hasFailed.value
  }

  async function openForm(traveller: FrequentTraveler | null): Promise<void> {
    let asNow = traveller
    if (isTourOpen.value && (await haveCome())) asNow = tourList.value.find(({ id }) => id === traveller?.id) ?? null
    tourParam.value = asNow
    isTourOpen.value = true
  }

  return reactive({
    tourList,
    tourCheckedIdList,
    chosen: computed(() => tourList.value.filter(({ id }) => tourCheckedIdList.value.includes(id))),
    isTourOpen,
    isOpen,
    tourParam,
    isFreshenList,
    load,
    haveCome,
    edit: openForm,
    /** They are one user's own, and so is what the windows show of them. */
    forget(): void {
      turn += 1
      isOwnChoice = isOpen.value = isTourOpen.value = false
      tourList.value = tourCheckedIdList.value = []
    },
    tap: (id: Id) => choose(tapTraveller(tourCheckedIdList.value, id, tickets())),

    /** The form closes. Whoever has changed a traveller begins with the first ones again. */
    changeTourFun1(open: boolean, reload: boolean): void {
      isFreshenList.value = reload
      isTourOpen.value = open
      if (!reload) return
      isOwnChoice = false
      void load()
    },

    /** The picker opens the form, or hands its choice over. */
    changeTourFun(formOpen: boolean, pickerOpen: boolean, chosen: Id[], traveller: FrequentTraveler | null): void {
      choose(chosen)
      isOpen.value = pickerOpen
      if (formOpen) void openForm(traveller)
      // The picker may have met somebody whom the page does not know.
      const known = tourList.value.map(({ id }) => id)
      if (!pickerOpen && chosen.some((id) => !known.includes(id))) void load()
    },
    changeFun: (open: boolean) => void (isOpen.value = open),
  })
}

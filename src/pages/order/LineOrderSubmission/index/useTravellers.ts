import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { getFrequentTraveler } from '@/api/profileApi'
import type { FrequentTraveler } from '@/api/records/account'
import type { Id } from '@/api/records/common'
import type { Page } from '@/composables/usePage'
import { listed, useRecord } from '@/composables/useRecord'
import { listOf } from '@/utils/listOf'
import { tapTraveller } from '@/utils/travellerChoice'
import { until } from '@/utils/until'

/** The travellers of a booking, one for each ticket, and the windows that choose and change them. */
export function useTravellers(page: Page, tickets: () => number) {
  /** `isTourOpen` belongs to the form, `isOpen` to the picker. */
  const isTourOpen = ref(false)
  const isOpen = ref(false)
  const tourParam = shallowRef<FrequentTraveler | null>(null)
  const isFreshenList = ref(false)

  const { record, state, load } = useRecord(page, () => listed(getFrequentTraveler()), { tell: () => {} })
  const tourList = computed(() => listOf(record.value))
  const ids = computed(() => tourList.value.map(({ id }) => id))

  /** The first travellers of the list travel until the user chooses others. */
  const proposedIds = computed(() => ids.value.slice(0, tickets()))
  const ownChoice = shallowRef<Id[] | null>(null)
  const tourCheckedIdList = computed(() => ownChoice.value?.filter((id) => ids.value.includes(id)) ?? proposedIds.value)
  function choose(chosen: Id[]): void {
    if (chosen.join() !== tourCheckedIdList.value.join()) ownChoice.value = chosen
  }

  /** Resolves when the form has gone. A form that was closed early stays, unseen, until its request is answered. */
  const formGone = () =>
    new Promise<void>((resolve) => {
      if (isTourOpen.value) watch(isTourOpen, () => resolve(), { once: true })
      else resolve()
    })

  /** Loads the travellers as they are now, since another phone may have changed them. Answers false when that failed. */
  async function renew(): Promise<boolean> {
    await formGone()
    if (state.value !== 'coming') void load()
    await until(() => state.value !== 'coming')
    return state.value === 'there'
  }

  async function openForm(traveller: FrequentTraveler | null): Promise<void> {
    let asNow = traveller
    if (isTourOpen.value && (await renew())) asNow = tourList.value.find(({ id }) => id === traveller?.id) ?? null
    tourParam.value = asNow
    isTourOpen.value = true
  }

  return reactive({
    tourList,
    state,
    proposedIds,
    tourCheckedIdList,
    chosen: computed(() => tourList.value.filter(({ id }) => tourCheckedIdList.value.includes(id))),
    isTourOpen,
    isOpen,
    tourParam,
    isFreshenList,
    load,
    renew,
    edit: openForm,
    tap: (id: Id) => choose(tapTraveller(tourCheckedIdList.value, id, tickets())),

    /** Closes the form, after which a change to the travellers loads. */
    changeTourFun1(open: boolean, reload: boolean): void {
      isFreshenList.value = reload
      isTourOpen.value = open
      if (reload) void load()
    },

    /** The picker calls it to open the form or to hand over its choice. */
    changeTourFun(formOpen: boolean, pickerOpen: boolean, chosen: Id[], traveller: FrequentTraveler | null): void {
      choose(chosen)
      isOpen.value = pickerOpen
      if (formOpen) void openForm(traveller)
      // The picker may have loaded a traveller that this page does not know yet.
      if (!pickerOpen && chosen.some((id) => !ids.value.includes(id))) void load()
    },
    changeFun: (open: boolean) => void (isOpen.value = open),
  })
}

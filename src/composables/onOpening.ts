import { watch, type Ref } from 'vue'

/** Runs each time that a sheet opens, before it is drawn. */
export const onOpening = (show: Ref<boolean>, open: () => void) =>
  watch(show, (shown) => shown && open(), { immediate: true, flush: 'sync' })

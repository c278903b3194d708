import { watch, type Ref } from 'vue'

/** What a sheet does each time it opens, before it is drawn. */
export const onOpening = (show: Ref<boolean>, open: () => void) =>
  watch(show, (shown) => shown && open(), { immediate: true, flush: 'sync' })

import { watch } from 'vue'

/** Resolves as soon as `holds` answers true. `holds` must read reactive state, since only that is watched. */
export function until(holds: () => boolean): Promise<void> {
  if (holds()) return Promise.resolve()
  return new Promise((resolve) => {
    const stop = watch(holds, () => {
      stop()
      resolve()
    })
  })
}

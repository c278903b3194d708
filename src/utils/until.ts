import { watch } from 'vue'

/** Resolves as soon as the condition holds, which has to read reactive state. */
export function until(holds: () => boolean): Promise<void> {
  if (holds()) return Promise.resolve()
  return new Promise((resolve) => {
    const stop = watch(holds, () => {
      stop()
      resolve()
    })
  })
}

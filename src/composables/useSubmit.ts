import { ref } from 'vue'

/**
 * A write that a double tap sends once. `freeAfter` (ms) frees the button when nobody answers;
 * a late answer still counts.
 */
export function useSubmit<A extends unknown[]>(action: (...given: A) => Promise<unknown>, freeAfter?: number) {
  const busy = ref(false)
  let current = 0

  async function submit(...given: A): Promise<void> {
    if (busy.value) return
    busy.value = true
    const turn = ++current
    const free = () => {
      if (turn === current) busy.value = false
    }
    const timer = freeAfter ? setTimeout(free, freeAfter) : undefined
    try {
      await action(...given)
    } finally {
      clearTimeout(timer)
      free()
    }
  }

  return { busy, submit }
}

import { ref } from 'vue'

/**
 * Drops further taps until the action has ended. If no answer comes, the button is free again after `freeAfter` ms; a
 * late answer still counts.
 */
export function useSubmit<A extends unknown[]>(action: (...given: A) => Promise<unknown>, freeAfter?: number) {
  const busy = ref(false)
  let current = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  function hold(): void {
    busy.value = true
    clearTimeout(timer)
    if (freeAfter) timer = setTimeout(() => (busy.value = false), freeAfter)
  }

  async function submit(...given: A): Promise<void> {
    if (busy.value) return
    const turn = ++current
    hold()
    try {
      await action(...given)
    } finally {
      if (turn === current) {
        clearTimeout(timer)
        busy.value = false
      }
    }
  }

  /**
   * For actions of several requests: the answer never settles once the user has submitted again. Each request has
   * `freeAfter` ms of its own.
   */
  function latest<T>(answer: Promise<T>): Promise<T> {
    const turn = current
    hold()
    return new Promise((resolve, reject) => {
      answer.then(
        (value) => {
          if (turn !== current) return
          hold()
          resolve(value)
        },
        (failure) => turn === current && reject(failure),
      )
    })
  }

  return { busy, submit, latest }
}

import { ref, type Ref } from 'vue'
import { useAutoReload } from './useAutoReload'
import { useMark } from './useMark'
import type { Page } from './usePage'

interface Switches<K extends string> {
  load: () => Promise<Record<K, boolean>>
  send: (key: K, on: boolean) => Promise<unknown>
}

/** Switches whose state the backend holds. Until it has come they are locked; a refused one goes back. */
export function useSwitches<K extends string>({ forView }: Page, { load: read, send }: Switches<K>) {
  const states = ref(null) as Ref<Record<K, boolean> | null>
  const hasFailed = ref(false)

  async function load(): Promise<void> {
    hasFailed.value = false
    try {
      states.value = await forView(read())
    } catch {
      hasFailed.value = true
    }
  }
  void load()
  useAutoReload(() => hasFailed.value, load)

  const toggle = useMark({
    show: (key, on) => (states.value = { ...states.value!, [key]: on }),
    send: (key, on) => send(key as K, on),
  })
  return { states, hasFailed, load, toggle }
}

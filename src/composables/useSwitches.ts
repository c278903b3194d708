import { computed } from 'vue'
import { useMark } from './useMark'
import type { Page } from './usePage'
import { useRecord } from './useRecord'

interface Switches<K extends string> {
  load: () => Promise<Record<K, boolean>>
  send: (key: K, on: boolean) => Promise<unknown>
}

/** Switches whose states the backend holds. They are locked until the states have come, and go back after a refusal. */
export function useSwitches<K extends string>(page: Page, { load: read, send }: Switches<K>) {
  const ask = async () => ({ data: await read() })
  const { record: states, state, load } = useRecord(page, ask, { tell: () => {} })
  void load()

  const toggle = useMark({
    show: (key, on) => (states.value = { ...states.value!, [key]: on }),
    send: (key, on) => send(key as K, on),
  })
  return { states, hasFailed: computed(() => state.value === 'failed'), load, toggle }
}

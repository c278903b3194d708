import { ref, shallowRef, watch } from 'vue'
import type { Id } from '@/api/records/common'
import { useAppStore } from '@/store'
import { handleErrorMessage, OVER } from '@/utils/errors'

interface Mark {
  /** Called at every tap, when the backend refuses, and for each record that comes before the backend has answered. */
  show(id: Id, on: boolean): void
  send(id: Id, on: boolean): Promise<unknown>
}

interface Turn {
  /** The state that the backend holds, and the one that the user wants. */
  held: boolean
  wanted: boolean
}

/** The marks whose last tap has not reached the backend yet, each with what shows it again. */
const underWay = new Map<Promise<void>, () => void>()
let taps = 0

/** Call it when a record has come: the answer lacks the marks that the backend does not know yet. */
export const showMarksUnderWay = (): void => underWay.forEach((show) => show())

/** How long a list waits for marks, in ms. */
const PATIENCE = 1000
/** Counts up when the backend has answered marks that a list did not wait for. */
export const lateMarks = ref(0)

async function allKnown(): Promise<true> {
  while (underWay.size) await Promise.allSettled(underWay.keys())
  return true
}

/**
 * Asks for a list that shows what the user has marked. Before the backend knows the last taps, the list may lack them.
 * So this waits a moment for the marks, and asks again when the user has tapped another one meanwhile.
 */
export async function afterMarks<T>(ask: () => Promise<T>): Promise<T> {
  const known = allKnown()
  const isInTime = await Promise.race([known, new Promise((done) => setTimeout(done, PATIENCE, false))])
  const before = taps
  const answer = await ask()
  if (before !== taps) return afterMarks(ask)
  if (!isInTime) void known.then(() => (lateMarks.value += 1))
  return answer
}

/**
 * Hearts, likes, follows and switches: each tap shows at once. The requests for one item follow one another, so that
 * the last tap counts. After a refusal the item shows what the backend holds.
 */
export function useMark({ show, send }: Mark) {
  const store = useAppStore()
  const turns = new Map<string, Turn>()

  async function settle(id: Id, turn: Turn): Promise<void> {
    while (turn.wanted !== turn.held) {
      const sent = turn.wanted
      try {
        await send(id, sent)
        turn.held = sent
      } catch (refusal) {
        if (refusal === OVER || turn.wanted === turn.held) return
        turn.wanted = turn.held
        show(id, turn.held)
        handleErrorMessage(refusal)
      }
    }
  }

  return function mark(id: Id, on: boolean): void {
    taps += 1
    show(id, on)
    const { reader } = store
    const key = `${reader} ${id}`
    const running = turns.get(key)
    if (running) return void (running.wanted = on)
    const turn = { held: !on, wanted: on }
    turns.set(key, turn)
    const settled = settle(id, turn).finally(() => {
      turns.delete(key)
      underWay.delete(settled)
    })
    underWay.set(settled, () => void (reader === store.reader && show(id, turn.wanted)))
  }
}

/**
 * Makes a composable for marks that several open pages may show at once, such as who is followed. Each page's `show` is
 * called, whichever page the user taps on. `held` is called when the backend has accepted the tap.
 */
export function sharedMark(send: Mark['send']) {
  const last = shallowRef<[id: Id, on: boolean]>()
  return (show: Mark['show'], held?: Mark['show']) => {
    watch(last, (mark) => show(...mark!), { flush: 'sync' })
    return useMark({
      show: (...mark) => void (last.value = mark),
      async send(id, on) {
        await send(id, on)
        held?.(id, on)
      },
    })
  }
}

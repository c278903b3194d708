import { onEveryPage } from './lifecycle'
import { onNetworkChange } from './network'

const waiting = new Set<() => void>()

/** Runs whenever a second try may succeed: the network is back, or the user has opened another page. */
export function onSecondTry(run: () => void): () => void {
  waiting.add(run)
  return () => void waiting.delete(run)
}

const LONGEST_WAIT = 30_000

/** Runs again soon after a failure, after the next ones ever more rarely, and at once when the network is back. */
export function secondTries(run: () => void): { failed(): void; end(): void } {
  let wait = 1000
  let timer: ReturnType<typeof setTimeout> | undefined
  const again = () => {
    timer = undefined
    wait = Math.min(2 * wait, LONGEST_WAIT)
    run()
  }
  const stop = onNetworkChange(({ isConnected }) => {
    if (!isConnected || !timer) return
    clearTimeout(timer)
    again()
  })
  return {
    failed: () => void (timer ??= setTimeout(again, wait)),
    end() {
      clearTimeout(timer)
      stop()
    },
  }
}

/** Loads again after each failure. */
export function untilItComes<T>(load: () => Promise<T>): Promise<T> {
  return new Promise((resolve) => {
    const tries = secondTries(ask)
    function ask(): void {
      load().then((answer) => {
        tries.end()
        resolve(answer)
      }, tries.failed)
    }
    ask()
  })
}

/** Loads all pictures of the app again that have failed. */
function loadBrokenPictures(): void {
  const broken = new Set<EventTarget | null>()
  addEventListener('error', ({ target }) => void broken.add(target), true)
  addEventListener('load', ({ target }) => void broken.delete(target), true)
  onSecondTry(() => {
    const pictures = [...broken]
    broken.clear()
    for (const picture of pictures)
      if (picture instanceof HTMLImageElement && picture.isConnected) picture.setAttribute('src', picture.src)
  })
}

/**
 * An iPhone never loads a script again after its preload has failed, so its page would not open any more. A request of
 * another kind for the same file ends that, even if it fails too.
 */
function freeLostScripts(): void {
  const free = ({ target }: Event) => {
    if (target instanceof HTMLLinkElement && target.as === 'script') void fetch(target.href).catch(() => {})
  }
  addEventListener('error', free, true)
}

/** Call it before the first file is loaded on demand. */
export function startSecondTries(): void {
  const runAll = () => waiting.forEach((run) => run())
  onNetworkChange(({ isConnected }) => isConnected && runAll())
  onEveryPage({ show: runAll })
  loadBrokenPictures()
  freeLostScripts()
}

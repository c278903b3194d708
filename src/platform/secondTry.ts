import { onEveryPage } from './lifecycle'
import { onNetworkChange } from './network'

const retries = new Set<() => void>()

/** Runs whenever there is hope again for what did not come: the network is back, or the user has come to a page. */
export function onHope(run: () => void): () => void {
  retries.add(run)
  return () => void retries.delete(run)
}

/** Pictures that failed come by themselves later, wherever they stand. */
function loadBrokenPictures(): void {
  const broken = new Set<EventTarget | null>()
  addEventListener('error', ({ target }) => void broken.add(target), true)
  addEventListener('load', ({ target }) => void broken.delete(target), true)
  onHope(() => {
    const pictures = [...broken]
    broken.clear()
    for (const picture of pictures)
      if (picture instanceof HTMLImageElement && picture.isConnected) picture.setAttribute('src', picture.src)
  })
}

export function startRetries(): void {
  const runAll = () => retries.forEach((run) => run())
  onNetworkChange(({ isConnected }) => isConnected && runAll())
  onEveryPage({ show: runAll })
  loadBrokenPictures()
}

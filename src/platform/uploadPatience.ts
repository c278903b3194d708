import { PlatformError } from './port'

/** In ms. A large film on a slow line takes minutes, but it never stands still for so long. */
const LONGEST_PAUSE = 30_000
/** In ms. A timer that is later than this has slept with the phone, and so have the uploads. */
const SLEEP = 5000

const underWay = new Set<AbortController>()
let pause: ReturnType<typeof setTimeout> | undefined

/** Uploads wait for one another, so the progress of one gives time to all of them. */
export function uploadAdvances(): void {
  clearTimeout(pause)
  const end = Date.now() + LONGEST_PAUSE
  pause = setTimeout(() => {
    if (Date.now() > end + SLEEP) uploadAdvances()
    else underWay.forEach((upload) => upload.abort())
  }, LONGEST_PAUSE)
}

/** Every upload runs in this. The upload fails, and `stopped` tells it to end, when it stands still for too long. */
export async function whileItAdvances<T>(upload: (stopped: AbortSignal) => Promise<T>): Promise<T> {
  const stop = new AbortController()
  const standstill = new Promise<never>((_, reject) => {
    stop.signal.addEventListener('abort', () => reject(new PlatformError('The upload stands still')))
  })
  underWay.add(stop)
  uploadAdvances()
  try {
    return await Promise.race([upload(stop.signal), standstill])
  } finally {
    underWay.delete(stop)
  }
}

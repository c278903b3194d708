import { addProtocol, getGlobalDispatcher, prewarm } from 'maplibre-gl'
import { secondTries } from '../secondTry'
import type { TileRequest } from './tileDrawing'

const SCHEME = 'land://'
export const tileAddress = `${SCHEME}{z}/{x}/{y}`

/** Everybody sees these zooms first, so they ship with the app; `scripts/farLand.mjs` draws them. */
const finished = import.meta.glob<string>('@/static/map/far/*.webp', { eager: true, query: '?url', import: 'default' })

interface Job {
  request: TileRequest
  done: (tile: ImageBitmap) => void
  fail: (reason: Error) => void
}
/** The tiles to draw, in the order asked for, which begins in the middle of the screen. The first is being drawn. */
const jobs: Job[] = []
let worker: Worker | undefined

const drawFirst = () => jobs[0] && worker?.postMessage(jobs[0].request)

/** Ends a worker that has failed or is lost. The next tile starts another one. */
function endWorker(): void {
  worker?.terminate()
  worker = undefined
  for (const { fail } of jobs.splice(0)) fail(new Error('The tile was not drawn'))
}

/** Reads the outlines at once, so that they are there when someone looks closer. */
export function startWorker(): void {
  if (worker) return
  worker = new Worker(new URL('./tiles.worker.ts', import.meta.url), { type: 'module' })
  worker.onerror = endWorker
  worker.onmessage = ({ data }: MessageEvent<ImageBitmap | null>) => {
    const job = jobs.shift()!
    if (data) job.done(data)
    else job.fail(new Error('The tile was not drawn'))
    drawFirst()
  }
}

function drawn(request: TileRequest, given: AbortSignal): Promise<ImageBitmap> {
  startWorker()
  return new Promise((done, fail) => {
    const job = { request, done, fail }
    given.addEventListener('abort', () => {
      const at = jobs.indexOf(job)
      if (at > 0) jobs.splice(at, 1)
      fail(new Error('The tile is not needed any more'))
    })
    if (jobs.push(job) === 1) drawFirst()
  })
}

/** Lets every map show the land that ships with the app. */
export function serveLand(): void {
  const scale = Math.min(2, Math.ceil(devicePixelRatio))
  // A phone may end the workers of an app in the background without telling the app. The map library notices that and
  // makes new ones. `prewarm` keeps its workers while no map is open, so new ones always mean that the phone has ended
  // the old ones, and the worker of this file with them.
  prewarm()
  const workers = getGlobalDispatcher()
  workers.on('workerscreate', endWorker)
  // Without these workers no map is drawn. They fail when their file did not come.
  const { failed } = secondTries(() => void workers.ensureWorkers())
  workers.on('error', failed)
  addProtocol('land', async ({ url }, { signal }) => {
    const [z, x, y] = url.slice(SCHEME.length).split('/').map(Number) as [number, number, number]
    const picture = finished[`/src/static/map/far/${z}-${x}-${y}.webp`]
    if (!picture) return { data: await drawn({ z, x, y, scale }, signal) }
    return { data: await (await fetch(picture, { signal })).arrayBuffer() }
  })
}

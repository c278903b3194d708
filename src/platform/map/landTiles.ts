import { addProtocol } from 'maplibre-gl'
import coarseLand from 'world-atlas/land-50m.json?url'
import fineLand from 'world-atlas/land-10m.json?url'
import watersUrl from '@/static/map/waters.json?url'
import type { Outlines, TileRequest } from './tiles.worker'

const SCHEME = 'land'
const scale = Math.min(2, Math.ceil(devicePixelRatio))
const here = (url: string) => new URL(url, location.href).href
const outlines = {
  coarse: { land: here(coarseLand), waters: here(watersUrl) },
  fine: { land: here(fineLand), waters: here(watersUrl) },
} satisfies Record<string, Outlines>
export type Detail = keyof typeof outlines

export const tileAddress = (detail: Detail): string => `${SCHEME}://${detail}/{z}/{x}/{y}`

interface Job {
  request: TileRequest
  done: (tile: ImageBitmap | null) => void
}
const jobs: Job[] = []
let running: Job | undefined
let worker: Worker | undefined

/** What was asked for last is what the user looks at now. */
function next(): void {
  running = jobs.pop()
  if (running) worker!.postMessage(running.request)
}

function startWorker(): Worker {
  const started = new Worker(new URL('./tiles.worker.ts', import.meta.url), { type: 'module' })
  started.addEventListener('message', ({ data }: MessageEvent<ImageBitmap | string | null>) => {
    if (typeof data === 'string') return
    running?.done(data)
    next()
  })
  return started
}

function drawn(request: TileRequest, given: AbortSignal): Promise<ImageBitmap | null> {
  worker ??= startWorker()
  return new Promise((done) => {
    const job = { request, done }
    given.addEventListener('abort', () => {
      const at = jobs.indexOf(job)
      if (at >= 0) jobs.splice(at, 1)
      done(null)
    })
    jobs.push(job)
    if (!running) next()
  })
}

/** Resolves when tiles of that detail can be drawn at once; until then others are. */
export function prepareLand(detail: Detail): Promise<void> {
  const current = (worker ??= startWorker())
  return new Promise((ready) => {
    current.addEventListener('message', function listen({ data }: MessageEvent<unknown>) {
      if (data !== outlines[detail].land) return
      current.removeEventListener('message', listen)
      ready()
    })
    current.postMessage(outlines[detail])
  })
}

/** Lets every map draw the land that ships with the app. */
export function serveLand(): void {
  addProtocol(SCHEME, async ({ url }, { signal }) => {
    const [detail, z, x, y] = url.slice(`${SCHEME}://`.length).split('/') as [Detail, string, string, string]
    const tile = await drawn({ ...outlines[detail], z: +z, x: +x, y: +y, scale }, signal)
    if (!tile) throw new Error('The tile was not drawn')
    return { data: tile }
  })
}

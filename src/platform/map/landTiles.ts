import { addProtocol } from 'maplibre-gl'
import coarseLand from 'world-atlas/land-50m.json?url'
import fineLand from 'world-atlas/land-10m.json?url'
import watersUrl from '@/static/map/waters.json?url'
import type { TileRequest } from './tiles.worker'

const SCHEME = 'land'
const scale = Math.min(2, Math.ceil(devicePixelRatio))
const lands = { coarse: coarseLand, fine: fineLand }
export type Detail = keyof typeof lands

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

function drawn(request: TileRequest, given: AbortSignal): Promise<ImageBitmap | null> {
  if (!worker) {
    worker = new Worker(new URL('./tiles.worker.ts', import.meta.url), { type: 'module' })
    worker.onmessage = ({ data }: MessageEvent<ImageBitmap | null>) => {
      running?.done(data)
      next()
    }
  }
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

/** Lets every map draw the land that ships with the app. */
export function serveLand(): void {
  const here = (url: string) => new URL(url, location.href).href
  addProtocol(SCHEME, async ({ url }, { signal }) => {
    const [detail, z, x, y] = url.slice(`${SCHEME}://`.length).split('/') as [Detail, string, string, string]
    const request = { land: here(lands[detail]), waters: here(watersUrl), z: +z, x: +x, y: +y, scale }
    const tile = await drawn(request, signal)
    if (!tile) throw new Error('The tile was not drawn')
    return { data: tile }
  })
}

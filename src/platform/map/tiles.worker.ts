import { drawLand, prepareLand } from './land'
import type { TileRequest } from './tileDrawing'

/** Draws the map's tiles beside the page's own work. */
onmessage = async ({ data }: MessageEvent<TileRequest>) => {
  try {
    const tile = (await drawLand(data)).transferToImageBitmap()
    postMessage(tile, { transfer: [tile] })
  } catch (failure) {
    console.warn('The land of the map was not drawn', failure)
    postMessage(null)
  }
}

prepareLand().catch(() => {})

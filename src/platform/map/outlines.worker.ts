import { landFeatures, waterFeatures } from './outlines'

/** Turns outlines into what the map reads, beside the page's own work. */
onmessage = async ({ data: { url, kind } }: MessageEvent<{ url: string; kind: 'land' | 'waters' }>) => {
  try {
    const topology = await (await fetch(url)).json()
    const features = kind === 'land' ? landFeatures(topology) : waterFeatures(topology)
    postMessage(new Blob([JSON.stringify({ type: 'FeatureCollection', features })]))
  } catch (failure) {
    reportError(failure)
  }
}

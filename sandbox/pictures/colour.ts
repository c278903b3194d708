const channels = (colour: string) => [1, 3, 5].map((at) => parseInt(colour.slice(at, at + 2), 16))
const colourOf = (values: number[]) =>
  '#' + values.map((value) => Math.min(255, Math.round(value)).toString(16).padStart(2, '0')).join('')

/** Mixes two #rrggbb colours. Share 0 gives the first, 1 the second. */
export function mix(from: string, to: string, share: number): string {
  const end = channels(to)
  return colourOf(channels(from).map((value, i) => value + ((end[i] ?? 0) - value) * share))
}

export const brighten = (colour: string, factor: number) => colourOf(channels(colour).map((value) => value * factor))

/** The same SVG with every colour changed. */
export const recolour = (body: string, change: (colour: string) => string) =>
  body.replace(/#([0-9a-f]{6}|[0-9a-f]{3})\b(?=")/gi, (colour) =>
    change(colour.length === 4 ? colour.replace(/[0-9a-f]/gi, '$&$&') : colour),
  )

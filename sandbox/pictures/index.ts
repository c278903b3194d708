/** Draws the picture that belongs to an address: the path names it, the query asks for a size. */
export function answerPicture(path: string, rawQuery: string): { type: string; body: string } | null {
  if (!/\.(jpe?g|png|gif|webp|svg)$/i.test(path)) return null
  const [, width = '600', height = '400'] = /thumbnail\/!?(\d+)x(\d+)/.exec(rawQuery) ?? []
  const hue = [...path].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 360, 7)
  const body = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 600 400" preserveAspectRatio="xMidYMid slice"><path fill="hsl(${hue} 30% 82%)" d="M0 0h600v400H0z"/><path fill="hsl(${hue} 26% 62%)" d="m0 300 160-130 120 90 130-150 190 170v120H0z"/></svg>`
  return { type: 'image/svg+xml', body }
}

import { loadPicture } from '@/platform/canvas'

/** The font of all posters. */
export const POSTER_FONT = '"PingFang SC", "Noto Sans CJK SC", system-ui, sans-serif'

export const loadIcon = (svg: string, color: string) =>
  loadPicture(`data:image/svg+xml,${encodeURIComponent(svg.replaceAll('currentColor', color))}`)

/** The app's mark with its name, three times as wide as high. */
export function drawBrand(
  context: CanvasRenderingContext2D,
  mark: HTMLImageElement,
  { x, y, height }: { x: number; y: number; height: number },
): void {
  context.drawImage(mark, x, y, height, height)
  Object.assign(context, { font: `600 ${0.4 * height}px ${POSTER_FONT}`, textBaseline: 'middle', fillStyle: '#2b2b2b' })
  context.fillText('Morvatell', x + 1.2 * height, y + height / 2, 1.8 * height)
}

/** A translucent plate; what is drawn on it stays within it. */
export function drawPlate(
  context: CanvasRenderingContext2D,
  { box, radius, color }: { box: [x: number, y: number, width: number, height: number]; radius: number; color: string },
  draw: () => void,
): void {
  context.save()
  context.beginPath()
  context.roundRect(...box, radius)
  context.fillStyle = color
  context.fill()
  context.clip()
  draw()
  context.restore()
}

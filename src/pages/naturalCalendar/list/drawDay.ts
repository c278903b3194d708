import type { CalendarArticle } from '@/api/records/calendar'
import { POSTER_FONT } from '@/components/sharing/posterParts'
import { wrapLines } from '@/components/sharing/wrapLines'
import { shopWebUrl } from '@/config/settings'
import { drawFilling, loadPicture, qrCode } from '@/platform/canvas'
import { sizedPicture } from '@/utils/pictureAddress'

interface PosterText {
  size: number
  /** Its baseline, as a share of the height. */
  at: number
}
interface PosterLayout {
  day: PosterText
  month: PosterText
  title: PosterText
  story: PosterText & { step: number }
  code: number
}

const phone: PosterLayout = {
  day: { size: 45, at: 0.65 },
  month: { size: 16, at: 0.69 },
  title: { size: 18, at: 0.75 },
  story: { size: 16, at: 0.79, step: 25 },
  code: 50,
}
const pad: PosterLayout = {
  day: { size: 80, at: 0.6 },
  month: { size: 28, at: 0.65 },
  title: { size: 32, at: 0.725 },
  story: { size: 28, at: 0.78, step: 45 },
  code: 80,
}

export interface DayTexts {
  day: string
  month: string
}

/** A day of the calendar in one picture, in px of the window. */
export async function drawDay(
  context: CanvasRenderingContext2D,
  window: { width: number; height: number },
  article: CalendarArticle,
  { day, month }: DayTexts,
  isPad: boolean,
): Promise<void> {
  const { width, height } = window
  const layout = isPad ? pad : phone
  const [picture, code] = await Promise.all([
    loadPicture(sizedPicture(article.imageInput, 1.5 * width, 1.5 * height, { whole: true, format: 'tpg' })),
    qrCode(shopWebUrl, layout.code).then(loadPicture),
  ])

  context.fillStyle = '#ffffff'
  context.fillRect(0, 0, width, height)
  drawFilling(context, picture, window)
  const shade = context.createLinearGradient(0, 0.4 * height, 0, height)
  shade.addColorStop(0, 'rgba(0, 0, 0, 0)')
  shade.addColorStop(1, 'rgba(0, 0, 0, 0.6)')
  context.fillStyle = shade
  context.fillRect(0, 0.4 * height, width, 0.6 * height)

  context.fillStyle = '#fff'
  const setSize = (px: number) => void (context.font = `${px}px ${POSTER_FONT}`)
  const write = (text: string, y: number) => context.fillText(text, 0.05 * width, y)
  for (const [text, { size, at }] of [
    [day, layout.day],
    [month, layout.month],
    [article.title ?? '', layout.title],
  ] as const) {
    setSize(size)
    write(text, at * height)
  }
  const { size, at, step } = layout.story
  setSize(size)
  const lines = wrapLines(article.description ?? '', 0.9 * width, (line) => context.measureText(line).width)
  lines.forEach((line, row) => write(line, at * height + row * step))

  drawCode(context, code, 0.83 * width, 0.91 * height, layout.code)
}

/** Scanners need some white around it. */
function drawCode(context: CanvasRenderingContext2D, code: HTMLImageElement, x: number, y: number, side: number): void {
  const margin = 0.06 * side
  context.fillRect(x, y, side, side)
  context.drawImage(code, x + margin, y + margin, side - 2 * margin, side - 2 * margin)
}

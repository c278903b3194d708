/*
 * Paints the poster of a day from back to front: white, picture, shade, texts, code. Both pictures
 * must have loaded before the first stroke, so a failed load draws nothing. The texts are wrapped
 * before the shade is drawn, because the length of the story decides how far the texts and the
 * shade move up.
 */
import type { CalendarArticle } from '@/api/records/calendar'
import { POSTER_FONT } from '@/components/sharing/posterParts'
import { firstLines, wrapLines } from '@/components/sharing/wrapLines'
import { shopWebUrl } from '@/config/settings'
import { drawFilling, loadPicture, qrCode } from '@/platform/canvas'
import { sizedPicture } from '@/utils/pictureAddress'

interface PosterText {
  size: number
  /** The first baseline, as a share of the poster's height. */
  at: number
  /** The distance between two lines. */
  step: number
}
interface PosterLayout {
  day: PosterText
  month: PosterText
  title: PosterText
  story: PosterText
  code: number
}

const phone: PosterLayout = {
  day: { size: 45, at: 0.65, step: 0 },
  month: { size: 16, at: 0.69, step: 0 },
  title: { size: 18, at: 0.75, step: 25 },
  story: { size: 16, at: 0.79, step: 25 },
  code: 50,
}
const pad: PosterLayout = {
  day: { size: 80, at: 0.6, step: 0 },
  month: { size: 28, at: 0.65, step: 0 },
  title: { size: 32, at: 0.725, step: 45 },
  story: { size: 28, at: 0.78, step: 45 },
  code: 80,
}
/**
 * A share of the height: where the shade starts when nothing moves up, and so also the furthest
 * that it may rise.
 */
const SHADE_TOP = 0.4
/** The least gap above and below the code. */
const GAP = 8

export interface DayTexts {
  day: string
  month: string
}

/** Draws the poster of one day. All sizes are in px of the window. */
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
  const setSize = (px: number) => void (context.font = `${px}px ${POSTER_FONT}`)
  // The size must be set before measuring, since measureText uses the current font.
  const wrap = (text: string, { size }: PosterText) => {
    setSize(size)
    return wrapLines(text, 0.9 * width, (line) => context.measureText(line).width)
  }
  const title = wrap(article.title ?? '', layout.title)
  const story = wrap(article.description ?? '', layout.story)

  // A long text must end above the code, so all texts move up, and the shade with them.
  const codeTop = Math.min(0.91 * height, height - layout.code - GAP)
  const { size, step, at } = layout.story
  const belowTitle = layout.title.at * height + GAP
  // The upper edge of the story. On a phone 800 px high it is max(632 - 16, 608) = 616, plus 25
  // for each further title line. At 500 px the second value wins, 383 over 379, which keeps the
  // story off the title.
  const storyTop = Math.max(at * height - size, belowTitle) + Math.max(0, title.length - 1) * layout.title.step
  const room = codeTop - GAP - storyTop
  // Counts the lines that fit if the shade rises to the very top. With a room of 104 at height
  // 800, (104 + 320) / 25 gives 16.
  const shownStory = firstLines(story, Math.floor((room + SHADE_TOP * height) / step))
  // Six lines of 25 need 150, so with a room of 104 everything moves up by 46. Four lines need
  // 100, and nothing moves.
  const rise = Math.max(0, shownStory.length * step - room)

  const shadeTop = SHADE_TOP * height - rise
  const shade = context.createLinearGradient(0, shadeTop, 0, height)
  shade.addColorStop(0, 'rgba(0, 0, 0, 0)')
  shade.addColorStop(1, 'rgba(0, 0, 0, 0.6)')
  context.fillStyle = shade
  context.fillRect(0, shadeTop, width, height - shadeTop)

  // White must stay the fill colour until the end, since drawCode paints its square with it.
  context.fillStyle = '#fff'
  const write = (lines: string[], text: PosterText, top = text.at * height) => {
    setSize(text.size)
    lines.forEach((line, row) => context.fillText(line, 0.05 * width, top - rise + row * text.step))
  }
  write([day], layout.day)
  write([month], layout.month)
  write(title, layout.title)
  // fillText takes a baseline, which lies one text size below the upper edge.
  write(shownStory, layout.story, storyTop + size)

  drawCode(context, code, 0.83 * width, codeTop, layout.code)
}

/** The code stands on white with a margin, since scanners need it. */
function drawCode(context: CanvasRenderingContext2D, code: HTMLImageElement, x: number, y: number, side: number): void {
  // A code of 50 gets 3 px of white on each side and is drawn 44 px wide.
  const margin = 0.06 * side
  context.fillRect(x, y, side, side)
  context.drawImage(code, x + margin, y + margin, side - 2 * margin, side - 2 * margin)
}

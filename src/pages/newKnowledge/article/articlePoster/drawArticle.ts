/*
 * Paints an article's poster on a canvas from top to bottom: cover, author, collection, title,
 * text and foot. All pictures are loaded first, so the painting itself runs without a pause. The
 * writers of the collection and the title return their number of lines, which places the part
 * below them. All parts share one context, whose font and fill colour stay set between calls, so
 * each part sets its own before it measures or writes.
 */
import type { Course } from '@/api/records/courses'
import type { PosterSize } from '@/components/sharing/PosterPage.vue'
import { drawBrand, drawPlate, loadIcon, POSTER_FONT } from '@/components/sharing/posterParts'
import { firstLines, piecesOf, wrapLines } from '@/components/sharing/wrapLines'
import { shopWebUrl } from '@/config/settings'
import { drawFilling, loadPicture, qrCode } from '@/platform/canvas'
import arrows from '@/static/icons/caret-double-right.svg?raw'
import person from '@/static/icons/user-circle-fill.svg?raw'
import logo from '@/static/logo.svg'
import { sizedPicture } from '@/utils/pictureAddress'
import { textRuns } from './posterText'

const INK = '#353535'
const MIST = '#eef2ec'
const STEP = 35
/**
 * 122.5 px, kept free of title and text at the bottom.
 */
const FOOT = 3.5 * STEP

/**
 * `collection`, `title` and `text` are letter sizes in px. The other values are shares of the
 * poster's width.
 */
const phone = { collection: 14, title: 20, titleTop: 0.63, text: 16, brand: 0.11, code: 0.15 }
const pad = { collection: 20, title: 26, titleTop: 0.6, text: 20, brand: 0.1, code: 0.1 }

/** Draws the poster with the beginning of an article. Texts are placed by their middle. */
export async function drawArticle(
  context: CanvasRenderingContext2D,
  { width, height }: PosterSize,
  article: Course,
  collectName: string,
  isPad: boolean,
): Promise<void> {
  const sizes = isPad ? pad : phone
  const cover = sizedPicture(article.imageInput169, width, width, { whole: true, format: 'tpg' })
  // Only the cover may fail: the poster then keeps the plain plate. A failure of any other picture
  // rejects the call before anything is painted.
  const [picture, author, marker, mark, code] = await Promise.all([
    loadPicture(cover).catch(() => null),
    loadIcon(person, INK),
    loadIcon(arrows, INK),
    loadPicture(logo),
    qrCode(shopWebUrl, sizes.code * width).then(loadPicture),
  ])
  const left = 0.1 * width
  const room = 0.8 * width
  const setSize = (px: number) => void (context.font = `${px}px ${POSTER_FONT}`)
  // Measures in the font that is set at that moment, so the font must be set before lines are
  // wrapped.
  const measure = (text: string) => context.measureText(text).width

  context.fillStyle = '#fff'
  context.fillRect(0, 0, width, height)
  context.textBaseline = 'middle'
  drawPlate(context, { box: [0, 0, width, width / 2], radius: 0, color: MIST }, () => {
    if (picture) drawFilling(context, picture, { width, height: width / 2 })
  })
  drawAuthor(article.nickname ?? '')

  const collectionLines = writeCollection()
  // On a phone with a width of 375 and one collection line, this is 236.25 + 24 = 260.25.
  const titleTop = sizes.titleTop * width + 24 * collectionLines
  const titleLines = writeTitle(titleTop)
  // One title line gives 66 px. From six lines on, the title's own spacing of 30 px is the larger
  // value (180 against 176) and keeps the text below the title.
  writeText(titleTop + Math.max(22 * titleLines + 44, 30 * titleLines))
  drawFoot()

  function drawAuthor(name: string): void {
    const [side, high, size] = [0.055 * width, 0.07 * width, 0.03 * width]
    // Counts each character as wide as the letter size, which suits Chinese. The 22 px are 5
    // before the icon, 6 after it and 11 at the end.
    const wide = side + 22 + name.length * size
    const [x, y] = [width - wide - 20, 0.375 * width]
    drawPlate(context, { box: [x, y, wide, high], radius: 4, color: 'rgba(255, 255, 255, 0.6)' }, () => {
      context.drawImage(author, x + 5, y + (high - side) / 2, side, side)
      setSize(size)
      context.fillStyle = INK
      context.fillText(name, x + 5 + side + 6, y + high / 2)
    })
  }

  /** Writes the collection's name with a marker before its first line. Without a name, one line stays empty. */
  function writeCollection(): number {
    if (!collectName) return 1
    const top = 0.56 * width
    setSize(sizes.collection)
    context.fillStyle = INK
    const lines = wrapLines(collectName, room, measure, room - 20)
    const indent = lines.length > 1 ? 25 : 20
    lines.forEach((line, row) => context.fillText(line, left + (row ? 0 : indent), top + 24 * row))
    // Texts are placed by their middle but pictures by their corner, so the marker starts half its
    // height higher.
    context.drawImage(marker, left, top - 7.5, 15, 15)
    return lines.length
  }

  /** Writes the title four times, half a pixel apart, so that it is bold in every font. */
  function writeTitle(top: number): number {
    setSize(sizes.title)
    context.fillStyle = INK
    // With a height of 667 and a top of 260.25, 284.25 px remain above the foot, which is room for
    // nine lines.
    const most = Math.floor((height - FOOT - top) / 30)
    const lines = firstLines(wrapLines(article.title, room, measure), most)
    lines.forEach((line, row) => {
      for (const [x, y] of [
        [0, 0],
        [0.5, 0],
        [0, 0.5],
        [0.5, 0.5],
      ] as const)
        context.fillText(line, left + x, top + 30 * row + y)
    })
    return lines.length
  }

  /** Writes as many whole lines as there is room for above the foot. */
  function writeText(top: number): void {
    let [x, y] = [left, top]
    const last = height - FOOT - sizes.text
    const beginLine = () => ([x, y] = [left, y + STEP])
    for (const run of textRuns(article.content ?? '')) {
      if (!run) {
        beginLine()
        continue
      }
      const { fontStyle, fontWeight, color } = run.style
      // Set before the pieces are measured, since bold letters may be wider.
      context.font = `${fontStyle} ${fontWeight} ${sizes.text}px ${POSTER_FONT}`
      context.fillStyle = INK
      // If the browser does not know the colour, the line above stays in force.
      context.fillStyle = color
      for (const piece of piecesOf(run.text)) {
        const wide = measure(piece)
        if (x + wide > left + room) beginLine()
        // Checked after the line break, so a piece that has just moved below the last line is not
        // painted. This ends the whole text, not only the run.
        if (y > last) return
        context.fillText(piece, x, y)
        x += wide
      }
    }
  }

  function drawFoot(): void {
    const top = height - FOOT
    context.fillStyle = '#fff'
    context.fillRect(0, top, width, FOOT)
    const brand = sizes.brand * width
    drawBrand(context, mark, { x: 20, y: top + (FOOT - brand) / 2, height: brand })
    // In the widest windows a larger code would fill the whole foot.
    const side = Math.min(sizes.code * width, FOOT - 32)
    context.drawImage(code, width - side - 20, top + (FOOT - side) / 2, side, side)
    context.fillStyle = '#f7f8f8'
    // The strip covers 5 px on either side of the foot's upper edge.
    context.fillRect(0, top - 5, width, 10)
  }
}

/*
 * Paints a landmark's poster onto a canvas. It loads all pictures, wraps the texts with the font
 * they will be written in, and gives the line counts to `placeParts`, which answers where each
 * part goes. Then it paints from back to front: ground, cover, texts, badge, name, closing and
 * foot. The helpers share the canvas context and its font and fill colour, so each part depends on
 * what was set last before it.
 */
import type { Landmark } from '@/api/records/landmark'
import type { PosterSize } from '@/components/sharing/PosterPage.vue'
import { drawBrand, drawPlate, loadIcon, POSTER_FONT } from '@/components/sharing/posterParts'
import { firstLines, wrapLines } from '@/components/sharing/wrapLines'
import { shopWebUrl } from '@/config/settings'
import { drawFilling, loadPicture, qrCode } from '@/platform/canvas'
import bird from '@/static/icons/bird-duotone.svg?raw'
import buildings from '@/static/icons/buildings-duotone.svg?raw'
import pin from '@/static/icons/map-pin-fill.svg?raw'
import mountains from '@/static/icons/mountains-duotone.svg?raw'
import paw from '@/static/icons/paw-print-duotone.svg?raw'
import logo from '@/static/logo.svg'
import { sizedPicture } from '@/utils/pictureAddress'
import { travelFacts } from '@/utils/travelFacts'
import { pad, phone, placeParts } from './posterLayout'

const INK = '#2b2b2b'
const GREEN = '#527652'
const PLATE = 'rgba(255, 255, 255, 0.7)'

/**
 * The keys are category numbers. A landmark of another category gets no badge.
 */
const badges = new Map([
  [1, { text: '全球观鸟旅行', icon: bird }],
  [2, { text: '野生动物旅行', icon: paw }],
  [3, { text: '自然景观旅行', icon: mountains }],
  [4, { text: '城市文化旅行', icon: buildings }],
])

/** Draws the poster of a landmark. */
export async function drawPoster(
  context: CanvasRenderingContext2D,
  size: PosterSize,
  landmark: Landmark,
  isPad: boolean,
): Promise<void> {
  const { width, height } = size
  const style = isPad ? pad : phone
  // The id may come as a string, but the map compares strictly, hence the conversion.
  const badge = badges.get(Number(landmark.categoryId))
  const cover = isPad ? landmark.coverImg21 : landmark.coverImg
  // Everything is loaded before the first stroke, so a picture that fails rejects the call with
  // the canvas still untouched. Without a badge its place in the list is just undefined.
  const [picture, badgeIcon, pinIcon, mark, code] = await Promise.all([
    loadPicture(sizedPicture(cover, 1.2 * width, 1.2 * height, { whole: true, format: 'tpg' })),
    badge && loadIcon(badge.icon, GREEN),
    loadIcon(pin, GREEN),
    loadPicture(logo),
    qrCode(shopWebUrl, 0.15 * width).then(loadPicture),
  ])
  const left = 0.1 * width
  // A tenth of the width stays free on both sides.
  const room = 0.8 * width
  const setFont = (px: number, weight = 400) => void (context.font = `${weight} ${px}px ${POSTER_FONT}`)
  // Measures with the font set at the time of the call, so `setFont` must come first.
  const wrap = (text: string) => wrapLines(text, room, (line) => context.measureText(line).width)
  function write(text: string, x: number, y: number): void {
    context.fillStyle = INK
    context.fillText(text, x, y)
  }
  const writeLines = (lines: string[], y: number) =>
    lines.forEach((line, row) => write(line, left, y + row * style.text.step))

  // The layout gives the middle of each line, not its baseline.
  context.textBaseline = 'middle'
  // Without a description above them, the travel facts are written as large as the name.
  setFont(landmark.oneSentenceDesc ? style.text.size : style.plate.perCharacter)
  // Description and facts are wrapped and written with this one font. Both must be written before
  // `drawBadge` and `drawName` change it.
  const description = wrap(landmark.oneSentenceDesc ?? '')
  const facts = landmark.travelBestSeason ? travelFacts(landmark).flatMap(wrap) : []
  const places = placeParts(style, size, description.length, facts.length)

  context.fillStyle = '#fff'
  context.fillRect(0, 0, width, height)
  drawPlate(context, { box: [0, 0, width, places.cover], radius: 0, color: '#fff' }, () =>
    drawFilling(context, picture, { width, height: places.cover }),
  )
  // `places.lines` can be smaller than the wrapped description when the poster is low; the rest is
  // cut off.
  writeLines(firstLines(description, places.lines), places.text)
  writeLines(facts, places.facts)
  if (badge && badgeIcon) drawBadge(badge.text, badgeIcon)
  drawName(landmark.toponym ?? '')
  if (places.closing) drawClosing(places.closing)
  drawFoot()

  function drawBadge(text: string, icon: HTMLImageElement): void {
    const { top, height: high, textLeft } = style.badge
    const middle = top + high / 2
    // In wide windows a larger icon would leave the plate.
    const side = Math.min(0.08 * width, high)
    // The plate starts at 0.64 of the width and is 0.75 wide, so it runs past the right edge and
    // only its left corners show.
    drawPlate(context, { box: [0.64 * width, top, 0.75 * width, high], radius: 20, color: PLATE }, () =>
      context.drawImage(icon, 0.64 * width + 5, middle - side / 2, side, side),
    )
    // On a phone 390 wide this is the smaller of 15.6 and 20, so 15.6px.
    setFont(Math.min(0.04 * width, high / 2))
    write(text, 0.68 * width + textLeft, middle)
  }

  /** Writes long names in smaller letters, so that they end on the poster. */
  function drawName(name: string): void {
    const { above, height: high, perCharacter, around, nameLeft } = style.plate
    // Measured from the cover's actual end, so the plate moves up with a cover that had to shrink.
    const top = places.cover - above * width
    // Counts each character as wide as the font size. On a phone 390 wide, 390 - 39 - 44 leaves
    // 307px: up to 15 characters keep 20px, while 20 characters get 15.35px. An empty name divides
    // by zero, which gives Infinity, and the minimum falls back to the usual size.
    const fontSize = Math.min(perCharacter, (width - left - around) / name.length)
    drawPlate(context, { box: [left, top, fontSize * name.length + around, high], radius: 10, color: PLATE }, () =>
      context.drawImage(pinIcon, left + 5, top + style.pin.top, style.pin.size, style.pin.size),
    )
    setFont(fontSize, 700)
    write(name, left + nameLeft, top + high / 2)
  }

  // Runs only when `placeParts` found room for both slogan and bar.
  function drawClosing({ slogan, bar }: { slogan: number; bar: number }): void {
    const { height: high, textSize } = style.bar
    setFont(style.text.size, 700)
    write('即刻探索：全球自然旅行目的地', left, slogan)
    context.fillStyle = GREEN
    context.fillRect(left, bar, room, high)
    setFont(textSize)
    context.fillStyle = '#fff'
    // The last argument makes the letters narrower when there is too little room.
    context.fillText('自然指南、影像动态、旅行准备、行程规划', left + 10, bar + high / 2, room - 20)
  }

  function drawFoot(): void {
    context.fillStyle = '#eaeaea'
    context.fillRect(0, places.separator, width, 1)
    drawBrand(context, mark, { x: left, y: places.logo, height: 0.1 * width })
    // The code ends at 0.75 + 0.15 = 0.9 of the width, flush with the right end of the texts and
    // the bar.
    context.drawImage(code, 0.75 * width, places.code, 0.15 * width, 0.15 * width)
  }
}

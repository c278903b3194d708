import type { Landmark } from '@/api/records/landmark'
import { drawBrand, drawPlate, loadIcon, POSTER_FONT } from '@/components/sharing/posterParts'
import type { PosterSize } from '@/components/sharing/PosterPage.vue'
import { wrapLines } from '@/components/sharing/wrapLines'
import { shopWebUrl } from '@/config/settings'
import { loadPicture, qrCode } from '@/platform/canvas'
import bird from '@/static/icons/bird-duotone.svg?raw'
import buildings from '@/static/icons/buildings-duotone.svg?raw'
import pin from '@/static/icons/map-pin-fill.svg?raw'
import mountains from '@/static/icons/mountains-duotone.svg?raw'
import paw from '@/static/icons/paw-print-duotone.svg?raw'
import logo from '@/static/logo.svg'
import { sizedPicture } from '@/utils/pictureAddress'
import { travelFacts } from '@/utils/travelFacts'
import { padLayout, phoneLayout, type PosterLayout } from './posterLayout'

const INK = '#2b2b2b'
const GREEN = '#527652'
const PLATE = 'rgba(255, 255, 255, 0.7)'

const badges = new Map([
  [1, { text: '全球观鸟旅行', icon: bird }],
  [2, { text: '野生动物旅行', icon: paw }],
  [3, { text: '自然景观旅行', icon: mountains }],
  [4, { text: '城市文化旅行', icon: buildings }],
])

/** A landmark in one picture. Baseline and font size stay from one text to the next. */
export async function drawPoster(
  context: CanvasRenderingContext2D,
  size: PosterSize,
  landmark: Landmark,
  isPad: boolean,
): Promise<void> {
  const { width, height } = size
  const layout = isPad ? padLayout(size) : phoneLayout(size)
  const badge = badges.get(Number(landmark.categoryId))
  const cover = isPad ? landmark.coverImg21 : landmark.coverImg
  const [picture, badgeIcon, pinIcon, mark, code] = await Promise.all([
    loadPicture(sizedPicture(cover, 1.2 * width, 1.2 * height, { whole: true, format: 'tpg' })),
    badge && loadIcon(badge.icon, GREEN),
    loadIcon(pin, GREEN),
    loadPicture(logo),
    qrCode(shopWebUrl, 0.15 * width).then(loadPicture),
  ])
  const left = 0.1 * width

  const setSize = (px: number) => void (context.font = `${px}px ${POSTER_FONT}`)
  /** Narrower letters where there is too little room. */
  function write(text: string, x: number, y: number, color = INK, room?: number): void {
    context.fillStyle = color
    context.fillText(text, x, y, room)
  }
  /** A stroke around such small letters would fill them. */
  function writeBold(text: string, x: number, y: number): void {
    const { font } = context
    context.font = `700 ${font}`
    write(text, x, y)
    context.font = font
  }

  context.fillStyle = '#fff'
  context.fillRect(0, 0, width, height)
  drawCover(context, picture, width, layout.coverHeight)
  if (badge && badgeIcon) {
    const { top, height: high, textLeft } = layout.badge
    const middle = top + high / 2
    // In wide windows they would leave the plate.
    const side = Math.min(0.08 * width, high)
    drawPlate(context, { box: [0.64 * width, top, 0.75 * width, high], radius: 20, color: PLATE }, () =>
      context.drawImage(badgeIcon, 0.64 * width + 5, middle - side / 2, side, side),
    )
    context.textBaseline = 'middle'
    setSize(Math.min(0.04 * width, high / 2))
    write(badge.text, textLeft, middle)
  }

  const name = landmark.toponym ?? ''
  const { plate } = layout
  const nameWidth = plate.perCharacter * name.length + plate.around
  drawPlate(context, { box: [left, plate.top, nameWidth, plate.height], radius: 10, color: PLATE }, () =>
    context.drawImage(pinIcon, left + 5, plate.top + layout.pin.top, layout.pin.size, layout.pin.size),
  )
  setSize(plate.nameSize)
  writeBold(name, left + plate.nameLeft, plate.top + plate.height / 2)

  const lines = writeDescription(landmark.oneSentenceDesc ?? '')
  const facts = landmark.travelBestSeason ? travelFacts(landmark) : []
  const places = layout.below(lines, facts.length)
  facts.forEach((fact, row) => write(fact, left, places.facts + row * layout.text.step, INK, 0.8 * width))

  if (places.slogan) {
    setSize(layout.text.size)
    writeBold('即刻探索：全球自然旅行目的地', left, places.slogan)
  }
  if (places.bar) {
    const { height: high, textSize } = layout.bar
    context.fillStyle = GREEN
    context.fillRect(left, places.bar, 0.8 * width, high)
    setSize(textSize)
    write('自然指南、影像动态、旅行准备、行程规划', left + 10, places.bar + high / 2, '#fff', 0.8 * width - 20)
  }

  drawFoot(context, layout, width, mark, code)

  function writeDescription(text: string): number {
    if (!text) return 0
    const { top, size: fontSize, step } = layout.text
    setSize(fontSize)
    const wrapped = wrapLines(text, 0.8 * width, (line) => context.measureText(line).width)
    wrapped.forEach((line, row) => write(line, left, top + row * step))
    return wrapped.length
  }
}

/** It covers its place; what is taller reaches below it. */
function drawCover(context: CanvasRenderingContext2D, picture: HTMLImageElement, width: number, height: number): void {
  const scale = Math.max(width / picture.naturalWidth, height / picture.naturalHeight)
  const [wide, high] = [scale * picture.naturalWidth, scale * picture.naturalHeight]
  context.drawImage(picture, (width - wide) / 2, (height - high) / 2, wide, high)
}

function drawFoot(
  context: CanvasRenderingContext2D,
  { separator, logo: top, code: codeTop }: PosterLayout,
  width: number,
  mark: HTMLImageElement,
  code: HTMLImageElement,
): void {
  Object.assign(context, { strokeStyle: '#eaeaea', lineWidth: 1 })
  context.beginPath()
  context.moveTo(0, separator)
  context.lineTo(width, separator)
  context.stroke()

  drawBrand(context, mark, { x: 0.1 * width, y: top, height: 0.1 * width })
  context.drawImage(code, 0.75 * width, codeTop, 0.15 * width, 0.15 * width)
}

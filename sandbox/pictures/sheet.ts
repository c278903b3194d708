export type Stop = string | [colour: string, opacity: number, at?: number]

/** '', '.01', … '.99', made once: most of the work for a picture is to write its thousands of numbers. */
const fractions = Array.from({ length: 100 }, (_, hundredths) => String(hundredths / 100).slice(1))

/** Writes a number as exactly as the eye can see: to a tenth of a percent of the height, small steps more exactly. */
function short(value: number) {
  const size = Math.abs(value)
  const hundredths = size < 2 ? Math.round(size * 100) : Math.round(size * 10) * 10
  const text = `${Math.floor(hundredths / 100) || ''}${fractions[hundredths % 100]}` || '0'
  return value < 0 && hundredths ? `-${text}` : text
}

/** A path or other SVG text with rounded numbers. */
export const svg = (texts: TemplateStringsArray, ...values: (number | string)[]): string =>
  texts.reduce((all, text, i) => {
    const value = values[i - 1] ?? ''
    return all + (typeof value === 'number' ? short(value) : value) + text
  })

/** A flat stroke that ends in points. */
export const lens = (x: number, y: number, length: number, thickness: number) =>
  svg`M${x - length / 2} ${y}q${length / 2} ${-thickness} ${length} 0q${-length / 2} ${thickness} ${-length} 0`

export type Point = readonly [x: number, y: number]

export const tenths = (value: number) => Math.round(value * 10) / 10

/** A closed shape with straight sides, written in short steps from point to point. */
export function outline(points: Point[]): string {
  let [path, x, y] = ['', 0, 0]
  for (const point of points) {
    const [dx, dy] = [tenths(point[0] - x), tenths(point[1] - y)]
    path += svg`${path ? 'l' : 'M'}${dx} ${dy}`
    x += dx
    y += dy
  }
  return path + 'z'
}

/** The SVG that grows from back to front. */
export class Sheet {
  private readonly parts: string[] = []
  private gradients = 0

  constructor(
    readonly left: number,
    readonly width: number,
    readonly height: number,
  ) {}

  get right() {
    return this.left + this.width
  }

  add(part: string) {
    this.parts.push(part)
  }

  shape(path: string, fill: string, opacity = 1) {
    this.add(svg`<path d="${path}" fill="${fill}"${opacity < 1 ? svg` opacity="${opacity}"` : ''}/>`)
  }

  strokes(path: string, colour: string, width: number, opacity = 1) {
    this.add(
      svg`<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" opacity="${opacity}"/>`,
    )
  }

  rect(top: number, height: number, fill: string, opacity = 1) {
    this.shape(svg`M${this.left} ${top}h${this.width}v${height}h${-this.width}z`, fill, opacity)
  }

  ellipse(x: number, y: number, rx: number, ry: number, fill: string, opacity = 1) {
    this.add(svg`<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" opacity="${opacity}"/>`)
  }

  /** A fill that runs through the stops from the shape's top to its foot, or along the given direction. */
  fade(stops: Stop[], x = 0, y = 1) {
    return this.gradient('linearGradient', svg`x1="${Math.max(0, -x)}" y1="0" x2="${Math.max(0, x)}" y2="${y}"`, stops)
  }

  /** A fill that runs from the middle outwards. */
  glow(stops: Stop[]) {
    return this.gradient('radialGradient', '', stops)
  }

  private gradient(tag: string, direction: string, stops: Stop[]) {
    const id = `g${this.gradients++}`
    const marks = stops.map((stop, i) => {
      const [colour, opacity, at = i / (stops.length - 1)] = typeof stop === 'string' ? [stop, 1] : stop
      return svg`<stop offset="${at}" stop-color="${colour}"${opacity < 1 ? svg` stop-opacity="${opacity}"` : ''}/>`
    })
    this.add(`<${tag} id="${id}" ${direction}>${marks.join('')}</${tag}>`)
    return `url(#${id})`
  }

  /** Puts everything that `draw` adds into one named group, so that the water can mirror the group. */
  group(id: string, draw: () => void) {
    this.add(`<g id="${id}">`)
    draw()
    this.add('</g>')
  }

  toString() {
    return this.parts.join('')
  }
}

import type { Coat } from './coats'
import { brighten, mix, recolour } from './colour'
import { parts } from './parts'

const luminance = (colour: string) =>
  [0.3, 0.59, 0.11].reduce((sum, share, i) => sum + share * parseInt(colour.slice(1 + 2 * i, 3 + 2 * i), 16), 0) / 255

/** Gives a part its new colour. What is lighter or darker than the part's main colour stays so. */
function shade(colour: string, old: string, main: string): string {
  if (!/^[\da-f]{6}$/.test(main)) return colour
  const lighter = luminance(old) - luminance(`#${main}`)
  return lighter > 0 ? mix(colour, '#ffffff', lighter) : brighten(colour, 1 + lighter * 1.2)
}

const isPart = (element: string, signs: string[]) =>
  signs.some((sign) => element.includes(`="#${sign}"`) || element.includes(`d="${sign}`))

/** The drawing in another species' colours and with its marks. */
export function dress(drawing: string, { of, colours, marks }: Coat): string {
  const changes = Object.entries<string>(parts[of]).map(([part, signs]) => ({
    colour: (colours as Record<string, string | undefined>)[part],
    signs: signs.split(' '),
  }))
  const dyed = drawing.replace(/<[^>]+>/g, (element) => {
    const { colour, signs } = changes.find((change) => isPart(element, change.signs)) ?? {}
    if (!signs || colour === undefined) return element
    return colour && recolour(element, (old) => shade(colour, old, signs[0]!))
  })
  return dyed + marks
}

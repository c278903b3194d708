import type { Amphibian, Animal, Flyer, Swimmer } from './animals'
import { isAnimal } from './animals'
import { isSubject, type Subject } from './subjects'

export const lights = ['dawn', 'day', 'gold', 'dusk', 'night', 'mist'] as const
export type Light = (typeof lights)[number]

/** `peaks` rise behind conifers, `summits` stand where no tree grows. */
export const farShapes = ['peaks', 'summits', 'hills', 'karst', 'dunes', 'cliffs', 'savanna', 'forest'] as const
export type Far = (typeof farShapes)[number]

/** Lake, open sea, flower meadow, tall dry grass, ferns, sand, snow, and snow beside water with ice floes. */
export const nearGrounds = ['water', 'sea', 'meadow', 'grass', 'ferns', 'sand', 'snow', 'ice'] as const
export type Near = (typeof nearGrounds)[number]

export type Size = readonly [width: number, height: number]

/** The sizes of the originals: 3:2, 3:4, 1:1, 2:1, and a whole phone. Each form can be asked for at other sizes too. */
export const forms = {
  wide: [1600, 1067],
  tall: [1200, 1600],
  square: [1200, 1200],
  banner: [1600, 800],
  screen: [1200, 2600],
} as const
export type Form = keyof typeof forms

export interface SceneRecipe {
  light: Light
  far: Far
  near: Near
  animal?: Animal
  seed: number
  form?: Form
}

/** A whale on a meadow does not compile, nor does a camel in the sea. At a lake and on ice there is room for all. */
type Scene = SceneRecipe &
  (
    | { near: 'water' | 'ice' }
    | { near: 'sea'; animal?: Swimmer | Amphibian | Flyer }
    | { near: Exclude<Near, 'water' | 'ice' | 'sea'>; animal?: Exclude<Animal, Swimmer> }
  )

export interface SubjectRecipe {
  subject: Subject
  seed?: number
}

export interface DiscRecipe extends SubjectRecipe {
  /** True for a disc with a green ring inside the white one. */
  chosen?: boolean
}

/** A poster that people share: the picture, name, price (if any) and link of the thing that it shows. */
export interface PosterRecipe {
  /** The picture's address. */
  picture: string
  title: string
  price: string
  link: string
}

export type Recipe =
  | ({ kind: 'poster' } & PosterRecipe)
  | ({ kind: 'scene' } & SceneRecipe)
  | ({ kind: 'plate' | 'avatar' } & Required<SubjectRecipe>)
  | ({ kind: 'disc' } & Required<DiscRecipe>)
  | { kind: 'icon'; name: string }

const path = (kind: Recipe['kind'], parts: (string | number | false | undefined)[], ending: 'jpg' | 'png') =>
  `/content/${kind}/${parts.filter((part) => part !== undefined && part !== false).join('-')}.${ending}`

/** A landscape: places, articles, trips. */
export const scene = ({ light, far, near, animal, seed, form = 'wide' }: Scene) =>
  path('scene', [light, far, near, animal, seed, form !== 'wide' && form], 'jpg')

/** One species or thing on tinted paper. */
export const plate = ({ subject, seed = 1 }: SubjectRecipe) => path('plate', [subject, seed], 'png')

/** The picture for a round portrait, filled by the subject. */
export const avatar = ({ subject, seed = 1 }: SubjectRecipe) => path('avatar', [subject, seed], 'png')

/** A round map marker with its white ring. */
export const disc = ({ subject, seed = 1, chosen = false }: DiscRecipe) =>
  path('disc', [subject, seed, chosen && 'chosen'], 'png')

/** A two-tone icon for the app's round buttons. */
export const icon = (name: string) => path('icon', [name], 'png')

export const poster = ({ picture, title, price, link }: PosterRecipe) =>
  `/content/poster/${Buffer.from([picture, title, price, link].join('\n')).toString('base64url')}.jpg`

const isOneOf = <T extends string>(names: readonly T[], name: string | undefined): name is T =>
  names.includes(name as T)

/** Reads an address back; null when it names no picture. */
export function readAddress(address: string): Recipe | null {
  const [, name] = /^\/content\/icon\/([a-z-]+)\.png$/.exec(address) ?? []
  if (name) return { kind: 'icon', name }
  const [, poster] = /^\/content\/poster\/([\w-]+)\.jpg$/.exec(address) ?? []
  if (poster) {
    const [picture = '', title = '', price = '', link = ''] = Buffer.from(poster, 'base64url').toString().split('\n')
    return { kind: 'poster', picture, title, price, link }
  }
  const [, kind, words = '', number, ending] =
    /^\/content\/(scene|plate|avatar|disc)\/([a-z-]+)-(\d{1,9})(?:-([a-z]+))?\.(?:jpg|png)$/.exec(address) ?? []
  const seed = Number(number)
  if (kind === 'scene') {
    const [light, far, near, ...rest] = words.split('-')
    const animal = rest.join('-') || undefined
    const form = ending ?? 'wide'
    if (!isOneOf(lights, light) || !isOneOf(farShapes, far) || !isOneOf(nearGrounds, near)) return null
    if ((animal && !isAnimal(animal)) || !Object.hasOwn(forms, form)) return null
    return { kind, light, far, near, animal: animal as Animal | undefined, seed, form: form as Form }
  }
  if (!isSubject(words)) return null
  if (kind === 'disc' && (!ending || ending === 'chosen')) return { kind, subject: words, seed, chosen: !!ending }
  if ((kind === 'plate' || kind === 'avatar') && !ending) return { kind, subject: words, seed }
  return null
}

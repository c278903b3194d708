import type { World } from './index'
import { authors, faceOf } from './authors'
import { picture, type View } from './pictures'
import { readers } from './readers'

export interface Person {
  id: number
  nickname: string
  avatar?: string
  description?: string
  /** The landscape behind the person's name. */
  background?: string
}

const land: View[] = [
  ['dusk', 'hills', 'water'],
  ['mist', 'karst', 'water'],
  ['gold', 'peaks', 'meadow'],
  ['night', 'cliffs', 'sea'],
  ['dawn', 'forest', 'ferns'],
]
/** The people who exist from the start. Authors also have a background, readers have none. */
const locals: Person[] = [
  ...Object.values(authors).map((author) => ({
    id: author.id,
    nickname: author.nickname,
    description: author.line,
    avatar: faceOf(author),
    background: picture(land[author.id % land.length]!, author.id, 'square'),
  })),
  ...Object.values(readers).map((reader) => ({
    id: reader.id,
    nickname: reader.nickname,
    description: reader.line,
    avatar: faceOf(reader),
  })),
]

/** These people and the users who have signed in since the sandbox started. */
const everybody = ({ users }: World): Person[] => [
  ...users.map(({ info }) => ({ ...info, id: info.uid }) as Person),
  ...locals,
]
export const personOf = (world: World, id: unknown) => everybody(world).find((person) => person.id === Number(id))

/** Users choose whom they follow. Of all other people, most follow most. */
export function follows({ users, collects }: World, one: number, other: number): boolean {
  const user = users.find(({ info }) => info.uid === one)
  return one !== other && (user ? collects.of(user, 'follow').has(other) : (one + 2 * other) % 7 > 0)
}
export const followedBy = (world: World, id: number) => everybody(world).filter((one) => follows(world, id, one.id))
export const fansOf = (world: World, id: number) => everybody(world).filter((one) => follows(world, one.id, id))

import type { CoatName, coats } from './coats'
import { type Drawing, drawingOf, isSubject } from './subjects'

interface Habit {
  /** Side of the drawing's box in percent of the picture's height. */
  size: number
  /** The height in the drawing's box of 128 at which the water cuts an animal that swims or wades. */
  waterline?: number
  /** True for animals that live in the water only. */
  swimmer?: true
  flies?: true
}

/** The animals that can stand in a landscape: whole bodies, no heads. */
export const animals = {
  swan: { size: 27, waterline: 111 },
  duck: { size: 23, waterline: 102 },
  goose: { size: 24, waterline: 96 },
  flamingo: { size: 30, waterline: 114 },
  crane: { size: 33, waterline: 113 },
  penguin: { size: 26 },
  owl: { size: 23 },
  peacock: { size: 29 },
  rooster: { size: 22 },
  turkey: { size: 24 },
  bird: { size: 21 },
  'black-bird': { size: 21 },
  parrot: { size: 22 },
  eagle: { size: 26, flies: true },
  dove: { size: 20, flies: true },
  bat: { size: 20, flies: true },
  butterfly: { size: 20, flies: true },
  'monarch-butterfly': { size: 20, flies: true },
  honeybee: { size: 15, flies: true },
  bison: { size: 30 },
  'water-buffalo': { size: 30 },
  ox: { size: 29 },
  deer: { size: 30 },
  elephant: { size: 33 },
  giraffe: { size: 37 },
  zebra: { size: 30 },
  rhinoceros: { size: 34 },
  hippopotamus: { size: 35 },
  leopard: { size: 32 },
  tiger: { size: 33 },
  'two-hump-camel': { size: 32 },
  camel: { size: 32 },
  horse: { size: 31 },
  donkey: { size: 29 },
  goat: { size: 26 },
  ram: { size: 26 },
  ewe: { size: 24 },
  llama: { size: 29 },
  kangaroo: { size: 29 },
  monkey: { size: 25 },
  orangutan: { size: 28 },
  beaver: { size: 24 },
  badger: { size: 34 },
  raccoon: { size: 33 },
  skunk: { size: 24 },
  chipmunk: { size: 21 },
  hedgehog: { size: 26 },
  rabbit: { size: 22 },
  mouse: { size: 19 },
  seal: { size: 24 },
  turtle: { size: 26, waterline: 104 },
  crab: { size: 24 },
  snail: { size: 18 },
  otter: { size: 26, waterline: 100, swimmer: true },
  whale: { size: 31, waterline: 100, swimmer: true },
  'spouting-whale': { size: 32, waterline: 102, swimmer: true },
  dolphin: { size: 28, waterline: 106, swimmer: true },
  orca: { size: 29, waterline: 106, swimmer: true },
} satisfies Partial<Record<Drawing, Habit>>

type Drawn = keyof typeof animals
/** The drawings whose habits have a trait, and the species that wear these in other colours. */
type With<Trait, D extends Drawn = { [A in Drawn]: (typeof animals)[A] extends Trait ? A : never }[Drawn]> =
  D | { [C in CoatName]: (typeof coats)[C]['of'] extends D ? C : never }[CoatName]

export type Animal = With<Habit>
export type Swimmer = With<{ swimmer: true }>
/** Animals that swim or wade, and also stand on land. */
export type Amphibian = Exclude<With<{ waterline: number }>, Swimmer>
export type Flyer = With<{ flies: true }>

export const isAnimal = (name: string): name is Animal => isSubject(name) && Object.hasOwn(animals, drawingOf(name))
export const habitOf = (animal: Animal): Habit => animals[drawingOf(animal) as Drawn]

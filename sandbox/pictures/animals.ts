import type { Subject } from './subjects'

interface Habit {
  /** Side of the drawing's box in percent of the picture's height. */
  size: number
  /** Where the water cuts the drawing when it swims or wades, in its box of 128. */
  waterline?: number
  /** Lives in the water only. */
  swimmer?: true
  flies?: true
}

/** The animals that can stand in a landscape: whole bodies, no heads. */
export const animals = {
  swan: { size: 23, waterline: 111 },
  duck: { size: 19, waterline: 102 },
  goose: { size: 21, waterline: 96 },
  flamingo: { size: 27, waterline: 114 },
  penguin: { size: 24 },
  owl: { size: 20 },
  peacock: { size: 26 },
  rooster: { size: 19 },
  turkey: { size: 21 },
  bird: { size: 15 },
  'black-bird': { size: 15 },
  parrot: { size: 19 },
  eagle: { size: 24, flies: true },
  dove: { size: 17, flies: true },
  bat: { size: 17, flies: true },
  butterfly: { size: 15, flies: true },
  'monarch-butterfly': { size: 15, flies: true },
  honeybee: { size: 13, flies: true },
  bison: { size: 27 },
  'water-buffalo': { size: 27 },
  ox: { size: 26 },
  deer: { size: 27 },
  elephant: { size: 30 },
  giraffe: { size: 34 },
  zebra: { size: 27 },
  rhinoceros: { size: 29 },
  hippopotamus: { size: 28 },
  leopard: { size: 27 },
  tiger: { size: 28 },
  'two-hump-camel': { size: 29 },
  camel: { size: 29 },
  horse: { size: 28 },
  donkey: { size: 26 },
  goat: { size: 24 },
  ram: { size: 24 },
  ewe: { size: 22 },
  llama: { size: 26 },
  kangaroo: { size: 26 },
  monkey: { size: 23 },
  orangutan: { size: 25 },
  beaver: { size: 21 },
  badger: { size: 23 },
  raccoon: { size: 23 },
  skunk: { size: 21 },
  chipmunk: { size: 18 },
  hedgehog: { size: 18 },
  rabbit: { size: 19 },
  seal: { size: 22 },
  turtle: { size: 20, waterline: 104 },
  crab: { size: 17 },
  snail: { size: 15 },
  otter: { size: 20, waterline: 100, swimmer: true },
  whale: { size: 27, waterline: 100, swimmer: true },
  'spouting-whale': { size: 28, waterline: 102, swimmer: true },
  dolphin: { size: 24, waterline: 106, swimmer: true },
  orca: { size: 25, waterline: 106, swimmer: true },
} satisfies Partial<Record<Subject, Habit>>

export type Animal = keyof typeof animals
type With<Trait> = { [A in Animal]: (typeof animals)[A] extends Trait ? A : never }[Animal]
export type Swimmer = With<{ swimmer: true }>
/** Swims or wades, and also stands on land. */
export type Amphibian = Exclude<With<{ waterline: number }>, Swimmer>
export type Flyer = With<{ flies: true }>

export const isAnimal = (name: string): name is Animal => Object.hasOwn(animals, name)
export const habitOf = (animal: Animal): Habit => animals[animal]

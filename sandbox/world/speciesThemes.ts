/*
 * Sorts the species that have at least one landmark into named groups of birds and other animals.
 * The groups are filled once, when the module loads, by testing each species against a group's
 * condition, and `themeSpecies` joins them into one list.
 */
import { drawingOf } from '../pictures/subjects'
import { species, type Species, type SpeciesKey } from './species'
import { placesOf } from './speciesTexts'

/** Species for which people travel. Each can be seen at some landmark. */
interface SpeciesGroup {
  name: string
  species: SpeciesKey[]
}

/**
 * Filtered before grouping, so a species without places can't enter a group.
 */
const all = (Object.keys(species) as SpeciesKey[]).filter((key) => placesOf(key).length)
const group = (name: string, fits: (one: Species) => boolean): SpeciesGroup => ({
  name,
  species: all.filter((key) => fits(species[key])),
})
const inOrders =
  (...orders: string[]) =>
  ({ order }: Species) =>
    orders.includes(order)
/**
 * Seals and otters are found by their drawing, since their order is that of the land carnivores.
 * The first animal group excludes them with this same test, so they aren't listed twice.
 */
const inSea = ({ order, subject }: Species) => order === '鲸目' || ['seal', 'otter'].includes(drawingOf(subject))

export const birdGroups = [
  group('天鹅与雁鸭', inOrders('雁形目', '䴙䴘目', '鲣鸟目')),
  group('鹤、鹳与鹭', inOrders('鹤形目', '鹳形目', '鹈形目', '红鹳目')),
  group('鸥与鹬', inOrders('鸻形目')),
  group('猛禽与猫头鹰', inOrders('鹰形目', '鸮形目')),
  group('雉鸡与孔雀', inOrders('鸡形目')),
  group('林鸟', inOrders('佛法僧目', '雀形目', '犀鸟目', '鹦鹉目')),
  group('企鹅与鸵鸟', inOrders('企鹅目', '鸵鸟目')),
]

export const animalGroups = [
  group('猛兽与熊猫', (one) => one.order === '食肉目' && !inSea(one)),
  group('鹿、羊与象', inOrders('偶蹄目', '奇蹄目', '长鼻目')),
  group('灵长类', inOrders('灵长目')),
  group('小兽与袋鼠', inOrders('兔形目', '啮齿目', '双门齿目')),
  group('鲸豚与海豹', inSea),
  group('两栖爬行', ({ kind }) => kind === '两栖爬行'),
  group('昆虫', ({ kind }) => kind === '昆虫'),
]

/**
 * A species that fits no group is missing here, and one that fitted two would appear twice.
 */
export const themeSpecies = [...birdGroups, ...animalGroups].flatMap((one) => one.species)
/**
 * Species 12 gets theme id 20012.
 */
export const speciesThemeId = (key: SpeciesKey): number => 20_000 + species[key].id

import type { goods } from './goods'
import type { lines } from './lines'

/** The activities of the two shops by their keys, each with its goods or lines. */
export const goodsSpecials: Record<string, (keyof typeof goods)[]> = {
  cityBirds: ['birdCards', 'binoculars', 'cap', 'birdHouse', 'seaMap'],
  fireflyNight: ['headlamp', 'nightBook', 'loupe'],
  springFlowers: ['pressBook', 'watercolours', 'honey', 'loupe'],
  starCamp: ['tent', 'headlamp', 'backpack', 'hikingShoes'],
  whaleSongs: ['whalePillow', 'tShirt'],
}
export const lineSpecials: Record<string, (keyof typeof lines)[]> = {
  camelBells: ['camelLakes', 'blueSheep'],
  swanLakes: ['craneLake', 'cityBirds'],
  tidePools: ['whaleIsland'],
  rainforestNight: ['rainforestNight'],
}

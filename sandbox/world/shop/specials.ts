import type { goods } from './goods'

/** The activities that stand in the shops, by their keys, with the goods that belong to them. */
export const goodsSpecials: Record<string, (keyof typeof goods)[]> = {
  cityBirds: ['birdCards', 'binoculars', 'cap', 'birdHouse', 'seaMap'],
  fireflyNight: ['headlamp', 'nightBook', 'loupe'],
  springFlowers: ['pressBook', 'watercolours', 'honey', 'loupe'],
  starCamp: ['tent', 'headlamp', 'backpack', 'hikingShoes'],
  whaleSongs: ['whalePillow', 'tShirt'],
}
export const lineSpecials = ['camelBells', 'swanLakes', 'tidePools', 'rainforestNight']

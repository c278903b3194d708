/*
 * Builds the shop's records for goods and for travel lines. Both are offers, so they share the
 * facts for lists, the stock and the choices, and each adds its own texts and pictures. Stock is
 * asked from the shop for each variant when a record is built, so a record shows the state of that
 * moment.
 */
import type { GoodsChoices, GoodsInfo, Line, LineInfo, ListedGoods, Product } from '../../src/api/records/goods'
import { plate } from '../pictures'
import type { Shop } from '../world/shop'
import type { Goods } from '../world/shop/goods'
import type { Trip } from '../world/shop/lines'
import { variantsOf } from '../world/shop/offer'
import { pictureOf, pointsOf, type Offered } from '../world/shop/orderRecord'

const MERCHANT = 1
const SHOP = '自然好物铺'

/**
 * Views are not counted but derived from sales: 30 sold gives 210.
 */
export const listedGoods = (offer: Offered): ListedGoods => ({
  id: offer.id,
  image: pictureOf(offer),
  storeName: offer.name,
  storeInfo: offer.info,
  price: offer.price,
  otPrice: offer.was,
  integral: pointsOf(offer),
  sales: offer.sold,
  browse: offer.sold * 7,
})

/**
 * Gives the choices twice: as attributes with their values, for the buttons, and as a map from a
 * variant's key to its price, picture and stock. An offer without choices gets an empty list and
 * an empty map.
 */
function choicesOf(offer: Offered, shop: Shop): GoodsChoices {
  const choices = Object.entries(offer.choices ?? {})
  // The missing combination gets no entry in the map, though its values still stand among the
  // attributes.
  const listed = variantsOf(offer).filter(({ key }) => key !== offer.missing)
  const combinations = listed.map((variant) => {
    const { key, uniqueId, price, look } = variant
    // Points belong to the offer, so they are the same for each variant; price and picture may
    // differ.
    const integral = pointsOf(offer)
    return [key, { image: pictureOf(offer, look), price, integral, stock: shop.left(variant), uniqueId }] as const
  })
  return {
    productAttr: choices.map(([attrName, values]) => {
      const attrValueArr = Object.keys(values)
      return { attrName, attrValueArr, attrValue: attrValueArr.map((attr) => ({ attr })) }
    }),
    productValue: choices.length ? Object.fromEntries(combinations) : {},
  }
}

/**
 * Without choices there is no map to find a variant in, so the id of the single variant is given
 * here. This needs `variantsOf` to return at least one.
 */
const offerFacts = (offer: Offered, shop: Shop) => {
  const variants = variantsOf(offer)
  return {
    ...listedGoods(offer),
    stock: variants.reduce((sum, variant) => sum + shop.left(variant), 0),
    merId: MERCHANT,
    ...(!offer.choices && { uniqueId: variants[0]!.uniqueId }),
  }
}

const paragraphs = (texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('')
const list = (texts: string[]) => `<ul>${texts.map((text) => `<li>${text}</li>`).join('')}</ul>`

export function productRecord(item: Goods & { id: number }, shop: Shop): Product {
  // The place is added to the seed, so that a subject listed twice is drawn from two seeds: 20 and
  // 21 for item 20. The last picture appears again at the end of the description.
  const pictures = item.subjects.map((subject, place) => plate({ subject, seed: item.id + place }))
  const storeInfo: GoodsInfo = {
    ...offerFacts(item, shop),
    unitName: item.unit,
    sliderImageArr: pictures,
    description: `${paragraphs(item.text)}<p><img src="${pictures.at(-1)}"></p>`,
    isIntegral: item.points ? 1 : 0,
    shopName: SHOP,
  }
  return { storeInfo, ...choicesOf(item, shop) }
}

/**
 * The caller has to say whether the user has collected the trip, as the shop isn't asked for it.
 * Days in the schedule count from 1.
 */
export function lineRecord(trip: Trip & { id: number }, shop: Shop, collected: boolean): Line {
  const storeInfo: LineInfo = {
    ...offerFacts(trip, shop),
    unitName: '位',
    sliderImageArr: trip.views.map((_, look) => pictureOf(trip, look)),
    keyword: trip.keywords.join(),
    userCollect: collected,
    schedule: list(trip.schedule.map((text, day) => `第${day + 1}天：${text}`)),
    highlights: list(trip.highlights),
    accommodation: paragraphs([trip.stay]),
    traffic: paragraphs([trip.traffic]),
    feeInclude: paragraphs([trip.included]),
    matters: paragraphs(['出发前七天可以免费取消。天气不好时，领队会改走备用路线，并提前一天告诉你。']),
  }
  return { storeInfo, storeShopInfo: { shopName: SHOP }, ...choicesOf(trip, shop) }
}

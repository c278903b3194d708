/*
 * Serves the goods, the lines and their categories, posters and details, and keeps the lines that
 * a user collects. Goods are split once, at load, into those sold for money and those exchanged
 * for points. Each list request passes its offers to found together with the function that knows
 * their category; found filters, sorts and cuts out a page. Requests for a single offer go through
 * goodsOf or lineOf, which refuse an unknown id.
 */
import type {
  getHostLines,
  getHostProducts,
  getLineCategory,
  getLineDetail,
  getLines,
  getNotLoginProductCategory,
  getProductDetail,
  getProductPoster,
  getProducts,
  goodsIntegralList,
} from '../../src/api/goodsApi'
import type { getLinePoster } from '../../src/api/homeApi'
import type { getArticleDetails } from '../../src/api/shopApi'
import type { addLineCollect, delLineCollect, goodsIntegralRandom } from '../../src/api/userApi'
import { plate, poster } from '../pictures'
import { lineRecord, listedGoods, productRecord } from '../records/goods'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import { byId } from '../world/numbered'
import { picture } from '../world/pictures'
import { categories, goods } from '../world/shop/goods'
import { lineCategories, lines } from '../world/shop/lines'
import { news } from '../world/shop/news'
import { pictureOf, pointsOf, type Offered } from '../world/shop/orderRecord'
import { shuffled } from '../world/shuffled'

const sold = Object.values(goods).filter(({ points }) => !points)
/**
 * Sorted as a copy, since sort works in place and would otherwise change the order of `sold`,
 * which the plain product list shows.
 */
const bestsellers = [...sold].sort((one, other) => other.sold - one.sold)
const exchanged = Object.values(goods).filter(({ points }) => points)

function goodsOf(id: unknown) {
  const item = byId(goods, id)
  if (!item) throw new Refusal('该商品已下架')
  return item
}

function lineOf(id: unknown) {
  const line = byId(lines, id)
  if (!line) throw new Refusal('该线路已下架')
  return line
}

/**
 * The link is built from the host header, so it leads to the same host that the request was sent
 * to. An offer with points shows these instead of its price in yuan.
 */
function posterOf({ headers }: Call, offer: Offered, page: string): string {
  const price = pointsOf(offer) ? `${pointsOf(offer)}积分` : `¥${offer.price}`
  const link = `http://${headers.host}/#${page}?id=${offer.id}`
  return poster({ picture: pictureOf(offer), title: offer.name, price, link })
}

/** One page of the offers with the keyword and category, in the order that the request names. */
function found(offers: Offered[], categoryOf: (offer: Offered) => number | undefined, query: Call['query']) {
  // `news` is a field of the query here and hides the imported articles of that name.
  const { keyword = '', sid, news, priceOrder, salesOrder } = query
  // An empty word is part of every text, so without a keyword all offers pass.
  const word = keyword.trim().toLowerCase()
  // The line break between name and info keeps a word from matching across the end of one and the
  // start of the other. A `sid` that is missing, 0 or not a number turns the category test off.
  // The filter also makes a new list, so the reversing and sorting below leave the shared lists
  // alone.
  const list = offers.filter(
    (offer) =>
      `${offer.name}\n${offer.info}`.toLowerCase().includes(word) &&
      (!Number(sid) || categoryOf(offer) === Number(sid)),
  )
  // Any order other than "asc" sorts downwards.
  const sign = (order: string) => (order === 'asc' ? 1 : -1)
  if (Number(news)) list.reverse()
  if (priceOrder) list.sort((one, other) => sign(priceOrder) * (one.price - other.price))
  // Sorting is stable, so when both orders are given, sales decide and the price only settles
  // ties. Two offers with 40 sales each stay in the order that the price gave them.
  if (salesOrder) list.sort((one, other) => sign(salesOrder) * (one.sold - other.sold))
  return pageOf(list, query).map(listedGoods)
}

/**
 * The casts hold only as long as found gets goods together with goodsCategory and lines together
 * with lineCategory. An offer without a known category gives undefined, which matches no `sid`.
 */
const goodsCategory = (offer: Offered) => categories[(offer as (typeof sold)[number]).category]?.id
const lineCategory = (offer: Offered) => lineCategories[(offer as (typeof lines)['cityBirds']).category]?.id

const lineCollects = (call: Call) => call.world.collects.of(signedIn(call), 'line')

export const shopGoodsRoutes: RouteTable = {
  'GET /tour/api/products/detail/:id': answer<typeof getProductDetail>(({ params, world }) =>
    productRecord(goodsOf(params.id), world.shop),
  ),
  'GET /tour/api/product/list': answer<typeof getProducts>(({ query }) =>
    found(Number(query.isIntegral) ? exchanged : sold, goodsCategory, query),
  ),
  'GET /tour/api/product/hot': answer<typeof getHostProducts>(({ query }) => found(bestsellers, goodsCategory, query)),
  'GET /tour/api/product/category': answer<typeof getNotLoginProductCategory>(() =>
    Object.values(categories).map(({ id, name, subject }) => ({
      id,
      cateName: name,
      pic: plate({ subject, seed: id }),
    })),
  ),
  'GET /tour/api/product/poster/:id': answer<typeof getProductPoster>((call) => {
    const item = goodsOf(call.params.id)
    // Goods for points have a detail page of their own, so the link depends on the kind.
    return posterOf(call, item, `/pages/user/goodExchange/${item.points ? 'integralGoodsDetail' : 'goodsDetail'}`)
  }),
  'GET /tour/api/products/goodsIntegralList': answer<typeof goodsIntegralList>((call) => {
    // The result is not used, since the list does not depend on the user.
    signedIn(call)
    return pageOf(exchanged, call.query).map(listedGoods)
  }),
  'GET /tour/api/products/goodsIntegralRandom': answer<typeof goodsIntegralRandom>(() => ({
    image: pictureOf(shuffled(exchanged)[0]!),
  })),
  'GET /weixin/article/details/:id': answer<typeof getArticleDetails>(({ params }) => byId(news, params.id) ?? null),

  'GET /tour/api/line/detail/:id': answer<typeof getLineDetail>(({ params, user, world }) => {
    // The user is passed on as it is, without signedIn. The line is looked up first, so an unknown
    // id is refused before the collects are read.
    const line = lineOf(params.id)
    return lineRecord(line, world.shop, world.collects.of(user, 'line').has(line.id))
  }),
  'GET /tour/api/line/poster/:id': answer<typeof getLinePoster>((call) =>
    posterOf(call, lineOf(call.params.id), '/pages/experience/lineDetail/lineDetail'),
  ),
  'GET /tour/api/line/list': answer<typeof getLines>(({ query }) => found(Object.values(lines), lineCategory, query)),
  'GET /tour/api/line/hot': answer<typeof getHostLines>(({ query }) => ({
    records: found(Object.values(lines), lineCategory, query),
  })),
  'GET /tour/api/line/category': answer<typeof getLineCategory>(() =>
    Object.values(lineCategories).map(({ id, name, view }) => ({
      id,
      cateName: name,
      pic: picture(view, id, 'square'),
    })),
  ),
  'POST /tour/api/line/collect/add': answer<typeof addLineCollect>((call) => {
    // Takes the id from the line that was found, not from the body, where it may be text. The
    // detail request asks for the same `line.id`, so both must have the same type.
    lineCollects(call).add(lineOf((call.body as { id: unknown }).id).id)
  }),
  'POST /tour/api/line/collect/del': answer<typeof delLineCollect>((call) => {
    lineCollects(call).delete(lineOf((call.body as { id: unknown }).id).id)
  }),
}

import type { Id } from './common'

/** Goods or a travel line, with the fields that lists show. */
export interface ListedGoods {
  id: Id
  image: string
  storeName: string
  /** One sentence about the goods. */
  storeInfo?: string
  price: number
  /** The price before it was reduced. */
  otPrice?: number
  /** The price in points. */
  integral?: number
  sales?: number
  browse?: number
}

interface Offer extends ListedGoods {
  sliderImageArr: string[]
  stock: number
  /** The unit in which `stock` and `sales` are counted. */
  unitName: string
  merId: Id
  /** The id for the cart when the goods have no choices. */
  uniqueId?: string
}

export interface GoodsInfo extends Offer {
  /** HTML. */
  description: string
  /** 1 for goods of the points mall. */
  isIntegral: number
  shopName: string
}

/** The texts from `background` to `matters` are HTML. */
export interface LineInfo extends Offer {
  keyword?: string
  userCollect?: boolean
  background?: string
  schedule?: string
  highlights?: string
  details?: string
  accommodation?: string
  traffic?: string
  feeInclude?: string
  matters?: string
}

/** A choice that the buyer makes, such as the colour. */
export interface GoodsAttribute {
  attrName: string
  attrValueArr: string[]
  attrValue: { attr: string }[]
  /** The index of the chosen value. The page sets it, not the backend. */
  index?: number
}

/** One value of each attribute, with the price of this combination. */
export interface GoodsCombination {
  image: string
  price: number
  integral: number
  stock: number
  /** The id for the cart. */
  uniqueId: string
}

export interface GoodsChoices {
  productAttr: GoodsAttribute[]
  /** The key holds the combination's values, sorted and joined with ",". */
  productValue: Record<string, GoodsCombination>
}

export interface Product extends GoodsChoices {
  storeInfo: GoodsInfo
}

export interface Line extends GoodsChoices {
  storeInfo: LineInfo
  storeShopInfo: { shopName: string }
}

export interface GoodsCategory {
  id: Id
  cateName: string
  pic: string
  /** The kinds of content that the category holds. */
  articleStatus?: boolean | number
  courseStatus?: boolean | number
  audioStatus?: boolean | number
}

/** An article of the shop's news. */
export interface NewsArticle {
  title: string
  addTime: string
  /** How often the article was read. */
  visit: number
  /** The text in HTML. */
  content: string
}

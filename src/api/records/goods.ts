import type { Id } from './common'

/** Goods or a travel line, as lists show it. */
export interface ListedGoods {
  id: Id
  image: string
  storeName: string
  /** One sentence about it. */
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
  /** What `stock` and `sales` are counted in. */
  unitName: string
  merId: Id
  /** What the cart takes when there is nothing to choose. */
  uniqueId?: string
}

export interface GoodsInfo extends Offer {
  /** HTML. */
  description: string
  /** 1 for goods of the points mall. */
  isIntegral: number
  shopName: string
}

/** The sections are HTML. */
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

/** Something to choose, such as a colour. */
export interface GoodsAttribute {
  attrName: string
  attrValueArr: string[]
  attrValue: { attr: string }[]
  /** Which value is chosen: the page's own. */
  index?: number
}

/** One value of each attribute, and what that costs. */
export interface GoodsCombination {
  image: string
  price: number
  integral: number
  stock: number
  /** What the cart takes. */
  uniqueId: string
}

export interface GoodsChoices {
  productAttr: GoodsAttribute[]
  /** By the values, sorted and joined with ",". */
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
  /** Which kinds of content it holds. */
  articleStatus?: boolean | number
  courseStatus?: boolean | number
  audioStatus?: boolean | number
}

/** What the shop has to tell. */
export interface NewsArticle {
  title: string
  addTime: string
  /** How often it was read. */
  visit: number
  /** HTML. */
  content: string
}

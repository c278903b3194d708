import { path } from '@/platform/address'
import { apiClient } from './apiClient'
import type { PointsRecord } from './records/account'
import type { ActivityWithGoods, ListedActivity } from './records/activities'
import type { Comment, CourseReply } from './records/comments'
import type { Id, NamedTag } from './records/common'
import type { Experience, ExperiencePage, Operator, WholeExperience } from './records/experience'
import type { GoodsCategory, Line, ListedGoods, Product } from './records/goods'
import type { OrderType } from './records/orders'

const open = { login: false }

interface CartAddition {
  type: OrderType
  productId: Id
  cartNum: number
  /** 1 when the goods are bought at once, without the cart. */
  new: number
  uniqueId: string
  merId: Id
  merName: string
}

// Goods and points goods
export const getHostProducts = (data: object) => apiClient.get<ListedGoods[]>('/tour/api/product/hot', data, open)
export const getLoginHostProducts = (data: object) => apiClient.get<ListedGoods[]>('/tour/api/product/hot', data)
export const getLoginProductCategory = () => apiClient.get<GoodsCategory[]>('/tour/api/product/category')
export const getNotLoginProductCategory = () => apiClient.get<GoodsCategory[]>('/tour/api/product/category', {}, open)
export const getProductCode = (goodsId: Id) => apiClient.get(path`/tour/product/code/${goodsId}`)
export const getProductDetail = (goodsId: Id, data: object) =>
  apiClient.get<Product>(path`/tour/api/products/detail/${goodsId}`, data, open)
export const getProductLoginDetail = (goodsId: Id, data: object) =>
  apiClient.get<Product>(path`/tour/api/products/detail/${goodsId}`, data)
export const getProductPoster = (goodsId: Id, data: object) =>
  apiClient.get<string>(path`/tour/api/product/poster/${goodsId}`, data)
export const getProducts = (data: object) => apiClient.get<ListedGoods[]>('/tour/api/product/list', data, open)
export const getProductsIntegral = (data: object) => apiClient.get('/tour/products/integral', data, open)
export const getSearchKeyword = (data: object) => apiClient.get<string[]>('/tour/shopindex/search/keyword', data, open)
export const goodsIntegralList = (data: object) =>
  apiClient.get<ListedGoods[]>('/tour/api/products/goodsIntegralList', data)
export const goodsUnionList = (data: object) => apiClient.get('/tour/api/products/goodsUnionList', data)
export const storeListApi = (data: object) => apiClient.get('/tour/shopindex/store_list', data, open)
export const toCollect = (data: object) => apiClient.post('/tour/api/product/collect/add', data, open)

// Travel lines
export const getHostLines = (data: object) =>
  apiClient.get<{ records: ListedGoods[] }>('/tour/api/line/hot', data, open)
export const getLineCategory = () => apiClient.get<GoodsCategory[]>('/tour/api/line/category', {}, open)
export const getLineCode = (lineId: Id) => apiClient.get(path`/tour/line/code/${lineId}`)
export const getLineDetail = (lineId: Id, data: object) =>
  apiClient.get<Line>(path`/tour/api/line/detail/${lineId}`, data, open)
export const getLineLoginDetail = (lineId: Id, data: object) =>
  apiClient.get<Line>(path`/tour/api/line/detail/${lineId}`, data)
export const getLines = (data: object) => apiClient.get<ListedGoods[]>('/tour/api/line/list', data, open)
export const getLinester = (lineId: Id, data: object) =>
  apiClient.get<string>(path`/tour/api/line/poster/${lineId}`, data)
export const getLoginHostLines = (data: object) => apiClient.get<{ records: ListedGoods[] }>('/tour/api/line/hot', data)

// Storefront specials
export const getactivityProducts = (specialId: Id) =>
  apiClient.get<ActivityWithGoods>(path`/tour/api/activitys/getactivityProducts?activityId=${specialId}`, {}, open)
export const getLoginActivitys = (data: object) => apiClient.get<ListedActivity[]>('/tour/api/activitys', data)
export const getNotLoginActivitys = (data: object) => apiClient.get<ListedActivity[]>('/tour/api/activitys', data, open)

// Cart and order reviews
export const changeCartNum = (id: Id, number: number) => apiClient.post('/tour/cart/num', { id, number })
export const getCartCount = (data: object) => apiClient.get<{ count: number }>('/tour/api/cart/count', data)
export const getCartList = () => apiClient.get('/tour/api/cart/list')
export const getCartNum = () => apiClient.get('/tour/api/cart/count')
export const postCartAdd = (data: CartAddition) => apiClient.post<{ cartId: Id } | null>('/tour/api/cart/add', data)
export const postCartDel = (ids: Id[]) => apiClient.post('/tour/cart/del', { ids })
export const postOrderComment = (data: object) => apiClient.post('/tour/api/order/comment', data)
export const postOrderProduct = (unique: string) => apiClient.post('/tour/order/product', { unique })

// Travel experiences and operators
export const getExperienceByContentId = (data: object) =>
  apiClient.get<Experience[]>('/experience/app/experience/getExperienceByContentId', data, open)
export const getExperienceByLandmarkId = (data: object) =>
  apiClient.get<Experience | Experience[] | null>('/experience/app/experience/getExperienceByLandmarkId', data, open)
export const getExperienceInfo = (data: object) =>
  apiClient.get<WholeExperience | null>('/experience/app/experience/getInfo', data, open)
export const getExperienceListByContentId = (data: object) =>
  apiClient.get<ExperiencePage>('/experience/app/experience/getExperienceListByContentId', data, open)
export const getExperienceListByLandmarkId = (data: object) =>
  apiClient.get<ExperiencePage>('/experience/app/experience/getExperienceListByLandmarkId', data, open)
export const getExperienceListByOperatorId = (data: object) =>
  apiClient.get<ExperiencePage>('/experience/app/experience/getExperienceListByOperatorId', data, open)
export const getOperatorInfo = (data: object) =>
  apiClient.get<Operator | null>('/experience/operator/getInfo', data, open)

// Comments on courses, course lists and posters
export const addArTicleComment = (data: object) => apiClient.post('/tour/api/course/comment', data)
export const delCourseComment = (commentId: Id) => apiClient.get(path`/tour/api/course/delComment?id=${commentId}`)
export const getCourseCommentList = (courseId: Id, data: object) =>
  apiClient.get(path`/tour/api/course/comment/list/${courseId}`, data, open)
export const getCoursester = (courseId: Id, data: object) =>
  apiClient.get(path`/tour/api/course/course/poster/${courseId}`, data)
export const getGroomList = (id: Id) => apiClient.get(path`/tour/groom/list/${id}`)
export const getHostCourses = (data: object) => apiClient.get('/tour/api/course/course/hot/v2', data, open)
export const getLoginHostCourses = (data: object) => apiClient.get('/tour/api/course/course/hot/v2', data)
export const getReplyConfig = (id: Id) => apiClient.get(path`/tour/reply/config/${id}`)
export const getReplyList = (courseId: Id, data: object) =>
  apiClient.get<CourseReply[]>(path`/tour/api/course/comment/replyList/${courseId}`, data)
export const postCourseComment = (data: object) => apiClient.post<Comment>('/tour/api/course/comment', data)

// Points and interests
export const getFansUsers = () => apiClient.get('/tour/fans/users')
export const getIntegralList = (data: object) => apiClient.get<PointsRecord[]>('/tour/integral/list', data)
export const getIntegralNow = () => apiClient.get<number>('/tour/integral/getNow')
export const getInterest = () =>
  apiClient.get<{ id: Id; name: string; pic: string }[]>('/tour/shop/storeInterest/all', {}, open)
export const getMomentStoreInterest = () => apiClient.get<NamedTag[]>('/tour/shop/storeInterest/moment', {}, open)
export const getTodayIntegral = () => apiClient.get<number>('/tour/integral/getToday')
export const incomeIntegral = (data: object) =>
  apiClient.post<{ viewFlag?: boolean } | null>('/tour/user/incomeIntegral', data)
export const updateById = (data: object) => apiClient.post('/tour/user/updateById', data)
export const updateInterest = (data: object) => apiClient.get('/tour/user/updateInterest', data)

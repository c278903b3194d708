/*
 * Gathers the requests about a user: collects and likes, history, messages, settings, sign-in,
 * phone number, addresses, points and wallet. Each function makes a single call to `apiClient` and
 * returns its result as it is, so sequences such as the phone number's steps are the caller's to
 * run in order. The module keeps no state but the shared `open` options. Function names don't
 * reveal the HTTP method: some that begin with `get` post and change data, and some that begin
 * with `update` or `set` use GET. Type arguments are erased at runtime, so a wrong shape shows up
 * only where a caller reads it.
 */
import { path } from '@/platform/address'
import { apiClient, type Paged } from './apiClient'
import type {
  ListVisibility,
  LoginRecord,
  PartnerSignIn,
  PhoneOwner,
  PointsRecord,
  PushSwitches,
  RegionItem,
  ShippingAddress,
  SignDay,
  SignRecord,
  UserInfo,
} from './records/account'
import type { CourseRelationItem } from './records/collected'
import type { Id } from './records/common'
import type { MomentWaterfallItem } from './records/feeds'
import type { MessageCategory, PendingMessage, SystemNotice } from './records/messages'
import type { BlockedAuthor, ListedUser } from './records/people'

/**
 * Options for calls that a logged-out user can make too. The client takes them as its third
 * argument, so a call without data passes `{}` before them, as `getActivityStatus` does. All open
 * calls here share this object, so it must not be changed at runtime.
 */
const open = { login: false }

// Collections and likes
export const addCourseCollect = (data: object) => apiClient.post('/tour/api/course/collect/add', data)
/**
 * Same endpoint as `addCourseCollect`, which sends the caller's object untouched. This one builds
 * the body from a bare id: 7 becomes `{ courseId: 7 }`.
 */
export const addCourseCollectAdd = (id: Id) => apiClient.post('/tour/api/course/collect/add', { courseId: id })
export const addCourseLike = (data: object) => apiClient.post('/tour/api/course/like/add', data)
/**
 * Travel lines send their id under the key `id`, not `courseId` as courses do, so the two bodies
 * can't be swapped.
 */
export const addLineCollect = (id: Id) => apiClient.post('/tour/api/line/collect/add', { id })
export const delCourseCollect = (data: object) => apiClient.post('/tour/api/course/collect/del', data)
/**
 * The counterpart of `addCourseCollectAdd`, with the same body. `delCourseCollect` reaches the
 * same endpoint with an object that the caller builds.
 */
export const delCourseCollectAdd = (id: Id) => apiClient.post('/tour/api/course/collect/del', { courseId: id })
export const delCourseLike = (data: object) => apiClient.post('/tour/api/course/like/del', data)
export const deletesCollect = (data: object) => apiClient.post('/tour/api/course/collect/deletes', data)
export const deletesLike = (data: object) => apiClient.post('/tour/api/course/like/deletes', data)
export const delLineCollect = (id: Id) => apiClient.post('/tour/api/line/collect/del', { id })
/**
 * The category travels beside the id in the body: an id of 7 with the category "product" gives `{
 * id: 7, category: 'product' }`.
 */
export const getCollectAdd = (id: Id, category: string) =>
  apiClient.post('/tour/api/product/collect/add', { id, category })
export const getCollectDel = (id: Id, category: string) =>
  apiClient.post('/tour/api/course/collect/deletes', { id, category })
export const getlikeAdd = (id: Id, category: string) => apiClient.post('/tour/api/product/like/add', { id, category })
export const getlikeDel = (id: Id, category: string) => apiClient.post('/tour/api/product/like/del', { id, category })

// Browsing history and the user's lists
export const addFoot = (data: object) => apiClient.get('/tour/api/course/collect/foot/add', data)
export const getCollectAddLikeUserId = (data: object) =>
  apiClient.get<MomentWaterfallItem[]>('/tour/getCollect/userId', data)
/**
 * Page and limit are both numbers, and type and category both strings, so the compiler doesn't
 * notice swapped arguments. The arguments 2 and 20 ask for page 2 with a limit of 20.
 */
export const getCollectUser = (page: number, limit: number, type: string, category: string) =>
  apiClient.get<MomentWaterfallItem[]>('/tour/collect/user', { page, limit, type, category })
export const getCourseRelation = (data: object) => apiClient.get<CourseRelationItem[]>('/tour/course/relation', data)
export const getFootUser = (page: number, limit: number) => apiClient.get('/tour/foot/user', { page, limit })
export const getHistoryByUserId = (data: object) => apiClient.post('/tour/api/community/getHistoryByUserId', data)
export const getLikeByUserId = (data: object) => apiClient.get('/tour/api/community/getLikeByUserId', data)
export const postCollectAll = (data: object) => apiClient.post('/tour/collect/all', data)
export const removesFoot = (data: object) => apiClient.post('/tour/removesFoot', data)

// The user's works and their visibility
export const getCenterPage = (data: object) => apiClient.post('/tour/api/user/center/getCenterPage', data)
/**
 * Answers with the same item type as `getSelfPage`, so one list can show both, though this one
 * uses GET and that one POST.
 */
export const getSelfCourse = (data: object) => apiClient.get<MomentWaterfallItem[]>('/tour/api/course/myCourse', data)
/**
 * Same request as `getCenterPage`; only the type of the answer is added. A change of path must be
 * made in both.
 */
export const getSelfPage = (data: object) =>
  apiClient.post<MomentWaterfallItem[]>('/tour/api/user/center/getCenterPage', data)
/**
 * Sends a request and is no local test, so its return value must not be used directly as a
 * condition.
 */
export const isPublic = (data: object) => apiClient.get('/tour/api/community/isPublic', data)

// Dislikes and reports
export const addDislike = (data: object) => apiClient.post('/tour/api/dislike/add', data)
export const addReports = (data: object) => apiClient.post('/tour/api/community/addReports', data)
/**
 * The page length is called `size` here, not `limit` as in `getCollectUser`. The parameter's type
 * makes the compiler reject an object that lacks it.
 */
export const getDislikeBlack = (data: { page: number; size: number }) =>
  apiClient.get<BlockedAuthor[]>('/tour/api/dislike/black', data)
/**
 * The id is part of the path. The tag `path` receives it apart from the fixed text, unlike in a
 * plain template string.
 */
export const removeDisLike = (id: Id) => apiClient.get(path`/tour/api/dislike/remove/${id}`)

// Follow and fan lists
export const getFansUsersById = (data: object) => apiClient.get<ListedUser[]>('/tour/fans/usersById', data)
/**
 * The follow and fan lists share `ListedUser`, but its relation fields depend on the list:
 * `hasFollow` belongs to the user's own lists and `followState` to those of another user. Both are
 * optional, so check which one the chosen endpoint fills.
 */
export const getfansUsersByIdV2 = (data: object) => apiClient.get<ListedUser[]>('/tour/fans/usersById/V2', data)
export const getfollowOneselfById = (data: object) => apiClient.get<ListedUser[]>('/tour/follow/oneself', data)
export const getfollowUsersById = (data: object) => apiClient.get<ListedUser[]>('/tour/follow/usersById/v2', data)

// Messages
export const delMsgNotifications = (data: object) => apiClient.get('/tour/api/msgNotifications/del', data)
/**
 * Delivers the unread and the total count in one answer, so a caller that needs both can do with
 * one request.
 */
export const getAdminAllMsgCount = () =>
  apiClient.get<{ unreadMsgCount: number; allCount: number }>('/tour/api/msgNotifications/getAdminAllMsgCount')
export const getAdminUnReadMsgCount = () => apiClient.get('/tour/api/msgNotifications/getAdminUnReadMsgCount')
export const getMsgCategory = () => apiClient.get<MessageCategory[]>('/tour/api/msgNotifications/category')
export const getMsgCount = () => apiClient.get('/tour/api/msgNotifications/count')
/**
 * A pending message names its replacement date `effctveDate`, while the notices of
 * `getMsgNotificationsAdminMsg` name it `effectiveDate`. Code that handles both lists must read
 * the right key for each.
 */
export const getMsgNotifications = (data: object) =>
  apiClient.get<Paged<PendingMessage>>('/tour/api/msgNotifications', data)
export const getMsgNotificationsAdminMsg = (data: object) =>
  apiClient.get<Paged<SystemNotice>>('/tour/api/msgNotifications/adminMsg', data)
export const readAdminMsg = (data: object) => apiClient.get('/tour/api/msgNotifications/readAdminMsg', data)
export const readMsg = (data: object) => apiClient.get('/tour/api/msgNotifications/readMsg', data)

// The user record and settings
export const getActivityStatus = () => apiClient.get('/tour/user/activity', {}, open)
export const getChatRecord = (id: Id, data: object) => apiClient.get(path`/tour/user/service/record/${id}`, data)
export const getLikeCollect = () => apiClient.get<{ like: number; collect: number }>('/tour/user/like/collect')
export const getMenuUser = () => apiClient.get('/tour/menu/user')
/**
 * Posts without a body although it only reads. The answer can be null, so callers need switch
 * positions to fall back on.
 */
export const getPushInfo = () => apiClient.post<PushSwitches | null>('/tour/api/user/push/getInfo')
export const getUser = () => apiClient.get('/tour/user')
export const getUserInfo = () => apiClient.get<UserInfo>('/tour/userinfo')
export const getUserInterest = () => apiClient.get<{ interestId: Id }[]>('/tour/user/getInterest')
/**
 * Null is a possible answer, so a caller must decide what it shows before any visibility is known.
 */
export const getUserPrivacy = (data: object) => apiClient.get<ListVisibility | null>('/tour/get/user/privacy', data)
/**
 * The answer can be null as well. Testing only for a falsy flag would treat that case like a
 * recommendation that is switched off.
 */
export const getUserRecommend = () =>
  apiClient.get<{ isRecommendMoment: boolean; isRecommendCourse: boolean } | null>('/tour/get/user/recommend')
export const postUserEdit = (data: object) => apiClient.post('/tour/user/edit', data)
export const serviceList = () => apiClient.get('/tour/user/service/list')
/**
 * Saved with GET, like `setUserRecommend`, whereas `setUserPush` posts.
 */
export const setUserPrivacy = (data: object) => apiClient.get('/tour/set/user/privacy', data)
export const setUserPush = (data: object) => apiClient.post('/tour/api/user/push/set', data)
export const setUserRecommend = (data: object) => apiClient.get('/tour/set/user/recommend', data)
export const updateAvatar = (data: object) => apiClient.get('/tour/user/updateAvatar', data)
export const updateCid = (data: object) => apiClient.get('/tour/user/updateCid', data)
export const updateDesc = (data: object) => apiClient.get('/tour/user/updateDesc', data)
export const userIncomeIntegral = (data: object) => apiClient.post('/tour/user/incomeIntegral', data)

// Sign-in, registration and log-out
export const getLogout = () => apiClient.post('/auth/token/appLogout')
export const login = (data: object) => apiClient.post<LoginRecord>('/auth/api/oauth/login', data, open)
/**
 * Answers with the same `LoginRecord` as `login`, so what follows a sign-in can be shared by both
 * ways.
 */
export const loginMobile = (data: object) => apiClient.post<LoginRecord>('/auth/api/oauth/login/mobile', data, open)
export const oauthCheck = (data: object) => apiClient.get('/auth/api/oauth/check', data, open)
export const register = (data: object) => apiClient.post('/auth/api/oauth/register', data, open)
export const registerReset = (data: object) => apiClient.post('/auth/api/oauth/forget', data, open)
export const registerVerify = (data: object) => apiClient.post('/auth/api/oauth/register/verify', data, open)
/**
 * Also yields a `LoginRecord`, but without `open` and with a fixed body, so callers have nothing
 * to pass.
 */
export const switchH5Login = () => apiClient.post<LoginRecord>('/tour/switch_h5', { from: 'wechat' })
export const wxappAuth = (data: object) => apiClient.post('/auth/oauth/wxappLogin', data, open)

// Passwords and the phone number
export const bindingPhone = (data: object) => apiClient.post('/weixin/wxapp/binding', data)
export const checkPhoneAndPassword = (data: object) => apiClient.get<boolean>('/tour/user/checkPhoneAndPassword', data)
export const resetPwd = (data: object) => apiClient.post('/auth/api/oauth/resetPwd', data)
export const setPwd = (data: object) => apiClient.post('/auth/api/oauth/setPwd', data)
export const updateApplePhone = (data: object) => apiClient.post('/tour/user/updateApplePhone/step3', data, open)
/**
 * Shares the answer type `PartnerSignIn` with `updateVxPhoneStep3`, so the Apple and the WeChat
 * way can be handled alike afterwards.
 */
export const updateIosPhoneStep3 = (data: object) =>
  apiClient.post<PartnerSignIn>('/auth/api/oauth/appleLogin/v2', data, open)
/**
 * Step 2 of the `ios` path; its step 1 is `verifyPhone`. Both carry `open`, unlike
 * `updatePhoneStep1` and `updatePhoneStep2`.
 */
export const updateNewPhoneStep2 = (data: object) => apiClient.get('/tour/user/ios/updatePhone/step2', data, open)
/**
 * Same endpoint as `updatePhoneStep2`, with `open` added for users who are not logged in. Null is
 * a possible answer in both.
 */
export const updateNoLoginPhoneStep2 = (data: object) =>
  apiClient.get<PhoneOwner | null>('/tour/user/updatePhone/step2', data, open)
/**
 * First of four numbered requests. Nothing here links them, so the caller must keep the order and
 * carry values from one step to the next.
 */
export const updatePhoneStep1 = (data: object) => apiClient.post('/tour/user/updatePhone/step1', data)
export const updatePhoneStep2 = (data: object) => apiClient.get<PhoneOwner | null>('/tour/user/updatePhone/step2', data)
/**
 * Answers with a bare number, not with a record as step 2 does, so there are no fields to read
 * from it.
 */
export const updatePhoneStep3 = (data: object) => apiClient.post<number>('/tour/user/updatePhone/step3', data)
export const updatePhoneStep4 = (data: object) => apiClient.post('/tour/user/updatePhone/step4', data)
export const updateVxPhoneStep3 = (data: object) =>
  apiClient.post<PartnerSignIn>('/auth/api/oauth/wxLogin/v2', data, open)
export const verifyPhone = (data: object) => apiClient.post('/tour/user/ios/updatePhone/step1', data, open)
export const wxappBindingPhone = (data: object) => apiClient.post('/weixin/binding', data)

// Addresses and regions
export const district = (data: object) => apiClient.get('/tour/shopindex/citys', data, open)
export const getAddress = (id: Id) => apiClient.get<ShippingAddress>(path`/tour/address/detail/${id}`)
export const getAddressDefault = () => apiClient.get('/tour/address/default')
/**
 * Posts and changes the default address, despite its name; `getAddressDefault` is the one that
 * reads it.
 */
export const getAddressDefaultSet = (id: Id) => apiClient.post('/tour/address/default/set', { id })
/**
 * The filter may be left out; the client then gets `undefined` as its data, not an empty object.
 */
export const getAddressList = (data?: object) => apiClient.get<ShippingAddress[]>('/tour/address/list', data)
/**
 * Deletes the address, so it must not be called as if it were a read.
 */
export const getAddressRemove = (id: Id) => apiClient.post('/tour/address/delete', { id })
export const getCity = (data?: object) => apiClient.get<RegionItem[]>('/tour/city_list', data, open)
export const postAddress = (data: object) => apiClient.post('/tour/address/edit', data)

// Visitors
export const addTour = (data: object) => apiClient.post('/tour/visitor/add', data)
/**
 * The id goes into the body here, while `getTourDetail` puts it into the path.
 */
export const delTour = (id: Id) => apiClient.post('/tour/visitor/del', { id })
export const editTour = (data: object) => apiClient.post('/tour/visitor/edit', data)
export const getTourDetail = (id: Id) => apiClient.get(path`/tour/visitor/detail/${id}`)
export const getTourList = () => apiClient.get('/tour/visitor/list')

// Daily sign-in and points
export const getIntegralList = (data: object) => apiClient.get<PointsRecord[]>('/tour/integral/list', data)
/**
 * Page comes before limit, as in `getSignList` and `getSignMonth`. Both are plain numbers, so a
 * swap compiles.
 */
export const getIntegralMonth = (page: number, limit: number) => apiClient.get('/tour/integral/month', { page, limit })
export const getSignConfig = () => apiClient.get<SignDay[]>('/tour/sign/config')
export const getSignList = (page: number, limit: number) => apiClient.get('/tour/sign/list', { page, limit })
export const getSignMonth = (page: number, limit: number) => apiClient.get('/tour/sign/month', { page, limit })
/**
 * Carries `open`, unlike the other calls about points and sign-in days, so it can also serve a
 * logged-out user.
 */
export const goodsIntegralRandom = () =>
  apiClient.get<{ image: string }>('/tour/api/products/goodsIntegralRandom', {}, open)
export const postSignIntegral = (data?: object) => apiClient.post<{ integral: number }>('/tour/sign/integral', data)
export const postSignUser = (data: object) => apiClient.post<SignRecord>('/tour/sign/user', data)

// Wallet, coupons and distribution
export const couponReceiveBatch = (couponId: Id) => apiClient.post('/tour/coupon/receive/batch', { couponId })
export const getBalance = () => apiClient.get('/tour/user/balance')
export const getBank = () => apiClient.get('/tour/extract/bank')
export const getBrokerageRank = (data: object) => apiClient.get('/tour/brokerage_rank', data)
/**
 * The data comes first and the type second, though the type ends up in the path: `{ page: 1 }`
 * with type 3 asks `/tour/spread/commission/3` for page 1. The entries have the same type as those
 * of `getIntegralList`.
 */
export const getCommissionInfo = (data: object, type: Id) =>
  apiClient.get<PointsRecord[]>(path`/tour/spread/commission/${type}`, data)
export const getCoupon = (data: object) => apiClient.get('/mall/coupons', data)
/**
 * Claims a coupon by POST and renames the argument: the id 5 becomes `{ couponId: 5 }`. To read
 * coupons, use `getCoupon` or `getCouponsUser`.
 */
export const getCouponReceive = (id: Id) => apiClient.post('/tour/coupon/receive', { couponId: id })
export const getCouponsUser = (value: Id) => apiClient.get(path`/tour/coupons/user/${value}`)
export const getRankList = (data: object) => apiClient.get('/tour/rank', data)
export const getRechargeApi = () => apiClient.get('/tour/recharge/index')
export const getSpreadImg = (data: object) => apiClient.get('/tour/spread/banner', data)
export const getSpreadInfo = () => apiClient.get('/tour/commission')
export const getSpreadOrder = (data: object) => apiClient.post('/tour/spread/order', data)
/**
 * Lies under `/mall`, like `getCoupon`, while its neighbours lie under `/tour`, so a change of one
 * prefix doesn't cover the whole group.
 */
export const getSpreadUser = (data: object) => apiClient.post('/mall/spread/people', data)
export const postCashInfo = (data: object) => apiClient.post('/tour/extract/cash', data)
export const rechargeWechat = (data: object) => apiClient.post('/tour/recharge/wechat', data)

import { path } from '@/platform/address'
import { apiClient } from './apiClient'
import type { LoginRecord } from './records/account'
import type { ActivityWithGoods, ListedActivity } from './records/activities'
import type { CalendarArticle, CalendarDay } from './records/calendar'
import type { Comment, CommentPage } from './records/comments'
import type { Id } from './records/common'
import type { RegisteredDevice } from './records/device'
import type { FilmMoment, HotCourseItem, LandmarkLoop, Moment, MomentWaterfallItem, TopicItem } from './records/feeds'
import type { HomeData, HomeGroup, HomeGroupEntry, HomePopup, SeasonalPick, ThemeLabel } from './records/home'
import type { Landmark } from './records/landmark'
import type { AuthorHeader } from './records/people'
import type { JoinableActivity, RemoteTag, Topic } from './records/posting'
import type { SearchResultSection } from './records/search'

const open = { login: false }
const forAnybody = { login: 'ifAny' } as const

// Home feed and discovery
export const getBestMatchingHomeGroup = (data: object) =>
  apiClient.get<HomeGroup | null>('/tour/api/getBestMatchingHomeGroup', data, open)
export const getBySeasonLandmark = (data: object) =>
  apiClient.get<Landmark[]>('/tour/remote/landmark/getRandomSeasonHotForHome', data, open)
export const getBySeasonRandom = (data: object) =>
  apiClient.get<SeasonalPick[]>('/tour/remote/landmark/getRandomSeasonHotForHome', data, open)
export const getExpandHomeGroup = (data: object) =>
  apiClient.get<HomeGroup | null>('/tour/api/getExpandHomeGroup', data, open)
export const getHomeGroupByTagId = (data: object) => apiClient.get('/tour/api/getHomeGroupByTagId', data, open)
export const getHomeGroupTag = (data: object) =>
  apiClient.post<{ list: ThemeLabel[] }>('/tour/api/homeGroupTag/random', data, open)
export const getHomePopup = () => apiClient.get<HomePopup[]>('/tour/api/homePopup', {}, open)
export const getIndexEvents = (data: object) => apiClient.get('/tour/api/indexEvents/v5', data, open)
export const getIndexFind = (data: object) => apiClient.get<HomeData>('/tour/api/indexFind/v5', data, open)
export const getIndexFindIntraCity = (data: object) => apiClient.get('/tour/api/indexFind/intraCity', data, open)
export const getIndexFindMoment = (data: object) => apiClient.get('/tour/api/indexFind/moment', data, open)
export const getIndexFindMomentLoginV2 = (data: object) =>
  apiClient.get<MomentWaterfallItem[]>('/tour/api/indexFind/momentV2', data)
export const getIndexFindMomentTab = (data: object) =>
  apiClient.get<MomentWaterfallItem[]>('/tour/api/indexFind/momentTab', data, open)
export const getIndexFindMomentV2 = (data: object) =>
  apiClient.get<MomentWaterfallItem[]>('/tour/api/indexFind/momentV2', data, open)
export const getIndexFindNonCity = (data: object) => apiClient.get('/tour/api/indexFind/nonCity', data, open)
export const getIndexFindProduct = (data: object) => apiClient.get('/tour/api/indexFind/product', data, open)
export const getIndexFindV2 = getIndexFind
export const getIndexLoginFindMoment = (data: object) => apiClient.get('/tour/api/indexFind/moment', data)
export const getIndexLoginFindMomentTab = (data: object) =>
  apiClient.get<MomentWaterfallItem[]>('/tour/api/indexFind/momentTab', data)
export const getIndexLoginFindMomentV2 = (data: object) => apiClient.get('/tour/api/indexFind/momentV2', data)
export const getLoginBySeasonLandmark = (data: object) =>
  apiClient.get<Landmark[]>('/tour/remote/landmark/getRandomSeasonHotForHome', data)
export const getLoginIndexEvents = (data: object) => apiClient.get<HomeGroupEntry[]>('/tour/api/indexEvents/v5', data)
export const getPageModules = () => apiClient.get('/tour/api/pageModules/getJsonPageModules', {}, open)
export const getPastHomeGroup = (data: object) =>
  apiClient.get<HomeGroup[]>('/tour/api/getPastHomeGroupRandom', data, open)
export const getPreviewEventsInfo = (data: object) =>
  apiClient.get<HomeGroupEntry[]>('/tour/previewEventsInfo', data, open)
export const getRandomHomeGroupByTagId = (data: object) =>
  apiClient.get<HomeGroup | null>('/tour/api/getRandomHomeGroupByTagId', data, open)
export const getRecBlogger = (data: object) => apiClient.get('/tour/api/recBlogger', data)
export const getTitle = (data: object) =>
  apiClient.get<string | Record<string, string>>('/tour/api/getTitle', data, open)
export const getTodayCalendar = () => apiClient.get<CalendarArticle>('/tour/api/getTodayCalendar', {}, open)

// Specials of the topics tab, hot courses and interest weights
export const getActivityList = (data: object) => apiClient.get('/tour/shop/activity/list', data, open)
export const getActivityNewList = (data: object) =>
  apiClient.get<ListedActivity[]>('/tour/shop/activity/newList', data, open)
export const getCourseHotV3 = (data: object) =>
  apiClient.post<HotCourseItem[]>('/tour/api/course/course/hot/v3', data, open)
export const getCourseHotV4 = (data: object) =>
  apiClient.post<HotCourseItem[]>('/tour/api/course/course/hot/v4', data, open)
export const getHotCourseV3 = (data: object) => apiClient.get('/tour/api/course/course/hot/v3', data, open)
export const getInterestCategoryIdS = (data: object) =>
  apiClient.get<string>('/tour/api/course/getInterestCategoryIdS', data, open)
export const instantlySyncWeight = (data: object) => apiClient.get('/tour/api/course/instantlySyncWeight', data, open)
export const setInterestWeight = (data: object) => apiClient.get('/tour/init/setInterestWeight', data, open)

// Search
export const addSearchRelation = (data: object) => apiClient.get('/tour/api/searchRelation/add', data, open)
export const addSearchRelationLogin = (data: object) => apiClient.get('/tour/api/searchRelation/add', data)
export const getHomeSearch = (data: object) => apiClient.get('/tour/api/index/search/v3', data, open)
export const getIntelligentSearch = (data: object) => apiClient.get('/tour/api/intelligentSearch/unifiedV2', data, open)
export const getLoginHomeSearch = (data: object) => apiClient.get('/tour/api/index/search/v3', data)
export const getSearchV3 = (data: object) =>
  apiClient.get<SearchResultSection[]>('/tour/api/search/unified/v3', data, open)
export const getStoreKeyword = () => apiClient.get('/tour/shop/storeKeyword')
export const getTextCensor = (data: object) => apiClient.get<{ result: string }>('/sys/tencent/textCensor', data, open)

// Natural calendar and blessing phrases
export const addArticleCollect = (data: object) => apiClient.post('/tour/api/article/collect/add', data)
export const addArticleLike = (data: object) => apiClient.post('/tour/api/article/like/add', data)
export const delArticleCollect = (data: object) => apiClient.post('/tour/api/article/collect/del', data)
export const delArticleLike = (data: object) => apiClient.post('/tour/api/article/like/del', data)
export const getArticleInfo = (data: object) => apiClient.get('/tour/api/article/info', data, open)
export const getCalendarList = (data: object) => apiClient.get<CalendarDay[]>('/tour/api/article/calendar', data, open)
export const getCategory = () => apiClient.get<{ id: Id; category: string }[]>('/tour/api/phrase/getCategory', {}, open)
export const getCategoryList = (data: object) => apiClient.get('/tour/api/article/getEveryList', data, open)
export const getLoginCalendarList = (data: object) => apiClient.get<CalendarDay[]>('/tour/api/article/calendar', data)
export const getPhrase = () => apiClient.get('/tour/api/phrase', {}, open)
export const getPhraseCategory = (data: object) =>
  apiClient.get<{ id: Id; message: string }[]>('/tour/api/phrase/getPhraseCategory', data, open)

// Devices, activity and login checks
export const addActivityDevice = (data: object) => apiClient.post('/tour/remote/activity/device/add', data, open)
export const addIosAdsAttribution = (data: object) =>
  apiClient.post('/tour/remote/attribution/addIosAdsAttribution', data, open)
export const addUniDevice = (data: object) => apiClient.post('/tour/api/uniDevice', data, open)
export const getActivityCount = (data: object) =>
  apiClient.get<number>('/tour/remote/activity/device/getActivityCount', data, open)
export const getDevice = (data: object) => apiClient.get('/tour/admin/device', data)
export const getUniDevice = (data: object) => apiClient.get('/tour/api/uniDevice/getById', data, open)
export const getUniDeviceNew = (data: object) =>
  apiClient.get<RegisteredDevice | null>('/tour/remote/device/getById', data, open)
export const newVerifyToken = () => apiClient.get<string>('/auth/api/oauth/validateToken', {}, open)
export const silentLogin = (data: object) => apiClient.get<LoginRecord>('/auth/api/oauth/silentLogin', data, open)
export const uniDeviceNew = (data: object) =>
  apiClient.post<RegisteredDevice>('/tour/remote/device/addOrUpdate', data, open)
export const verifyToken = (data: object) => apiClient.get<boolean>('/auth/api/oauth/check', data, open)

// Picture information and uploads
export const getImageInfo = (data: object) =>
  apiClient.get<{ width: number; height: number }>('/sys/tencentContent/getImageInfo', data, open)
export const imgNoLoginUpload = (data: object) => apiClient.post('/sys/upload/upload', data, open)
export const imgUpload = (data: object) => apiClient.post('/sys/upload/upload', data)

// Moments
export const addCommunityDetail = (data: object) =>
  apiClient.post('/community/remote/momentRelation/add/foots', data, open)
export const addCommunityImage = (data: object) => apiClient.post('/tour/api/community/image', data)
export const addCommunityVideo = (data: object) => apiClient.post('/tour/api/community/video', data)
export const addLoginCommunityDetail = (data: object) =>
  apiClient.post('/community/remote/momentRelation/add/foots', data)
export const delCommunity = (data: object) => apiClient.post('/tour/api/community/remove', data)
export const getCommunityDetail = (momentId: Id) =>
  apiClient.get<{ storeInfo: Moment }>(path`/tour/api/community/detail?id=${momentId}`, {}, open)
export const getLoginCommunityDetail = (momentId: Id) =>
  apiClient.get<{ storeInfo: Moment }>(path`/tour/api/community/detail?id=${momentId}`)
export const getMomentByUserId = (data: object) =>
  apiClient.get<MomentWaterfallItem[]>('/tour/api/community/getMomentByUserId', data)
export const getRemoteTag = (data: object) => apiClient.post<RemoteTag[]>('/community/remote/tag', data, open)
export const getSelfMoment = (data: object) => apiClient.get('/tour/api/community/getSelfMoment', data)
export const getTagMoment = (data: object) =>
  apiClient.post<MomentWaterfallItem[]>('/community/remote/moment/getTagMoment', data, forAnybody)
export const getUsersMoment = (data: object) => apiClient.get('/tour/follow/usersMoment', data)
export const getUsersMomentv2 = (data: object) => apiClient.get('/tour/follow/usersMomentv2', data)
export const removeAllMoment = ({ type }: { type: string }) => apiClient.get(path`/tour/removeAllFoot?type=${type}`)
export const removeMoment = ({ id }: { id: Id }) => apiClient.post(path`/tour/api/community/remove?id=${id}`)

// Short-video feed
export const getBrushLandmarkUgc = (data: object) =>
  apiClient.post('/community/remote/moment/brush/landmarkUgc', data, open)
export const getBrushTopicUgc = (data: object) =>
  apiClient.post<FilmMoment[]>('/community/remote/moment/brush/topicUgc', data, forAnybody)
export const getLoginBrushLandmarkUgc = (data: object) =>
  apiClient.post('/community/remote/moment/brush/landmarkUgc', data)
export const getLoginMoreMoment = (data: object) =>
  apiClient.post<FilmMoment[]>('/tour/api/community/getBrushMoment/V2', data)
export const getMoreMoment = (data: object) =>
  apiClient.post<FilmMoment[]>('/tour/api/community/getBrushMoment/V2', data, open)
export const getMoreMomentLive = (data: object) =>
  apiClient.post<FilmMoment[]>('/community/remote/moment/brush/live', data, forAnybody)
export const landmarkUgcBrushMoment = (data: object) =>
  apiClient.post<LandmarkLoop>('/community/remote/moment/brush/landmark/loop', data, forAnybody)

// Likes, collects and follows
export const addCollect = (data: object) => apiClient.post('/tour/api/community/collect/add', data)
export const addFollowUser = (data: object) => apiClient.post('/tour/api/follow/user', data)
export const addLike = (data: object) => apiClient.post('/tour/api/community/like/add', data)
export const cancelFollowUser = (userId: Id) => apiClient.get(path`/tour/api/follow/cancel?targetId=${userId}`)
export const delCollect = (data: object) => apiClient.post('/tour/api/community/collect/del', data)
export const delLike = (data: object) => apiClient.post('/tour/api/community/like/del', data)
export const getIndexBlogger = (userId: Id) =>
  apiClient.get<AuthorHeader>(path`/tour/api/indexBlogger?userId=${userId}`)

// Comments and reports on moments
export const addComment = (data: object) => apiClient.post<Comment>('/tour/api/community/comment', data)
export const addCommunityReports = (data: object) => apiClient.post('/tour/api/community/addReports', data)
export const delComment = (commentId: Id) => apiClient.get(path`/tour/api/community/delComment?id=${commentId}`)
export const getComment = (data: object) =>
  apiClient.get<CommentPage>('/tour/api/community/comment/replyPageList', data)
export const getReplyListComment = (commentId: Id) =>
  apiClient.get<{ list: Comment[] }>(path`/tour/api/community/comment/replyList/${commentId}`)

// Topics and topic activities
export const addActivityImage = (data: object) => apiClient.post('/tour/api/activitys/image', data)
export const addActivityVideo = (data: object) => apiClient.post('/tour/api/activitys/video', data)
export const getactivityProducts = (activityId: Id) =>
  apiClient.get<ActivityWithGoods>(path`/tour/api/activitys/getactivityProducts?activityId=${activityId}`, {}, open)
export const getActivitysDetail = (activityId: Id) => apiClient.get(path`/tour/api/activitys/${activityId}`, {}, open)
export const getActivitysList = (data: object) => apiClient.get<JoinableActivity[]>('/tour/api/activitys', data)
export const getActivitysMoment = (data: object) =>
  apiClient.get<TopicItem[]>('/tour/api/activitys/getMoment', data, open)
export const getLoginActivitysMoment = (data: object) =>
  apiClient.get<TopicItem[]>('/tour/api/activitys/getMoment', data)
export const getMomentActivitysList = (data: object) => apiClient.get('/tour/api/moment/activitys', data, open)
export const getTopic = (data: object) => apiClient.post<Topic[]>('/tour/api/topic', data, open)
export const getTopicDetail = (topicId: Id) => apiClient.get<Topic>(path`/tour/api/topic/${topicId}`, {}, open)
export const removeActivity = (data: object) => apiClient.post('/tour/api/activitys/remove', data)

// Share posters
export const getCommunityPoster = (momentId: Id) =>
  apiClient.get<string>(path`/tour/api/community/course/poster/${momentId}?from=h5`, {}, open)
export const getCoursePoster = (courseId: Id) =>
  apiClient.get<string>(path`/tour/api/course/course/poster/${courseId}?from=h5`, {}, open)
export const getLinePoster = (lineId: Id) =>
  apiClient.get<string>(path`/tour/api/line/poster/${lineId}?from=h5`, {}, open)
export const getPoster = () => apiClient.get('/tour/api/poster', {}, open)
export const getProductPoster = (goodsId: Id) =>
  apiClient.get<string>(path`/tour/api/product/poster/${goodsId}?from=h5`, {}, open)

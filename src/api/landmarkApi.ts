/*
 * Wraps the backend's landmark, theme and trip planning endpoints in small functions that hand a
 * fixed address and the caller's parameters to `apiClient` and return its result untouched. The
 * type argument only tells the compiler what to expect, since nothing here checks an answer.
 * Parameters are mostly a plain `object`, so the compiler won't catch a misspelt field. Some
 * endpoints have two functions, one passing `open` and one leaving `apiClient` to its default
 * login handling. The functions keep no state and need no order of calls among themselves.
 */
import { apiClient } from './apiClient'
import type { CollectedLandmark } from './records/collected'
import type { Id, NamedTag } from './records/common'
import type { CourseWaterfallItem } from './records/feeds'
import type { LandmarkKeyword } from './records/keywords'
import type {
  GuidePage,
  HeaderTheme,
  HotTheme,
  Landmark,
  LandmarkPoint,
  SeasonalLandmark,
  Suggestion,
  TopicTexts,
} from './records/landmark'
import type { FastPlan, FastPlanDetail, PlannerMatch, PlannerMatches, TravelPlan } from './records/planner'

/**
 * One object shared by the calls below that pass it, so changing a field at run time would alter
 * them all. It has to be the third argument, after the address and the parameters.
 */
const open = { login: false }

// Landmarks
export const getByKeyword = (data: object) =>
  apiClient.get<Landmark[]>('/tour/remote/landmark/getByKeyword', data, open)
export const getByMonthLandmark = (data: object) =>
  apiClient.get<SeasonalLandmark[]>('/tour/remote/landmark/getByMonth', data, open)
export const getLandmarkById = (data: object) =>
  apiClient.get<Landmark>('/tour/remote/landmark/getLandmarkById', data, open)
/**
 * The type allows null here, unlike `getLandmarkById`, so callers must handle a missing landmark
 * before they read its fields.
 */
export const getLandmarkOne = (data: object) =>
  apiClient.get<Landmark | null>('/tour/remote/landmark/getLandmarkOne', data, open)
/**
 * The empty object holds the place of the parameters, so that `open` lands in the options position
 * instead of being sent as data.
 */
export const getLandmarkPoints = () =>
  apiClient.get<LandmarkPoint[]>('/tour/remote/landmark/getLandmarkPoints', {}, open)
/**
 * Yields `Suggestion` entries, not full `Landmark` records, so the two lists can't be swapped for
 * each other.
 */
export const getLandmarks = (data: object) =>
  apiClient.get<Suggestion[]>('/tour/remote/landmark/getLandmarks', data, open)
/**
 * Asks the same address as `getLandmarkById` and differs only in leaving out `open`. A change to
 * the address or the answer type has to be made in both.
 */
export const getLoginLandmarkById = (data: object) =>
  apiClient.get<Landmark>('/tour/remote/landmark/getLandmarkById', data)
export const getLoginLandmarkOne = (data: object) =>
  apiClient.get<Landmark | null>('/tour/remote/landmark/getLandmarkOne', data)
export const getSubject = (data: object) => apiClient.get('/tour/remote/landmark/getSubject', data, open)
export const getTravelInfo = (data: object) =>
  apiClient.get<TopicTexts | null>('/tour/remote/landmark/getTravelInfo', data, open)
export const getTripInfo = (data: object) =>
  apiClient.get<TopicTexts | null>('/tour/remote/landmark/getTripInfo', data, open)
export const previewTravelInfo = (data: object) => apiClient.get('/tour/remote/landmark/previewTravelInfo', data, open)
export const previewTripInfo = (data: object) => apiClient.get('/tour/remote/landmark/previewTripInfo', data, open)
export const queryLandmarks = (data: object) => apiClient.get('/tour/remote/landmark/queryLandmarks', data, open)

// Collects, footprints and history
export const addCollectLandmark = (data: object) => apiClient.get('/tour/remote/landmark/collect/add', data)
export const addLandmarkFoot = (data: object) => apiClient.get('/tour/remote/landmark/foot/add', data)
export const delCollectLandmark = (data: object) => apiClient.get('/tour/remote/landmark/collect/del', data)
export const getLandmarkCollects = (data: object) =>
  apiClient.get<CollectedLandmark[]>('/tour/remote/landmark/getLandmarkCollects', data)
export const getLandmarkFoots = (data: object) =>
  apiClient.get<CollectedLandmark[]>('/tour/remote/landmark/getLandmarkFoots', data)
/**
 * Takes no ids, so a caller can't narrow down what is removed; `removelandmarkHistory` is the call
 * for chosen entries.
 */
export const removeAllLandmarkHistory = () => apiClient.get('/tour/remote/landmark/removeAllHistory')
/**
 * The array itself is the body, without a wrapping field: ids 3 and 8 are passed on as `[3, 8]`.
 */
export const removelandmarkHistory = (ids: Id[]) => apiClient.post('/tour/remote/landmark/removesHistory', ids)

// A landmark's guide content and moments
export const landmarkContentRelation = (data: object) =>
  apiClient.get<GuidePage | null>('/tour/api/landmarkContentRelation', data, open)
/**
 * Twin of `landmarkContentRelation` on the same address, without `open`. Either one may give null
 * instead of a guide page.
 */
export const landmarkLoginContentRelation = (data: object) =>
  apiClient.get<GuidePage | null>('/tour/api/landmarkContentRelation', data)
export const landmarkLoginMomentSearch = (data: object) =>
  apiClient.get<CourseWaterfallItem[]>('/tour/api/landmarkMomentSearch', data)
export const landmarkMomentSearch = (data: object) =>
  apiClient.get<CourseWaterfallItem[]>('/tour/api/landmarkMomentSearch', data, open)

// Themes and keyword levels
export const getAllLandmarkKeywordLevel = (data: object) =>
  apiClient.get<NamedTag[]>('/tour/remote/landmarkKeywordLevel/getAllLandmarkKeywordLevel', data, open)
export const getByLevelId = (data: object) =>
  apiClient.get<LandmarkKeyword[]>('/tour/remote/landmarkKeyword/getByLevelId', data, open)
/**
 * Typed as a bare list like `getByLevelId`, so no total comes with a page.
 */
export const getByLevelIdPage = (data: object) =>
  apiClient.get<LandmarkKeyword[]>('/tour/remote/landmarkKeyword/getByLevelId/page', data, open)
/**
 * The limit is fixed at 5 here and callers can't pass another.
 */
export const getLandmarkHeaderThemeMap = () =>
  apiClient.get<HeaderTheme[]>('/tour/api/landmarkThemeMap/getRandomLandmarkHeaderThemeMap', { limit: 5 }, open)
export const getLandmarkHotThemeDetail = (data: object) =>
  apiClient.get<HotTheme>('/tour/api/landmarkHotTheme', data, open)
export const getLandmarkHotThemes = () =>
  apiClient.get<HotTheme[]>('/tour/api/landmarkHotTheme/getLandmarkHotThemes', {}, open)

// Travel planning
export const getFastPlanner = () =>
  apiClient.get<FastPlan[]>('/tour/api/fastPlanner/getRandomFastPlanner', { limit: 5 }, open)
export const getFastPlannerInfo = (data: object) =>
  apiClient.get<FastPlanDetail | null>('/tour/api/fastPlanner/getInfo', data, open)
/**
 * A search that posts its criteria, unlike the other planning calls, which use GET. The V2 call
 * shares its answer type, so callers can read both results the same way.
 */
export const getLandmarkPlannerSearch = (data: object) =>
  apiClient.post<PlannerMatches>('/tour/remote/landmark/planner/search', data, open)
export const getLandmarkPlannerSearchV2 = (data: object) =>
  apiClient.post<PlannerMatches>('/tour/remote/landmark/planner/search/v2', data, open)
export const getPlannerLandmark = (data: object) =>
  apiClient.get<PlannerMatch[]>('/tour/api/fastPlanner/planner/landmark', data, open)
export const getTravelPlan = () =>
  apiClient.get<TravelPlan | null>('/tour/api/travelPlan/getRandomTravelPlan', {}, open)

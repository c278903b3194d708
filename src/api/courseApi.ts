import { path } from '@/platform/address'
import { apiClient } from './apiClient'
import type { ActivityGroup } from './records/activities'
import type { Comment, CommentPage } from './records/comments'
import type { Id, NamedTag } from './records/common'
import type { CollectInfo, Course, ListedCourse } from './records/courses'
import type { CourseWaterfallItem } from './records/feeds'

const open = { login: false }

// Courses and collections
export const getCollectInfo = (data: object) => apiClient.get<CollectInfo>('/tour/api/course/collect/info', data, open)
export const getCourseById = (courseId: Id, collectionId: Id) =>
  apiClient.get<Course>(path`/tour/api/course/course/${courseId}/${collectionId}`, {}, open)
export const getCourseByIdLogin = (courseId: Id, collectionId: Id) =>
  apiClient.get<Course>(path`/tour/api/course/course/${courseId}/${collectionId}`)
export const getCourseCollect = (data: object) => apiClient.get('/tour/api/course/course/collect', data, open)
export const getCourseCollectList = (data: object) => apiClient.get('/tour/api/course/collect/list', data, open)
export const getCourseCollectListPage = (data: object) =>
  apiClient.get('/tour/api/course/collect/list/page/v2', data, open)
export const getCourseCollectListPageV3 = (data: object) =>
  apiClient.get('/tour/api/course/getCollectActivityPage', data, open)
export const getLoginCollectInfo = (data: object) => apiClient.get<CollectInfo>('/tour/api/course/collect/info', data)
export const getLoginShareCourse = (id: Id) => apiClient.get(path`/tour/api/course/share/course/${id}`)
export const getSearchSpecialContent = (data: object) =>
  apiClient.get('/tour/api/course/searchSpecialContent', data, open)
export const getShareCourse = (id: Id) => apiClient.get(path`/tour/api/course/share/course/${id}`, {}, open)

// Course lists
export const gecoursesList = (data: object) => apiClient.get<ListedCourse[]>('/tour/api/course/courses', data)
export const getCollectUnionCourse = (data: object) =>
  apiClient.get('/tour/api/course/collectUnionCourseV2', data, open)
export const getCollectUnionCourseV3 = (data: object) =>
  apiClient.get('/tour/api/course/collectUnionCourseV3', data, open)
export const getCourseList = (data: object) => apiClient.get('/tour/api/course/course/list', data, open)
export const getCourseListV3 = (data: object) => apiClient.get('/tour/api/course/course/list/v4', data, open)
export const getCourseListV5 = (data: object) => apiClient.get<Course[]>('/tour/api/course/course/list/v5', data, open)
export const getHotCourse = (data: object) => apiClient.get('/tour/api/course/course/hot/v2', data, open)
export const getLoginCollectUnionCourse = (data: object) =>
  apiClient.get<CourseWaterfallItem[]>('/tour/api/course/collectUnionCourseV2', data)
export const getLoginCollectUnionCourseV3 = (data: object) =>
  apiClient.get('/tour/api/course/collectUnionCourseV3', data)
export const getLoginCourseCate = () => apiClient.get('/tour/api/course/course/cate', {}, open)
export const getLoginCourseList = (data: object) => apiClient.get('/tour/api/course/course/list', data)
export const getLoginCourseListV3 = (data: object) => apiClient.get('/tour/api/course/course/list/v4', data)
export const getLoginCourseListV5 = (data: object) => apiClient.get<Course[]>('/tour/api/course/course/list/v5', data)
export const getLoginHotCourse = (data: object) => apiClient.get('/tour/api/course/course/hot/v2', data)
export const getNotLoginCourseCate = () => apiClient.get('/tour/api/course/course/cate', {}, open)
export const getNotLogincoursesList = (data: object) => apiClient.get('/tour/api/course/courses', data, open)

// Comments on courses
export const getReplyList = (commentId: Id) => apiClient.get(path`/tour/api/course/course/replyList/${commentId}`)
export const getReplyListPage = (commentId: Id, data: object) =>
  apiClient.get<{ content: Comment[] }>(path`/tour/api/course/course/replyListPage/${commentId}`, data)
export const getReplyPageList = (data: object) =>
  apiClient.get<CommentPage>('/tour/api/course/course/replyPageList', data)

// Share weight and footprints
export const setCollectDeviceFoot = (data: object) => apiClient.get('/tour/shop/activity/setDeviceFoot', data, open)
export const setCourseShareWeights = (data: object) => apiClient.get('/tour/api/course/setShareWeights', data, open)
export const setDeviceFoot = (data: object) => apiClient.get('/tour/api/course/setDeviceFoot', data, open)
export const setLoginDeviceFoot = (data: object) => apiClient.get('/tour/api/course/setDeviceFoot', data)

// Activities and the planner's themes
export const getActivityRelatedData = (data: object) =>
  apiClient.get<{ records: ActivityGroup[] | null }>(
    '/tour/merchant/contentActivityRelation/getActivityRelatedData',
    data,
    open,
  )
export const getLandmarkKeywordBest = (data: object) =>
  apiClient.get('/tour/remote/landmarkKeyword/getBest', data, open)
export const getLandmarkKeywordLevel = () =>
  apiClient.get<NamedTag[]>('/tour/remote/landmarkKeywordLevel/getBest', {}, open)

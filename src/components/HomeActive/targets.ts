import type { ContentRelationItem, GroupMoment, HomeGroupEntry } from '@/api/records/home'
import type { QueryInput } from '@/platform/address'

/** A page and its query. */
export type Target = [path: string, query: QueryInput]

const article = (id: unknown): Target => ['/pages/newKnowledge/article/courseArticle', { id: id as string }]
const video = (id: unknown): Target => ['/pages/newKnowledge/courseDetail/newCourseDetail', { videoid: id as string }]

const pageOfType: Record<string, string> = {
  themeMap: '/pages/explore/secondExplore',
  landmark: '/pages/explore/exploreDetail',
  speciesChecklist: '/pages/explore/list',
  experience: '/pages/experienceNew/experienceProductDetail',
}

export function entryTarget({ courseType, type = '', courseId }: HomeGroupEntry): Target {
  if (courseType === 'article') return article(courseId)
  const page = pageOfType[type]
  return page ? [page, { id: courseId }] : video(courseId)
}

export const momentTarget = ({ id, type }: GroupMoment): Target =>
  type === 'VIDEO'
    ? ['/pages/newKnowledge/sliderVideo/sliderVideo', { id, userId: '', waterfallType: 'Topping' }]
    : ['/pages/newKnowledge/article/article', { id }]

/** Nothing for a kind that has no page. */
export function relatedTarget({ category, type, targetId, landmarkId }: ContentRelationItem): Target | null {
  switch (category) {
    case 'course':
      return type === 'article' ? article(targetId) : video(targetId)
    case 'tripInfo':
      return ['/pages/explore/exploreDetail', { id: landmarkId, activeTab: '行程规划' }]
    case 'travelInfo':
      return ['/pages/explore/exploreDetail', { id: landmarkId, activeTab: '旅行准备' }]
    case 'storeProduct':
      return ['/pages/user/goodExchange/integralGoodsDetail', { id: targetId }]
    case 'species':
      return ['/pages/species/speciesDetail', { id: targetId }]
    case 'speciesChecklist':
      return ['/pages/explore/list', { id: targetId }]
    case 'experience':
      return ['/pages/experienceNew/experienceProductDetail', { id: targetId }]
    default:
      return null
  }
}

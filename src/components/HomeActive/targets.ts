/*
 * Maps home page records to navigation targets, each a path from `contentPages` with its query.
 * The functions differ on a kind they don't know: `entryTarget` falls back to the video page and
 * `momentTarget` to the picture page, while `relatedTarget` gives null, which its callers must
 * handle.
 */
import type { ContentRelationItem, GroupMoment, HomeGroupEntry } from '@/api/records/home'
import { contentPages, type Target } from '@/utils/contentPages'

const article = (id: unknown): Target => ({ path: contentPages.article, query: { id: id as string } })
/**
 * The video page takes its id as `videoid`, unlike the article page.
 */
const video = (id: unknown): Target => ({ path: contentPages.video, query: { videoid: id as string } })

/**
 * Only types whose page is opened with `id: courseId` belong here; a topic needs the entry's own
 * id and is handled before the lookup.
 */
const pageOfType: Record<string, string> = {
  themeMap: contentPages.themeMap,
  landmark: contentPages.landmark,
  speciesChecklist: contentPages.checklist,
  experience: contentPages.experience,
}

export function entryTarget({ id, courseType, type = '', courseId }: HomeGroupEntry): Target {
  // Must come first: an entry with courseType 'article' and type 'landmark' opens the article.
  if (courseType === 'article') return article(courseId)
  if (type === 'topic') return { path: contentPages.topic, query: { id } }
  const page = pageOfType[type]
  return page ? { path: page, query: { id: courseId } } : video(courseId)
}

export const momentTarget = ({ id, type }: GroupMoment): Target =>
  type === 'VIDEO'
    ? { path: contentPages.filmMoment, query: { id, userId: '', waterfallType: 'Topping' } }
    : { path: contentPages.pictureMoment, query: { id } }

/** Answers null for a kind of content that has no page. */
export function relatedTarget({ category, type, targetId, landmarkId }: ContentRelationItem): Target | null {
  switch (category) {
    case 'course':
      // A course of any type but 'article', even without one, counts as a video.
      return type === 'article' ? article(targetId) : video(targetId)
    case 'tripInfo':
      // `activeTab` is the only difference from 'travelInfo' below; both open the landmark by
      // `landmarkId`, not `targetId`.
      return { path: contentPages.landmark, query: { id: landmarkId, activeTab: '行程规划' } }
    case 'travelInfo':
      return { path: contentPages.landmark, query: { id: landmarkId, activeTab: '旅行准备' } }
    case 'storeProduct':
      return { path: contentPages.pointsGoods, query: { id: targetId } }
    case 'species':
      return { path: contentPages.species, query: { id: targetId } }
    case 'speciesChecklist':
      return { path: contentPages.checklist, query: { id: targetId } }
    case 'experience':
      return { path: contentPages.experience, query: { id: targetId } }
    default:
      return null
  }
}

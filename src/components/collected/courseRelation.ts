/*
 * Sorts a course into film, audio or text, and derives from that both the lines shown for it and
 * the page that opens it. Whether the course belongs to a collection then decides which ids the
 * page gets.
 */
import type { CourseRelationItem } from '@/api/records/collected'
import { contentPages, type Target } from '@/utils/contentPages'

const kinds = {
  film: { icon: 'play-fill', now: '当前视频：' },
  audio: { icon: 'headphones-fill', now: '当前音频：' },
  text: { icon: 'article-fill', now: '当前文章：' },
}

/**
 * Both 'video' and 'course' count as film. A missing or unknown type falls through to text.
 */
export const kindOf = ({ courseType = '' }: CourseRelationItem) =>
  kinds[['video', 'course'].includes(courseType) ? 'film' : courseType === 'audio' ? 'audio' : 'text']

/** Two lines: the collection and its part, or the course by itself. */
export const linesOf = (item: CourseRelationItem): [string, string] =>
  item.courseCollectName
    ? [`所属合集：${item.courseCollectName}`, `${kindOf(item).now}${item.courseTitle ?? ''}`]
    : ['单集内容', `标题：${item.storeName ?? ''}`]

/** Answers null for sound outside of a collection, which has no page. */
export function relationTarget(item: CourseRelationItem): Target | null {
  const { category, courseId, collectId } = item
  const inCollection = category === 'collect'
  const kind = kindOf(item)
  // Comparing objects works because `kindOf` returns the entries of `kinds` themselves, not
  // copies.
  if (kind === kinds.film) {
    // A single video goes by `videoid`, whereas `id` means the collection.
    const query = inCollection ? { id: collectId, courseId } : { videoid: courseId }
    return { path: contentPages.video, query }
  }
  if (kind === kinds.audio)
    return inCollection ? { path: contentPages.audio, query: { id: collectId, courseId } } : null
  return {
    path: contentPages.article,
    query: { id: courseId, ...(inCollection && { collectIds: collectId }) },
  }
}

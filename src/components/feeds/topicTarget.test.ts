/*
 * Follows each type of topic item along two paths: the page that a tap opens and the link under
 * which the item is shared. The rows pair types with and without collections, since that changes
 * the query.
 */
import { expect, test } from 'vitest'
import { buildUrl } from '@/platform/address'
import { topicShare, topicTarget } from './topicTarget'

const knowledge = '/pages/newKnowledge'
// With the collections '1,2' the page gets only the first, while the shared link carries both.
// With none, the page's query drops the collection and the link has 0 in its place.
test.each([
  ['VIDEO', '', `${knowledge}/sliderVideo/sliderVideo?id=5&waterfallType=active&tagId=9`, '/detail/5'],
  ['IMAGE', '', `${knowledge}/article/article?id=5`, '/trendsImg/5'],
  ['course-audio', '1,2', '/pages/adudioPage/index?id=1&courseId=5', '/courseAudio/5/1,2'],
  ['course-video', '1,2', `${knowledge}/courseDetail/newCourseDetail?id=1&courseId=5`, '/courseVideo/1,2/5'],
  ['course-course', '', `${knowledge}/courseDetail/newCourseDetail?videoid=5`, '/courseVideo/0/5'],
  ['course-picture', '1,2', `${knowledge}/article/courseArticle?id=5&collectIds=1`, '/courseArticle/5/1,2'],
  ['course-article', '', `${knowledge}/article/courseArticle?id=5`, '/courseArticle/5/0'],
])('%s of the collections "%s" opens and is shared', (type, collectIds, page, link) => {
  const item = { type, id: 5, collectIds, title: '早', description: '雾' }
  const { path, query } = topicTarget(item, 9)!
  expect(buildUrl(path, query)).toBe(page)
  const { href, summary } = topicShare(item)
  // Compares just the end of the link, so the test does not depend on the address of the site in
  // front of it.
  expect(href.slice(-link.length)).toBe(link)
  expect(summary).toBe(type === 'course-audio' ? '' : '雾')
})

test('an item of an unknown type opens nothing', () => expect(topicTarget({ type: 'x', id: 5 }, 9)).toBeNull())

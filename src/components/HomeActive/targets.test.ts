/*
 * Pins down which field decides the page of a home entry or related item, and which id goes into
 * its query.
 */
import { expect, test } from 'vitest'
import { entryTarget, relatedTarget } from './targets'

test('the course type of an entry counts before its type', () => {
  // The two ids differ so that a mix-up of `id` and `courseId` shows.
  const entry = { id: 1, courseId: 7, cateName: '', pic: '' }
  expect(entryTarget({ ...entry, courseType: 'article', type: 'landmark' }).path).toMatch(/courseArticle$/)
  expect(entryTarget({ ...entry, type: 'landmark' })).toEqual({
    path: '/pages/explore/exploreDetail',
    query: { id: 7 },
  })
  // 'content' has no page of its own, so the entry falls through to the video page, whose query
  // key is `videoid`.
  expect(entryTarget({ ...entry, type: 'content' }).query).toEqual({ videoid: 7 })
})

test('a topic opens by its own id', () => {
  const entry = { id: 1, courseId: 7, cateName: '', pic: '', type: 'topic' }
  expect(entryTarget(entry)).toEqual({ path: '/pages/active/active', query: { id: 1 } })
})

test('related content opens by its category, an unknown one opens nothing', () => {
  // Again each id has its own value: trip info must take `landmarkId`, a course `targetId`.
  const item = { id: 1, targetId: 5, landmarkId: 9, image: '' }
  expect(relatedTarget({ ...item, category: 'tripInfo' })).toEqual({
    path: '/pages/explore/exploreDetail',
    query: { id: 9, activeTab: '行程规划' },
  })
  expect(relatedTarget({ ...item, category: 'course', type: 'video' })?.query).toEqual({ videoid: 5 })
  expect(relatedTarget({ ...item, category: 'news' })).toBeNull()
})

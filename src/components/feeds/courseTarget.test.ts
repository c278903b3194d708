/*
 * Runs four items of a course feed through `courseTarget` and compares the finished address from
 * `buildUrl`, so the order of the query's fields is pinned as well as their values. Each row also
 * states what `kindOf` makes of the item's type.
 */
import { expect, test } from 'vitest'
import type { CourseWaterfallItem } from '@/api/records/feeds'
import { buildUrl } from '@/platform/address'
import { courseTarget, kindOf } from './courseTarget'

const knowledge = '/pages/newKnowledge'
test.each<[Partial<CourseWaterfallItem>, kind: ReturnType<typeof kindOf>, page: string]>([
  [{ type: 'VIDEO' }, 'film', `${knowledge}/sliderVideo/sliderVideo?id=5&userId=0&waterfallType=Topping&tagId=9`],
  [{ type: 'IMAGE' }, 'text', `${knowledge}/article/article?id=5&coverUrlLocal=`],
  [{ t: 'course', type: 'video' }, 'film', `${knowledge}/courseDetail/newCourseDetail?id=&courseId=5&hot=true`],
  [{ t: 'collect', type: 'article' }, 'text', `${knowledge}/article/articleCollect?id=5&type=articlePicture&hot=true`],
])('a course feed opens the page for %o', (item, kind, page) => {
  // No row sets a cover or a collection, which is why `coverUrlLocal=` and `id=` appear empty in
  // the expected addresses.
  const { path, query } = courseTarget({ id: 5, ...item } as CourseWaterfallItem, {
    waterfallType: 'Topping',
    tagId: 9,
  })
  expect(kindOf(item.type!)).toBe(kind)
  expect(buildUrl(path, query)).toBe(page)
})

/*
 * Provides the fixed texts of the home screen together with its banners and popup news. Titles,
 * ids and views of linked content are read from the courses, experiences and theme maps while the
 * module loads, so links follow those tables when their ids change.
 */
import type { HomePopup } from '../../src/api/records/home'
import { experiences } from './experiences'
import { picture, type View } from './pictures'
import { themeMaps } from './themeMaps'
import { courses } from './courses'

/** The home screen's headings, by the key that the app asks for. */
export const titles: Record<string, string> = {
  index_find_first: '此刻正当季',
  index_find_second: '按兴趣找',
  index_find_third: '往期专题',
  index_find_four: '大家正在看',
  index_course_second: '跟着专家看',
  index_course_third: '一起去观察',
  index_course_four: '本月话题',
  collections_more: '更多合集',
  explore_top_landmarks: '这个月去哪里',
  travel_categories: '按主题去旅行',
  travel_quick_access: '现成的路线',
  travel_smart_filters: '为你量身安排',
}

/** The suggestions in the search bar. */
export const searchWords = ['观鸟', '雪豹', '青海湖', '雨林夜观', '布氏鲸', '带孩子看天鹅']
export const goodsWords = ['观鸟', '望远镜', '手绘', '徒步', '明信片', '茶']
export const lineWords = ['观鸟', '徒步', '青海湖', '雨林夜观', '看日出', '浮潜']

/**
 * Keeps the view and seed apart instead of a finished picture, unlike the news, which calls
 * picture at once.
 */
interface Banner {
  title: string
  url: string
  view: View
  seed: number
}

/**
 * Takes everything from the course, whose id serves twice: in the link and as the seed.
 * Renumbering the courses thus changes both.
 */
const article = (course: keyof typeof courses): Banner => ({
  title: courses[course].title,
  url: `/pages/newKnowledge/article/courseArticle?id=${courses[course].id}`,
  view: courses[course].view,
  seed: courses[course].id,
})

/**
 * Theme maps and experiences have page paths of their own, so those banners are written out, with
 * a view and seed chosen by hand.
 */
export const banners: Banner[] = [
  {
    title: themeMaps.birding.name,
    url: `/pages/explore/secondExplore?id=${themeMaps.birding.id}`,
    view: ['gold', 'peaks', 'water', 'swan'],
    seed: 3,
  },
  article('overTheHimalaya'),
  {
    title: experiences.serengetiMigration.title,
    url: `/pages/experienceNew/experienceProductDetail?id=${experiences.serengetiMigration.id}`,
    view: ['dawn', 'savanna', 'grass', 'zebra'],
    seed: 12,
  },
  article('fireflies'),
]

/** The news that the home screen shows in a popup. */
export const news: HomePopup = {
  id: 41_001,
  title: '这个月，哪片水边正热闹',
  description: '十处看鸟的地方，哪个月去、能看见谁，都写好了。',
  buttonText: '去看看',
  pic: picture(['mist', 'peaks', 'water'], 41, 'banner'),
  uniappUrl: `/pages/explore/secondExplore?id=${themeMaps.birding.id}`,
}

import type { QueryInput } from '@/platform/address'

/** The page that an item opens. */
export interface Target {
  path: string
  query: QueryInput
}

/** The pages for contents and places. Each list has its own table that tells which item opens which page. */
export const contentPages = {
  article: '/pages/newKnowledge/article/courseArticle',
  articles: '/pages/newKnowledge/article/articleCollect',
  video: '/pages/newKnowledge/courseDetail/newCourseDetail',
  audio: '/pages/adudioPage/index',
  pictureMoment: '/pages/newKnowledge/article/article',
  filmMoment: '/pages/newKnowledge/sliderVideo/sliderVideo',
  topic: '/pages/active/active',
  landmark: '/pages/explore/exploreDetail',
  themeMap: '/pages/explore/secondExplore',
  species: '/pages/species/speciesDetail',
  checklist: '/pages/explore/list',
  experience: '/pages/experienceNew/experienceProductDetail',
  pointsGoods: '/pages/user/goodExchange/integralGoodsDetail',
} as const

import type { Landmark } from '@/api/records/landmark'

/** The values in which the three map pages differ. */
export interface MapVariant {
  /** Begins the names of the page's steps in the log. */
  name: 'explore' | 'child-explore' | 'second-explore'
  event: 'exploreMap' | 'childExplore' | 'secondExplore'
  pageName: string
  /** Components and their titles at the journey's first and last step. */
  enter: [component: string, title: string]
  exit: [component: string, title: string]
  titles: { toggle: string; tools: string; cover: string; picks: string }

  /** The explore tab lives as long as the app. The other two pages open on top and have a back button. */
  isTab: boolean
  /** True for all landmarks with a bar of themes, false for the one theme of the query. */
  hasThemeBar: boolean
  /** A tapped marker moves the map and opens the sheet before the landmark's record has come. */
  focusesFirst: boolean
  /** The time between the map's move and the opening of the sheet, in ms. */
  sheetDelay: number
  /** Choosing a theme or resetting the map drops a landmark that is still loading. */
  dropsPending: boolean
  showsStripAtStart: boolean
  coverOf: (landmark: Landmark) => string | undefined
  /** The log takes this landmark for the shown one until the user opens another. */
  sample?: Landmark
}

const wide = ({ coverImg21, coverImg32, coverImg }: Landmark) => coverImg21 || coverImg32 || coverImg

export const exploreTab: MapVariant = {
  name: 'explore',
  event: 'exploreMap',
  pageName: '探索地图',
  enter: ['explore-map-page', '探索地图页'],
  exit: ['explore-map-exit', '探索地图离开'],
  titles: { toggle: '推荐地标开关', tools: '探索工具栏', cover: '点击地标弹框', picks: '推荐地标' },
  isTab: true,
  hasThemeBar: true,
  focusesFirst: false,
  sheetDelay: 200,
  dropsPending: false,
  showsStripAtStart: true,
  coverOf: ({ coverImg32, coverImg21, coverImg }) => coverImg32 || coverImg21 || coverImg,
}

export const landmarkMap: MapVariant = {
  ...exploreTab,
  name: 'child-explore',
  event: 'childExplore',
  pageName: '子探索地图',
  enter: ['child-explore-map-page', '子探索地图页'],
  exit: ['child-explore-exit', '子探索地图离开'],
  titles: { toggle: '推荐地标开关', tools: '子探索工具栏', cover: '地标详情', picks: '推荐地标' },
  isTab: false,
  dropsPending: true,
  showsStripAtStart: false,
  coverOf: wide,
}

export const themeMap: MapVariant = {
  ...landmarkMap,
  name: 'second-explore',
  event: 'secondExplore',
  pageName: '专题探索地图',
  enter: ['second-explore-map-page', '专题探索地图页'],
  exit: ['second-explore-exit', '专题探索地图离开'],
  titles: { toggle: '专题推荐地标开关', tools: '专题探索工具栏', cover: '地标详情', picks: '专题推荐地标' },
  hasThemeBar: false,
  focusesFirst: true,
  sheetDelay: 500,
  dropsPending: false,
  showsStripAtStart: true,
  sample: { id: '17', toponym: '东南亚婆罗洲' },
}

/*
 * Describes for the log how a visit to the landmark page begins and ends and which steps the user
 * can take on it. `landmarkChain` takes a getter instead of a landmark, so `content` and `extra`
 * read the landmark when they are called, and it may still be null then. `sectionNames` makes the
 * names for the steps inside the two text tabs, whose entries under `steps` have an empty event.
 */
import type { Landmark } from '@/api/records/landmark'
import type { ContentChain } from '@/composables/useContentChain'

/**
 * Each of these names has its entry under `steps`, so a new step needs a change in both places.
 */
type Step =
  | 'tab_click'
  | 'collect'
  | 'publish'
  | 'view_map'
  | 'share'
  | 'guide_topic_click'
  | 'moment_content_click'
  | 'moment_author_click'
  | 'section_menu_tab_click'
  | 'section_panel_click'

/** The steps of this page for the log. The page continues a journey from another page but begins none of its own. */
export const landmarkChain = (landmark: () => Landmark | null): ContentChain<Step> => ({
  pageName: '地标详情页',
  chainKey: 'sort-detail-landmark',
  component: 'sort-detail-landmark',
  title: '地标详情',
  type: 'landmark',
  // Gives null until there is a landmark, rather than content without an id.
  content: () => {
    const shown = landmark()
    return shown && { contentId: shown.id, contentTitle: shown.toponym, contentType: 'landmark' }
  },
  // Unlike `content`, this gives an object in any case, with empty strings while there is no
  // landmark.
  extra: () => ({ landmarkId: String(landmark()?.id ?? ''), landmarkTitle: landmark()?.toponym ?? '' }),
  enter: { event: 'sortDetailLandmarkEnter' },
  exit: {
    event: 'sortDetailLandmarkExit',
    component: 'sort-detail-landmark-exit',
    title: '地标详情页离开',
    // An empty type stands for that of the journey.
    record: { type: '' },
  },
  ends: { unload: 'page-unload' },
  steps: {
    tab_click: { component: 'landmark-tab', title: '地标详情Tab切换', event: 'sortDetailLandmarkTabClick' },
    collect: { component: 'landmark-collect', title: '地标收藏', event: 'sortDetailLandmarkCollect' },
    publish: { component: 'landmark-publish', title: '发布按钮', event: 'sortDetailLandmarkPublish' },
    view_map: { component: 'landmark-map', title: '查看地图', event: 'sortDetailLandmarkViewMap' },
    share: { component: 'landmark-share', title: '地标分享', event: 'sortDetailLandmarkShare' },
    guide_topic_click: {
      component: 'landmark-guide-topic',
      title: '自然指南内容点击',
      event: 'landmarkGuideTopicClick',
    },
    moment_content_click: {
      component: 'landmark-moment-waterfall',
      title: '影像动态内容点击',
      event: 'landmarkMomentContentClick',
    },
    moment_author_click: {
      component: 'landmark-moment-author',
      title: '影像动态作者点击',
      event: 'landmarkMomentAuthorClick',
    },
    section_menu_tab_click: { event: '' },
    section_panel_click: { event: '' },
  },
})

export type TextTab = 'trip' | 'travel'

/** Both text tabs log the same steps under names of their own. */
export const sectionNames = (tab: TextTab, part: 'menu-tab' | 'panel') => {
  // The tab and the part together make the names: 'trip' with 'menu-tab' gives the component
  // `landmark-trip-menu-tab` and the event `landmarkTripMenuTabClick`. The titles begin with the
  // same words as those of the two tabs in `tabs`, so a renamed tab has to change here as well.
  const isMenu = part === 'menu-tab'
  const event = `landmark${tab === 'trip' ? 'Trip' : 'Travel'}${isMenu ? 'MenuTab' : 'Panel'}Click`
  return {
    component: `landmark-${tab}-${part}`,
    title: `${tab === 'trip' ? '行程规划' : '旅行准备'}${isMenu ? '二级菜单切换' : '内容点击'}`,
    event,
  }
}

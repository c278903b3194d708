import type { Landmark } from '@/api/records/landmark'

interface Tab {
  key: 'trip' | 'travel' | 'guide' | 'moments'
  /** Links that lead to a tab name it by its title, and so does the log. */
  title: string
  /** The field that tells whether a landmark has this tab. */
  flag: keyof Landmark
  /** A page that opens for this tab scrolls to it. */
  isScrolledTo: boolean
  /** The tab is found again where the user left it. */
  keepsPlace: boolean
}
export type TabKey = Tab['key']

/** The tabs of a landmark, in their order. */
export const tabs: Tab[] = [
  { key: 'trip', title: '行程规划', flag: 'tripInfoState', isScrolledTo: true, keepsPlace: false },
  { key: 'travel', title: '旅行准备', flag: 'travelInfoState', isScrolledTo: true, keepsPlace: false },
  { key: 'guide', title: '自然指南', flag: 'courseStatus', isScrolledTo: true, keepsPlace: true },
  { key: 'moments', title: '影像动态', flag: 'momentState', isScrolledTo: false, keepsPlace: true },
]

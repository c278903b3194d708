/*
 * Ties the clicks and stays of a map to a fixed page key and to the user who was logged in when
 * the composable was called. Each returned function logs one kind of click, while the page's show,
 * hide and unload events measure the stay through `shownAt`.
 */
import type { Landmark } from '@/api/records/landmark'
import { btnClickLog, pageNewStayLog } from '@/log/alilog'
import { onPageHide, onPageShow, onPageUnload } from '@/platform/lifecycle'
import { useAppStore } from '@/store'

const PAGE = ['pages/explore/explore', '探索'] as const

/** Logs clicks and stays of the maps that open on top of the explore tab. The log counts them to that tab. */
export function useMapLog() {
  const store = useAppStore()
  const userId = (store.isLogin && store.userInfo.uid) || ''

  const itemOf = ({ id, toponym, coverImg, digest }: Partial<Landmark>) => ({
    id,
    title: toponym,
    pic: coverImg,
    desc: digest,
    user_name: (store.isLogin && store.userInfo.nickname) || '',
    useid: userId,
  })

  let shownAt = 0
  function stayed(): void {
    // A `shownAt` of 0 means that no stay is running. Shown at 1000 and hidden at 4000 logs 3000
    // ms, and an unload after that finds 0 and logs nothing.
    if (shownAt) pageNewStayLog(Date.now() - shownAt, ...PAGE)
    shownAt = 0
  }
  onPageShow(() => void (shownAt = Date.now()))
  onPageHide(stayed)
  onPageUnload(stayed)

  return {
    landmark: (landmark: Landmark) => btnClickLog('destination-click', '目的地点击', ...PAGE, userId, itemOf(landmark)),
    pick: (pick: Partial<Landmark>) =>
      btnClickLog('week-global-top-ten-click', '', '/pages/explore/childExplore', '探索', userId, itemOf(pick)),
    search: () => btnClickLog('search-input', '顶部搜索', ...PAGE, userId),
  }
}

import { onEveryPage } from '@/platform/lifecycle'
import type { OpenPage } from '@/platform/navigation'
import { pageNewStayLog } from './alilog'
import { pageList } from './pageTitles'

/** One "stay" record each time a listed page is left, timed apart for each page instance. */
export function registerPageStayTracker(): void {
  const shownAt = new Map<number, number>()
  const left = ({ id, route }: OpenPage) => {
    const since = shownAt.get(id)
    shownAt.delete(id)
    const title = pageList[route]
    if (since && title) pageNewStayLog(Date.now() - since, route, title)
  }
  onEveryPage({ show: ({ id }) => void shownAt.set(id, Date.now()), hide: left, unload: left })
}

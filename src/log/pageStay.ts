import { onEveryPage } from '@/platform/lifecycle'
import type { OpenPage } from '@/platform/navigation'
import { pageNewStayLog } from './alilog'
import { pageList } from './pageTitles'

/** Writes a "stay" record each time the user leaves a listed page. Each open page has its own time. */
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

/*
 * Builds the description of the special page for the content chain. The activity comes as a
 * function, so the texts follow it once it has loaded; until then the content is null and the id
 * and title are empty.
 */
import type { Activity } from '@/api/records/activities'
import type { ContentChain } from '@/composables/useContentChain'

/** The page logs only that the user entered it. The cards log the rest. */
export function activityChain(activity: () => Activity | null, typeArr: string[]): ContentChain<never> {
  // Called anew for each use. The tab index is the constant "0".
  const extra = () => ({
    activityId: String(activity()?.id ?? ''),
    activityTitle: activity()?.activityName ?? '',
    activityTypeList: typeArr.join(),
    activeTabIndex: '0',
  })
  return {
    pageName: '专题详情',
    chainKey: 'special-detail',
    component: 'special-detail-page',
    title: '专题详情页',
    type: 'special',
    content: () => {
      const shown = activity()
      return shown && { contentId: shown.id, contentTitle: shown.activityName ?? '', contentType: 'special' }
    },
    extra,
    enter: { event: 'specialDetailEnter' },
    goesOn: () => ({ meta: extra() }),
    begins: () => ({ scene: 'special', chainTitle: extra().activityTitle, meta: extra() }),
    steps: {},
  }
}

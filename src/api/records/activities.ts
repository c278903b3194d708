import type { Id } from './common'
import type { ListedGoods } from './goods'

/** A topic of the topics tab. */
export interface Activity {
  id: Id
  activityName: string
  activityPic?: string
  remark?: string
}

/** A topic with the goods that belong to it. */
export interface ActivityWithGoods {
  activity: Activity | null
  productList?: ListedGoods[] | null
}

/** A topic as a list of them shows it. */
export interface ListedActivity extends Activity {
  activityImg?: string
  templateImg?: string
  /** "template_1" to "template_3"; the first item's tells how its section is laid out. */
  template?: string
  /** It stands for a collection that is new, of the kind `newType`. */
  newFlag?: boolean | number
  newType?: string
  collcetId?: Id
  /** Which kinds of content it holds. */
  articleStatus?: boolean | number
  courseStatus?: boolean | number
  audioStatus?: boolean | number
}

/** What belongs to a topic, under one heading. */
export interface ActivityGroup {
  activityLabelId?: Id | null
  activityLabel?: string
  activityRelationVos?: ActivityItem[] | null
}

export interface ActivityItem {
  id: Id
  /** Of the collection or the checklist. */
  targetId: Id
  type?: 'collect' | 'speciesChecklist' | (string & {})
  name?: string
  courseCollectName?: string
  course_collect_name?: string
  cover?: string
}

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

/** A topic as lists of topics show it. */
export interface ListedActivity extends Activity {
  activityImg?: string
  templateImg?: string
  /** "template_1" to "template_3". The first topic's template decides the layout of the whole section. */
  template?: string
  /** True when the entry stands for a new collection of the kind `newType` instead of a topic. */
  newFlag?: boolean | number
  newType?: string
  collcetId?: Id
  /** The kinds of content that the topic holds. */
  articleStatus?: boolean | number
  courseStatus?: boolean | number
  audioStatus?: boolean | number
}

/** The contents of a topic under one heading. */
export interface ActivityGroup {
  activityLabelId?: Id | null
  activityLabel?: string
  activityRelationVos?: ActivityItem[] | null
}

export interface ActivityItem {
  id: Id
  /** The id of the collection or the checklist. */
  targetId: Id
  type?: 'collect' | 'speciesChecklist' | (string & {})
  name?: string
  courseCollectName?: string
  course_collect_name?: string
  cover?: string
}

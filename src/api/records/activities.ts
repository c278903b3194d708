import type { Id } from './common'

/** A topic of the topics tab. */
export interface Activity {
  id: Id
  activityName: string
  activityPic?: string
  remark?: string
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

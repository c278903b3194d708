/*
 * Turns the activities of the world into what the API sends: a page of one activity's content
 * under its headings, and the list for a section of the topics tab. An activity holds only keys,
 * which are looked up here in collections and checklists. For paging, its groups are first laid
 * out as one flat row in which each item remembers its heading.
 */
import type { ActivityGroup, ActivityItem, ListedActivity } from '../../src/api/records/activities'
import type { World } from '../world'
import { activities, topicSections } from '../world/activities'
import { checklists } from '../world/checklists'
import { collections } from '../world/collections'
import { picture } from '../world/pictures'
import { coverOf } from './course'
import { pageOfGroups } from './pageOfGroups'

type ActivityInWorld = (typeof activities)[string]

export const activityRecord = ({ id, name, remark, view }: ActivityInWorld) => ({
  id,
  activityName: name,
  remark,
  activityPic: picture(view, id),
})

/** The items of an activity in order, each with the index of its heading. */
const itemsOf = ({ groups }: ActivityInWorld): [place: number, item: Omit<ActivityItem, 'id'>][] =>
  groups.flatMap(([, { collections: read = [], checklists: lists = [] }], place) => [
    ...read.map((key): [number, Omit<ActivityItem, 'id'>] => {
      // The `!` relies on the world's data: a key without a collection would throw here.
      const { id, name } = collections[key]!
      return [place, { type: 'collect', targetId: id, name, cover: coverOf(collections[key]!, id) }]
    }),
    ...lists.map((key): [number, Omit<ActivityItem, 'id'>] => {
      const { id, name, view } = checklists[key]
      return [place, { type: 'speciesChecklist', targetId: id, name, cover: picture(view, id) }]
    }),
  ])

/**
 * The limit counts items, not headings, so the row is flattened first and grouped again by
 * `place`. The label's id is built from activity and place, 123 for activity 12 and place 3, which
 * stays unique while an activity has at most ten headings.
 */
export const activityPage = (activity: ActivityInWorld, page: number, limit: number): ActivityGroup[] =>
  pageOfGroups(itemsOf(activity), page, limit, (place) => place).map(([place, items]) => ({
    activityLabelId: 10 * activity.id + place,
    activityLabel: activity.groups[place]![0],
    activityRelationVos: items.map((item) => ({ ...item, id: item.targetId })),
  }))

/** The activities in a section of the topics tab. A new activity opens its first collection, once. */
export function listedActivities(section: string, { opened }: World): ListedActivity[] {
  // An unknown section gives an empty list instead of an error.
  const { template, keys, news } = topicSections[section] ?? { template: '', keys: [], news: [] }
  return keys.map((key) => {
    const activity = activities[key]!
    // Undefined if no group has a collection; then the activity can't be marked as new.
    const [first] = activity.groups.flatMap(([, { collections: read = [] }]) => read)
    // Once the world counts that first collection as opened, the mark and the fields that go with
    // it are left out.
    const isNew = news.includes(key) && first && !opened.has(collections[first]!.id)
    return {
      ...activityRecord(activity),
      activityImg: picture(activity.view, activity.id, 'tall'),
      templateImg: picture(activity.view, activity.id),
      template,
      articleStatus: true,
      ...(isNew && { newFlag: true, newType: 'articlePicture', collcetId: collections[first]!.id }),
    }
  })
}

/*
 * Defines the shape shared by the group tables: a label leads to a list of groups, and a group's
 * headings lead to references into the content tables. The key types come from those tables, so a
 * misspelt key fails to compile.
 */
import type { ChecklistKey } from '../checklists'
import type { CourseKey } from '../courses'
import type { ExperienceKey } from '../experiences'
import type { LandmarkKey } from '../landmarks'
import type { View } from '../pictures'
import type { LabelKey } from '../themeLabels'
import type { ThemeMapKey } from '../themeMaps'
import type { TopicKey } from '../topics'

/**
 * The property name says which table the key belongs to, since the same key may exist in several
 * tables. The group tables give one property per reference.
 */
export type Reference =
  | { course: CourseKey }
  | { landmark: LandmarkKey }
  | { map: ThemeMapKey }
  | { list: ChecklistKey }
  | { trip: ExperienceKey }
  | { topic: TopicKey }

/** An editors' choice of content for one idea, each piece under a heading of its own. */
export interface Group {
  name: string
  tags: string[]
  view: View
  entries: Record<string, Reference>
}

/**
 * Partial lets a table cover only some labels, while an unknown label is still rejected.
 */
export type GroupsByLabel = Partial<Record<LabelKey, Group[]>>

export const group = (name: string, tags: string[], view: View, entries: Record<string, Reference>): Group => ({
  name,
  tags,
  view,
  entries,
})

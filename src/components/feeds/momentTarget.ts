/*
 * Holds, for each type of item in a feed of moments and courses, how a tap is logged and which
 * page it opens. A feed takes one of the two tables, `mixedFeed` or `ownWorks`, looks the item's
 * type up with `kindIn`, and calls `target` on the result with the item, the feed's own fields and
 * the card's place. The place goes into every query along with the rest.
 */
import type { MomentWaterfallItem } from '@/api/records/feeds'
import { contentPages, type Target } from '@/utils/contentPages'
import { textsIn } from '@/utils/texts'
import type { Side } from './columns'
import { opens } from './courseTarget'
import type { Laid } from './useWaterfall'

/** How a tap on a card is logged, and the page that it opens. */
export interface Kind {
  argument: string
  code: string
  title: string
  event: string
  mark: 'film' | 'text' | 'audio'
  /**
   * `place` tells the column and the cover's height of the tapped card.
   */
  target(item: Laid<MomentWaterfallItem>, feed: MomentFeed, place: { rowType: Side; imgHeight: number }): Target
}
interface MomentFeed {
  type?: string
  userId?: string | null
  relationType?: string
}

/**
 * The `code` here must differ from the one in `course`, because `isCourse` tells the two apart by
 * it.
 */
const moment = { argument: 'moment', code: 'find-moment-item', event: 'findMomentItemClick' }
const course = { code: 'find-course-item', event: 'findCourseItemClick' }
/**
 * The first of the collections, since the pages take a single one: '1,2' gives '1'.
 */
const collectionOf = ({ collectIds }: MomentWaterfallItem) => textsIn(collectIds)[0]

const film: Kind = {
  ...course,
  argument: 'course-video',
  title: '专题视频',
  mark: 'film',
  target(item, _, place) {
    const { id, collectIds } = item
    // The meaning of the fields shifts: within a collection `id` is the collection and `courseId`
    // the film, otherwise the film goes alone as `videoid`. Item 5 with collections '1,2' gives
    // id=1 and courseId=5.
    const film = collectIds ? { id: collectionOf(item), courseId: id } : { videoid: id }
    return opens(contentPages.video, { ...film, hot: true, ...place })
  },
}
const article: Kind = {
  ...course,
  argument: 'course-article',
  title: '专题图文',
  mark: 'text',
  target(item, _, place) {
    const { id, collectIds } = item
    // An article keeps its own `id` either way. The field is left out when there is no collection,
    // because `opens` would turn an undefined one into an empty text.
    const collection = collectIds ? { collectIds: collectionOf(item) } : {}
    return opens(contentPages.article, { id, ...collection, hot: true, ...place })
  },
}

const audio: Kind = {
  ...course,
  argument: 'course-audio',
  title: '专题音频',
  mark: 'audio',
  // Unlike films and articles, audio has no form without a collection: `id` is then an empty text.
  target: (item, _, place) =>
    opens(contentPages.audio, { id: collectionOf(item), courseId: item.id, hot: true, ...place }),
}

const kinds = {
  VIDEO: {
    ...moment,
    title: 'ugc视频',
    mark: 'film',
    target: ({ id }, { userId, type, relationType }, place) =>
      opens(contentPages.filmMoment, { id, userId, type, relationType, ...place }),
  },
  IMAGE: {
    ...moment,
    title: 'ugc图文',
    mark: 'text',
    target: ({ id, isPublic, coverUrl }, { type }, place) =>
      opens(contentPages.pictureMoment, {
        id,
        type,
        isPublic: isPublic as string,
        ...place,
        coverUrlLocal: coverUrl,
      }),
  },
  'course-audio': audio,
  'course-video': film,
  'course-course': film,
  'course-article': article,
  'course-picture': article,
} satisfies Record<string, Kind>

/**
 * Starts from the shared table, so the 'course-' types work here too, and adds the plain names
 * 'video', 'article' and 'audio' for the same kinds. The two moment types keep their logging and
 * get another `target`.
 */
const ownKinds = {
  ...kinds,
  VIDEO: {
    ...kinds.VIDEO,
    // Bypasses `opens`, so an empty or missing `relationType` stays undefined instead of becoming
    // an empty text.
    target: ({ id }, { userId, type, relationType }, place) => ({
      path: contentPages.filmMoment,
      query: { id, userId, type, relationType: relationType || undefined, ...place },
    }),
  },
  IMAGE: {
    ...kinds.IMAGE,
    // Passes no `coverUrlLocal`, unlike the entry that it replaces.
    target: ({ id, isPublic }, { type }, place) =>
      opens(contentPages.pictureMoment, { id, type, isPublic: isPublic as string, ...place }),
  },
  video: film,
  article,
  audio,
} satisfies Record<string, Kind>

/** The points in which feeds of moments and courses differ. */
export interface FeedTable {
  /** By the item's type. An item of any other type opens nothing. */
  kinds: Record<string, Kind>
  /** The text that marks courses among moments. */
  courseBadge: string
  /** The heading of the question whether to delete a moment. */
  warning: string
  logs: 'items' | 'authors'
}
export const mixedFeed: FeedTable = { kinds, courseBadge: '知识', warning: '警告', logs: 'items' }
/** For the list of the user's own moments and courses. */
export const ownWorks: FeedTable = { kinds: ownKinds, courseBadge: '', warning: '提示', logs: 'authors' }

/**
 * Looks at own keys only, so a type such as 'constructor' gives undefined and not something
 * inherited from `Object.prototype`.
 */
export const kindIn = ({ kinds }: FeedTable, type: string): Kind | undefined =>
  Object.hasOwn(kinds, type) ? kinds[type] : undefined
export const isCourse = ({ code }: Kind): boolean => code === course.code

/*
 * Builds the waterfall feed of moments and pages it per tab. A tab name picks a test from a table,
 * the moments that pass become cards, and the tab "all" gets courses mixed in. The finished cards
 * go through wanted and then pageOf, in that order, so pages are cut from the list that the user
 * is to see. The momentV2 route hands on the page number alone, so a limit in its query has no
 * effect.
 */
import type { getIndexFindMomentTab, getIndexFindMomentV2 } from '../../src/api/homeApi'
import type { MomentWaterfallItem } from '../../src/api/records/feeds'
import { pageOf } from '../records/pageOf'
import { wanted } from '../records/wanted'
import { answer, type RouteTable } from '../route'
import { authorOf, faceOf } from '../world/authors'
import { collectionOf } from '../world/collections'
import { courses } from '../world/courses'
import { coverOf, formOf, moments, type Moment } from '../world/moments'
import { picture } from '../world/pictures'

/**
 * Takes the id of a piece of content, not of a person: authorOf derives the author from it.
 */
const ownerOf = (id: number) => {
  const author = authorOf(id)
  return { uid: author.id, nickname: author.nickname, avatar: faceOf(author) }
}

export const momentCard = (moment: Moment & { id: number }): MomentWaterfallItem => ({
  id: moment.id,
  title: moment.title,
  type: moment.film ? 'VIDEO' : 'IMAGE',
  coverUrl: coverOf(moment, formOf(moment.id)),
  owner: ownerOf(moment.id),
})

/**
 * The owner is derived from the collection's id when the course stands in one, so courses of one
 * collection share an owner. A course outside any collection falls back to its own id and has no
 * collectIds.
 */
export function courseCard(key: keyof typeof courses): MomentWaterfallItem {
  const { id, title, view, isFilm } = courses[key]
  const collection = collectionOf(key)
  return {
    id,
    title,
    type: isFilm ? 'course-video' : 'course-article',
    coverUrl: picture(view, id, 'square'),
    collectIds: collection?.id.toString(),
    owner: ownerOf(collection?.id ?? id),
  }
}

/**
 * The first two tests split the moments by the length of view, 4 or more against 3 or fewer, so
 * each moment is in exactly one of them. The other two overlap with these freely.
 */
const fits: Record<string, (moment: Moment) => boolean> = {
  animal: ({ view }) => view.length > 3,
  travel: ({ view }) => view.length < 4,
  creativity: ({ film }) => Boolean(film),
  cure: ({ view: [light] }) => ['dawn', 'mist', 'dusk'].includes(light),
}

/** The moments of a tab. The tab "all" also has a course after every few moments. */
function feed(tab: string): MomentWaterfallItem[] {
  // A tab without a test falls back to Boolean, which is true for every object, so "all" and
  // unknown tabs keep all moments.
  const shown = Object.values(moments).filter(fits[tab] ?? Boolean)
  const cards = shown.map(momentCard)
  if (tab !== 'all') return cards
  const keys = Object.keys(courses) as (keyof typeof courses)[]
  // Places count from 0, so the cards at 2, 6 and 10 are followed by courses 0, 1 and 2: (6 - 2) /
  // 4 = 1. There must be at least as many courses as such places, or courseCard gets an undefined
  // key.
  return cards.flatMap((card, place) => (place % 4 === 2 ? [card, courseCard(keys[(place - 2) / 4]!)] : card))
}

export const momentFeedRoutes: RouteTable = {
  'GET /tour/api/indexFind/momentV2': answer<typeof getIndexFindMomentV2>((call) =>
    pageOf(wanted(feed('all'), call), { page: call.query.page }),
  ),
  'GET /tour/api/indexFind/momentTab': answer<typeof getIndexFindMomentTab>((call) =>
    pageOf(wanted(feed(call.query.tab ?? 'all'), call), call.query),
  ),
}

/*
 * Gathers the moments of the world and of its visitors, and turns one of them into the record that
 * a viewer gets. Films go to their own record, pictures are written here. A search by id looks at
 * posted moments first and then at the fixed ones, which are indexed once when the module loads.
 */
import type { Moment as MomentRecord, TopicItem } from '../../src/api/records/feeds'
import { landmarks } from '../world/landmarks'
import { coverOf, formOf, moments, picturesOf, type Moment } from '../world/moments'
import { visitorMoments } from '../world/visitorMoments'
import { filmRecord } from './film'
import { momentFields, type Viewer } from './moment'
import { postedRecord } from './postedMoment'

export const allMoments: (Moment & { id: number })[] = [...Object.values(moments), ...Object.values(visitorMoments)]
const momentsById = new Map(allMoments.map((moment) => [moment.id, moment]))

export function momentRecord({ film, ...moment }: Moment & { id: number }, viewer: Viewer): MomentRecord & TopicItem {
  // `film` was split off above, so it is put back for the film's record.
  if (film) return filmRecord({ ...moment, film }, viewer)
  return {
    ...momentFields(moment, viewer),
    type: 'IMAGE',
    // Only some phones sent the place.
    ...(moment.id % 4 === 0 && { address: landmarks[moment.at].name }),
    url: picturesOf(moment).join(),
    coverUrl: coverOf(moment, formOf(moment.id)),
  }
}

/** Finds a moment of the world, or one that a user has posted since. */
export function momentOf(id: unknown, viewer: Viewer): TopicItem | undefined {
  const posted = viewer.world.posted.find(id, viewer.user?.info.uid)
  if (posted) return postedRecord(posted, viewer)
  // Ids may come as text: '12' finds 12, and text that is no number finds nothing.
  const moment = momentsById.get(Number(id))
  return moment && momentRecord(moment, viewer)
}

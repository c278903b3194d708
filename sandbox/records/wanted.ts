import type { Id } from '../../src/api/records/common'
import { authorOf } from '../world/authors'
import type { Viewer } from './moment'

/** A moment of the world, or a card with its author. */
interface Shown {
  id: Id
  uid?: Id
  owner?: { uid: Id } | null
}

/** Leaves out what the user dislikes, and all that comes from people whom the user has blocked. */
export function wanted<T extends Shown>(list: T[], { world, user }: Viewer): T[] {
  const [disliked, blocked] = [world.collects.of(user, 'disliked'), world.collects.of(user, 'blocked')]
  return list.filter(
    ({ id, uid, owner }) =>
      !disliked.has(Number(id)) && !blocked.has(Number(uid ?? owner?.uid ?? authorOf(Number(id)).id)),
  )
}

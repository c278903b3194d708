import type { SandboxUser } from './index'

/** Also what they like, whom they follow, and what they listen to. */
export type Kind =
  // One a line, so that everybody can add to it.
  | 'landmark'
  | 'line'
  | 'species'
  | 'calendarArticle'
  | 'course'
  | 'courseLike'
  | 'moment'
  | 'momentLike'
  | 'follow'
  | 'audio'
  | 'landmarkFoot'
  | 'courseFoot'
  | 'momentFoot'

/** What each user collected, newest last. */
export class Collects {
  private readonly lists = new Map<string, Set<number>>()

  of(user: SandboxUser | null, kind: Kind): Set<number> {
    if (!user) return new Set()
    const name = `${kind} ${user.info.uid}`
    const list = this.lists.get(name) ?? new Set()
    this.lists.set(name, list)
    return list
  }
}

/** What is seen again moves to the end. */
export function tread(foots: Set<number>, id: number): void {
  foots.delete(id)
  foots.add(id)
}

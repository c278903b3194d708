import type { SandboxUser } from './index'

/** The lists of a user: collected content, and also likes, followed people, history and the listening list. */
export type Kind =
  // Each kind has a line of its own, so that additions don't conflict.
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
  | 'blocked'
  | 'disliked'

/** The lists of all users, newest entry last. */
export class Collects {
  private readonly lists = new Map<string, Set<number>>()

  of(user: SandboxUser | null, kind: Kind): Set<number> {
    if (!user) return new Set()
    const name = `${kind} ${user.info.uid}`
    const list = this.lists.get(name) ?? new Set()
    this.lists.set(name, list)
    return list
  }

  forget(user: SandboxUser): void {
    for (const name of this.lists.keys()) if (name.endsWith(` ${user.info.uid}`)) this.lists.delete(name)
  }

  /** The number of users whose list has this entry. */
  count(kind: Kind, id: number): number {
    return [...this.lists].filter(([name, list]) => name.startsWith(`${kind} `) && list.has(id)).length
  }
}

/** Adds an entry to a history. An entry that is seen again moves to the end. */
export function tread(foots: Set<number>, id: number): void {
  foots.delete(id)
  foots.add(id)
}

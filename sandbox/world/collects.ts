import type { SandboxUser } from './index'

type Kind = 'landmark' | 'species' | 'calendarArticle'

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

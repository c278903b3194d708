import type { MomentPost } from '../../src/api/records/posting'

type Post = Pick<MomentPost, 'title' | 'description' | 'url' | 'coverUrl' | 'topicId' | 'landmarkId' | 'tagIds'>

const FIRST_ID = 90_001
/** The editors of the backend look at every moment first, in ms. */
const REVIEW = 5000

export interface PostedMoment extends Pick<MomentPost, 'title' | 'description' | 'url' | 'coverUrl'> {
  id: number
  /** Who posted it. */
  uid: number
  isFilm: boolean
  topicId: number
  landmarkId: number
  tagIds: number[]
  postedAt: number
  /** Only its author sees it. */
  isPrivate: boolean
}

/** What users have posted since the sandbox started. */
export class PostedMoments {
  private all: PostedMoment[] = []
  private lastId = FIRST_ID - 1

  /** Answers its id. */
  add(uid: number, isFilm: boolean, post: Post, postedAt = Date.now()): number {
    const { title, description, url, coverUrl, topicId, landmarkId, tagIds } = post
    this.all.push({
      ...{ id: ++this.lastId, uid, isFilm, title, description, url, coverUrl, postedAt, isPrivate: false },
      topicId: Number(topicId),
      landmarkId: Number(landmarkId),
      tagIds: tagIds.split(',').filter(Boolean).map(Number),
    })
    return this.lastId
  }

  /** What others may see by now, newest first. */
  approved(): PostedMoment[] {
    return this.all.filter(({ postedAt, isPrivate }) => !isPrivate && Date.now() - postedAt >= REVIEW).reverse()
  }

  by(uid: number | undefined): PostedMoment[] {
    return this.all.filter((moment) => moment.uid === uid).sort((one, other) => other.postedAt - one.postedAt)
  }

  /** If the one who asks may see it. */
  find(id: unknown, uid: number | undefined): PostedMoment | undefined {
    return [...this.by(uid), ...this.approved()].find((moment) => moment.id === Number(id))
  }

  setVisibility(uid: number, id: number, isPrivate: boolean): void {
    const moment = this.by(uid).find((one) => one.id === id)
    if (moment) moment.isPrivate = isPrivate
  }

  /** People take back only what is their own. */
  remove(uid: number, id: number): void {
    this.all = this.all.filter((moment) => moment.id !== id || moment.uid !== uid)
  }
}

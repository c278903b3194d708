import type { MomentPost } from '../../src/api/records/posting'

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
}

/** What users have posted since the sandbox started. */
export class PostedMoments {
  private all: PostedMoment[] = []
  private lastId = FIRST_ID - 1

  add(uid: number, isFilm: boolean, post: MomentPost): void {
    const { title, description, url, coverUrl, topicId, landmarkId, tagIds } = post
    this.all.push({
      ...{ id: ++this.lastId, uid, isFilm, title, description, url, coverUrl, postedAt: Date.now() },
      topicId: Number(topicId),
      landmarkId: Number(landmarkId),
      tagIds: tagIds.split(',').filter(Boolean).map(Number),
    })
  }

  /** What others may see by now, newest first. */
  approved(): PostedMoment[] {
    return this.all.filter(({ postedAt }) => Date.now() - postedAt >= REVIEW).reverse()
  }

  /** People take back only what is their own. */
  remove(uid: number, id: number): void {
    this.all = this.all.filter((moment) => moment.id !== id || moment.uid !== uid)
  }
}

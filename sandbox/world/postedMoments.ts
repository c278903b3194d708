import type { MomentPost } from '../../src/api/records/posting'
import { idsFrom } from './numbered'

type Post = Pick<MomentPost, 'title' | 'description' | 'url' | 'coverUrl' | 'topicId' | 'landmarkId' | 'tagIds'>

export const FIRST_POSTED_ID = 90_001
/** The time in ms that the backend's editors need to approve a moment. */
const REVIEW = 5000

export interface PostedMoment extends Pick<MomentPost, 'title' | 'description' | 'url' | 'coverUrl'> {
  id: number
  /** The author's user id. */
  uid: number
  isFilm: boolean
  topicId: number
  landmarkId: number
  tagIds: number[]
  postedAt: number
  /** True when only the author can see the moment. */
  isPrivate: boolean
}

const newestFirst = (one: PostedMoment, other: PostedMoment) => other.postedAt - one.postedAt

/** The moments that users have posted since the sandbox started. */
export class PostedMoments {
  private all: PostedMoment[] = []
  private readonly newId = idsFrom(FIRST_POSTED_ID)

  /** Answers the id of the new moment. */
  add(uid: number, isFilm: boolean, post: Post, postedAt = Date.now()): number {
    const { title, description, url, coverUrl, topicId, landmarkId, tagIds } = post
    const id = this.newId()
    this.all.push({
      id,
      uid,
      isFilm,
      title,
      description,
      url,
      coverUrl,
      postedAt,
      isPrivate: false,
      topicId: Number(topicId),
      landmarkId: Number(landmarkId),
      tagIds: tagIds.split(',').filter(Boolean).map(Number),
    })
    return id
  }

  /** The moments that everybody may see by now, newest first. */
  approved(): PostedMoment[] {
    return this.all.filter(({ postedAt, isPrivate }) => !isPrivate && Date.now() - postedAt >= REVIEW).sort(newestFirst)
  }

  by(uid: number | undefined): PostedMoment[] {
    return this.all.filter((moment) => moment.uid === uid).sort(newestFirst)
  }

  /** Finds a moment if the user `uid` may see it. */
  find(id: unknown, uid: number | undefined): PostedMoment | undefined {
    return [...this.by(uid), ...this.approved()].find((moment) => moment.id === Number(id))
  }

  setVisibility(uid: number, id: number, isPrivate: boolean): void {
    const moment = this.by(uid).find((one) => one.id === id)
    if (moment) moment.isPrivate = isPrivate
  }

  /** Removes a moment if the user `uid` has posted it. */
  remove(uid: number, id: number): void {
    this.all = this.all.filter((moment) => moment.id !== id || moment.uid !== uid)
  }
}

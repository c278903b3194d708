/*
 * Follows one posted moment on a fake clock from waiting to approved, hidden, shown again and
 * removed.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { PostedMoments } from './postedMoments'

afterEach(() => void vi.useRealTimers())

test('a moment shows once the editors have approved it, and only its author can hide or remove it', () => {
  vi.useFakeTimers()
  const posted = new PostedMoments()
  const post = {
    title: '早',
    description: '',
    url: 'a',
    coverUrl: 'a',
    topicId: '9001',
    landmarkId: null,
    tagIds: '3,4',
  }
  posted.add(1, false, post)
  expect(posted.approved()).toEqual([])
  // Exactly the approval time, which is enough because `approved` compares with >=.
  vi.advanceTimersByTime(5000)
  const [moment] = posted.approved()
  // The text '9001' becomes a number, null becomes 0 and '3,4' becomes a list.
  expect(moment).toMatchObject({ uid: 1, topicId: 9001, landmarkId: 0, tagIds: [3, 4] })
  posted.setVisibility(1, moment!.id, true)
  expect([posted.approved(), posted.find(moment!.id, 2), posted.by(1)]).toEqual([[], undefined, [moment]])
  posted.setVisibility(1, moment!.id, false)
  // User 2 isn't the author, so nothing is removed.
  posted.remove(2, moment!.id)
  expect(posted.approved()).toHaveLength(1)
  posted.remove(1, moment!.id)
  expect(posted.approved()).toEqual([])
})

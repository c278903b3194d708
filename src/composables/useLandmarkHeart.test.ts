/*
 * Checks what decides a landmark's heart: the record just read, a tap or the login. `read` takes
 * the function that fetches the record, so a tap or its acceptance can be placed in the middle of
 * a read.
 */
import { expect, it, vi } from 'vitest'
import * as landmarkApi from '@/api/landmarkApi'
import type { Landmark } from '@/api/records/landmark'
import { useAppStore } from '@/store'
import { useLandmarkHeart } from './useLandmarkHeart'

const lake: Landmark = { id: 1, toponym: '青海湖' }
const answer = async (isCollect: boolean) => ({ data: { ...lake, isCollect } })

it('shows the heart of the newest record', async () => {
  const { isCollected, read } = useLandmarkHeart(() => lake)
  useAppStore().setLandmarkCollected({ id: 1, collected: true })
  await read(() => answer(false))
  expect(isCollected.value).toBe(false)
})

it('shows a tap at once, and keeps it when records come that lack it', async () => {
  const { isCollected, toggleCollected, read } = useLandmarkHeart(() => lake)
  // Keeps the request open until `accept` is called, so the tap is unanswered during the first two
  // reads.
  let accept = () => {}
  vi.spyOn(landmarkApi, 'addCollectLandmark').mockReturnValue(
    new Promise((resolve) => (accept = () => resolve({ status: 200, msg: '', data: null }))),
  )
  await read(async () => {
    toggleCollected()
    return answer(false)
  })
  expect(isCollected.value).toBe(true)
  await read(() => answer(false))
  expect(isCollected.value).toBe(true)
  // The request is accepted during this read, whose answer still says false; the wait ends once
  // the store holds the id.
  await read(async () => {
    accept()
    await vi.waitFor(() => expect(useAppStore().mapLikeId).toBe(1))
    return answer(false)
  })
  expect(isCollected.value).toBe(true)
})

it('shows nobody the heart that another user has set', () => {
  const store = useAppStore()
  store.login('token')
  store.setUserInfo({ uid: 1 })
  const { isCollected } = useLandmarkHeart(() => ({ id: 2, toponym: '洱海', isCollect: true }))
  expect(isCollected.value).toBe(true)
  // The record still says `isCollect: true`, so the change comes from the logout alone.
  store.logout()
  expect(isCollected.value).toBe(false)
})

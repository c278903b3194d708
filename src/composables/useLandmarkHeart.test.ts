import { expect, it, vi } from 'vitest'
import * as landmarkApi from '@/api/landmarkApi'
import type { Landmark } from '@/api/records/landmark'
import { useAppStore } from '@/store'
import { useLandmarkHeart } from './useLandmarkHeart'

it('shows the heart of the newest record, unless the user has tapped it since that was asked for', async () => {
  const lake: Landmark = { id: 1, toponym: '青海湖' }
  const { isCollected, toggleCollected, read } = useLandmarkHeart(() => lake)
  const answer = async (isCollect: boolean) => ({ data: { ...lake, isCollect } })
  vi.spyOn(landmarkApi, 'addCollectLandmark').mockResolvedValue({ status: 200, msg: '', data: null })

  useAppStore().setLandmarkCollected({ id: 1, collected: true })
  await read(() => answer(false))
  expect(isCollected.value).toBe(false)

  await read(async () => {
    await toggleCollected()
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
  store.logout()
  expect(isCollected.value).toBe(false)
})

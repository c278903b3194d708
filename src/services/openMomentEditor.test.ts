/*
 * Lets a mocked openPage decide whether the landmark handed over through the real storage stays
 * there.
 */
import { expect, it, vi } from 'vitest'
import { openPage } from '@/platform/navigation'
import { storage } from '@/store/storage'
import { openMomentEditor } from './openMomentEditor'

vi.mock('@/platform/navigation', () => ({ openPage: vi.fn() }))

it('hands the landmark to the editor, and forgets it when the user goes back before the editor has come', async () => {
  const lake = { id: 1, name: '青海湖' }
  const handed = () => [storage.get('globalLandId'), storage.get('globalLandTagName')]
  vi.mocked(openPage).mockResolvedValueOnce(true)
  await openMomentEditor('landmark', lake)
  expect(handed()).toEqual([1, '青海湖'])
  vi.mocked(openPage).mockResolvedValueOnce(false)
  await openMomentEditor('landmark', lake)
  // The failed opening clears both keys, including what the first, successful call had left in
  // them.
  expect(handed()).toEqual(['', ''])
})

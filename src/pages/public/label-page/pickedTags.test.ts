/*
 * Checks that `keepTags` keeps storage and store in step when it writes and clears choices, and
 * that the stored choices read back unchanged.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { keepTags, storedChoice, storedTags, topicKeys } from './pickedTags'

const none = { id: '', name: '' }
beforeEach(() => {
  setActivePinia(createPinia())
  // A new pinia does not empty the storage, so keys left by one test would reach the next.
  for (const key of storage.info().keys) storage.remove(key)
})

test('choices are written to the storage and to the store, and can be read again', () => {
  const tags = [
    { id: 12, name: '鹅' },
    { id: 7, name: '湖, 海' },
  ]
  keepTags({ id: 3, name: '早' }, none, tags)
  // The second name has a comma of its own, yet `storedTags` must still give two tags back, not
  // three.
  expect([storage.get('hotTagId'), storage.get('hotTagName')]).toEqual(['12,7', '鹅,湖, 海'])
  expect(useAppStore().hotTagObj).toEqual({ id: [12, 7], name: ['鹅', '湖, 海'] })
  expect(useAppStore().activeTagObj).toEqual({ id: 3, name: '早' })
  expect(storedTags()).toEqual(tags)
  expect(storedChoice(topicKeys)).toEqual({ id: 3, name: '早' })

  // The ids stored by the first call make this empty call clear everything.
  keepTags(none, none, [])
  expect(storage.info().keys).toEqual([])
  expect([useAppStore().hotTagObj, useAppStore().activeTagObj]).toEqual([null, null])
})

test('a kind without a choice and without a stored id stays as it is', () => {
  // Only the name is stored, without its id, so `keepTags` finds nothing to clear.
  storage.set('activeTagName', '早')
  useAppStore().setActiveTagObj({ id: 1, name: '早' })
  keepTags(none, none, [])
  expect(storage.get('activeTagName')).toBe('早')
  expect(useAppStore().activeTagObj).toEqual({ id: 1, name: '早' })
})

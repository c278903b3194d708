import { reactive } from 'vue'
import { getAudioList } from '@/api/audioApi'
import type { AudioListItem } from '@/api/records/audio'
import type { Id } from '@/api/records/common'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { listOf } from '@/utils/listOf'
import { sameId } from '@/utils/sameId'

/** The user's listening list, which the backend keeps; null until it has come. */
export const listening = reactive({ list: null as AudioListItem[] | null })

const MOST = 220

export const placeOf = (courseId: Id | undefined): number =>
  listening.list?.findIndex((entry) => sameId(entry.courseId, courseId)) ?? -1

export function keepIndex(index: number): void {
  useAppStore().setCurPlayIndex(index)
  storage.set('curAudioIndex', index)
}

/** Stores the current entry and its place, which is -1 when the entry has left the list meanwhile. */
export function keepEntry(entry: AudioListItem, index: number): void {
  useAppStore().setCurPlayAudioObj(entry)
  storage.set('curAudioObj', entry)
  keepIndex(index)
}

export function keepList(list: AudioListItem[]): void {
  listening.list = list
  storage.set('audioList', list)
}

/** The removals that are still on their way. A list that is read before they arrive still holds the removed entries. */
let removals: Promise<unknown> = Promise.resolve()
export const tellRemoval = (removal: Promise<unknown>): void =>
  void (removals = Promise.allSettled([removals, removal]))

let asked = 0
/** The number of the request that brought the list. */
let come = 0
/** An empty list is read again, since another phone may have filled it, and so is one whose last request failed. */
export const isOutdated = (): boolean => come < asked || !listening.list?.length

/** Drops an answer that comes after the answer of a later request. */
export async function loadList(): Promise<void> {
  const store = useAppStore()
  const turn = ++asked
  let known: Promise<unknown>
  let list: AudioListItem[]
  do {
    known = removals
    await known
    list = listOf((await getAudioList({ page: 1, limit: MOST })).data)
  } while (known !== removals)
  if (turn < come) return
  come = turn
  keepList(list)
  const current = store.curPlayAudioObj
  if (!current) return
  const place = placeOf(current.courseId)
  keepEntry(list[place] ?? current, place)
}

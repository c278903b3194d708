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

/** The current entry; its place is -1 when the list has lost it meanwhile. */
export function keepEntry(entry: AudioListItem, index: number): void {
  useAppStore().setCurPlayAudioObj(entry)
  storage.set('curAudioObj', entry)
  keepIndex(index)
}

export function keepList(list: AudioListItem[]): void {
  listening.list = list
  storage.set('audioList', list)
}

/** Removals on their way: a list that was read before they arrived would bring the entries back. */
let removals: Promise<unknown> = Promise.resolve()
export const tellRemoval = (removal: Promise<unknown>): void =>
  void (removals = Promise.allSettled([removals, removal]))

let asked = 0
/** The reading that the list came with. */
let come = 0
/** An emptied list may have grown elsewhere; so may one whose last reading failed. */
export const isOutdated = (): boolean => come < asked || !listening.list?.length

/** An answer for another login is dropped, and so is one that a later answer overtook. */
export async function loadList(): Promise<void> {
  const store = useAppStore()
  const login = store.loginCount
  const turn = ++asked
  let known: Promise<unknown>
  let list: AudioListItem[]
  do {
    known = removals
    await known
    list = listOf((await getAudioList({ page: 1, limit: MOST })).data)
  } while (known !== removals)
  if (login !== store.loginCount || turn < come) return
  come = turn
  keepList(list)
  const current = store.curPlayAudioObj
  if (!current) return
  const place = placeOf(current.courseId)
  keepEntry(list[place] ?? current, place)
}

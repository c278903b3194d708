import { ref, shallowRef } from 'vue'
import { getCommunityDetail, getLoginCommunityDetail } from '@/api/homeApi'
import type { Id } from '@/api/records/common'
import type { FilmMoment } from '@/api/records/feeds'
import { useAutoReload } from '@/composables/useAutoReload'
import { showMarksUnderWay } from '@/composables/useMark'
import type { Page } from '@/composables/usePage'
import { toast } from '@/platform/feedback'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { sameId } from '@/utils/sameId'
import { withChanges } from '@/utils/withChanges'
import { firstQuery, readFilms } from './feedQuery'

/** At least this many films are loaded after the shown one. */
const AHEAD = 3

/** The films of the feed, page by page. `started` is called for each new list. */
export function useFilmFeed({ query, forView }: Page, started: () => void) {
  const store = useAppStore()
  const films = shallowRef<FilmMoment[]>([])
  const state = ref<'coming' | 'there' | 'empty' | 'failed'>('coming')
  const failure = shallowRef<unknown>()
  let asked = firstQuery(query, storage.get('deviceUniqueId'))
  let isAsking = false
  /** Counts the reloads, so that answers from before the last one are dropped. */
  let round = 0
  /** The user for whom each film was loaded, since likes and collects belong to the user. */
  const readFor = new Map<string, Id>()

  /** Answers true when films have loaded. After a failure the same page loads again next time. */
  async function readPage(): Promise<boolean> {
    const own = round
    const { reader } = store
    const answer = await forView(readFilms(query, { ...asked, page: asked.page + 1 }, store.isLogin))
    if (own !== round) return false
    asked = answer.asked
    for (const { id } of answer.films) readFor.set(String(id), reader)
    films.value = [...films.value, ...answer.films]
    showMarksUnderWay()
    return answer.films.length > 0
  }

  async function load(): Promise<void> {
    const own = (round += 1)
    isAsking = false
    state.value = 'coming'
    try {
      const came = await readPage()
      if (own !== round) return
      state.value = came ? 'there' : 'empty'
    } catch (caught) {
      if (own !== round) return
      failure.value = caught
      state.value = 'failed'
      return
    }
    if (state.value === 'empty') return void toast('没有更多内容了', { ms: 2000 })
    started()
    void more(0)
  }

  /** Call it at each swipe. */
  async function more(shown: number): Promise<void> {
    if (isAsking || state.value !== 'there') return
    const own = round
    isAsking = true
    try {
      while (own === round && films.value.length - 1 - shown < AHEAD && (await readPage()));
    } catch {
      // The next swipe tries again.
    }
    if (own === round) isAsking = false
  }

  const change = (id: Id, fields: Partial<FilmMoment>): void =>
    void (films.value = films.value.map((one) => (sameId(one.id, id) ? { ...one, ...fields } : one)))

  /** Loads the likes, collects and follows of a film again, if the film was loaded for another user. */
  async function readMarks(before: FilmMoment): Promise<void> {
    const { id } = before
    const { reader } = store
    if (readFor.get(String(id)) === reader) return
    readFor.set(String(id), reader)
    const read = store.isLogin ? getLoginCommunityDetail : getCommunityDetail
    const answer = await forView(read(id)).catch(() => null)
    const film = films.value.find((one) => one.id === id)
    if (!answer?.data?.storeInfo || !film || reader !== store.reader) return
    const { userLike, likeCount, userCollect, collectionCount, owner = film.owner } = answer.data.storeInfo
    const newest = { ...before, userLike, likeCount, userCollect, collectionCount, owner }
    change(id, withChanges(newest, before, film))
  }

  useAutoReload(() => state.value === 'failed', load)

  return {
    films,
    state,
    failure,
    load,
    more,
    /** Begins again at the first page, and no longer with the film that the page was opened for. */
    reload(): Promise<void> {
      films.value = []
      asked = { ...firstQuery(query, storage.get('deviceUniqueId')), id: 0 }
      return load()
    },
    /** Changes the fields of each film with this id. */
    change,
    readMarks,
  }
}

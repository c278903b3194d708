/*
 * Loads the episodes and, if the query names a collection, its record, and keeps track of the
 * chosen episode. The chosen id is the shared state: the current place and the episode are
 * computed from it and the loaded list. When episodes arrive, the shown one goes through the same
 * choice as a tap, so it too is counted and leaves a footprint. Later changes replace records in
 * the list instead of writing into them.
 */
import { computed, ref } from 'vue'
import {
  getCollectInfo,
  getCourseById,
  getCourseByIdLogin,
  getCourseListV5,
  getLoginCollectInfo,
  getLoginCourseListV5,
} from '@/api/courseApi'
import type { Id } from '@/api/records/common'
import type { Course } from '@/api/records/courses'
import type { Page } from '@/composables/usePage'
import { listed, useRecord } from '@/composables/useRecord'
import { leaveFootprint } from '@/services/footprint'
import { useAppStore } from '@/store'
import { deviceUniqueId } from '@/store/deviceUniqueId'
import { listOf } from '@/utils/listOf'
import { countOf } from '@/utils/looseFields'
import { sameId } from '@/utils/sameId'

/** The episodes of a collection, or a single course, depending on the page's query. */
export function useEpisodes(page: Page) {
  const { query } = page
  const store = useAppStore()
  const collectIds = query.id ?? ''
  /** The id of the episode that was chosen last; '' for the first one. */
  const chosen = ref<Id>(query.courseId || (collectIds ? '' : (query.videoid ?? '')))

  async function readEpisodes(): Promise<{ data: Course[] }> {
    if (collectIds) {
      const read = store.isLogin ? getLoginCourseListV5 : getCourseListV5
      return listed(read({ collectIds, type: 'video', deviceId: deviceUniqueId() }))
    }
    // Without a collection and a course id there is nothing to ask for, so the list is empty and
    // no request goes out.
    if (!chosen.value) return { data: [] }
    const { data } = await (store.isLogin ? getCourseByIdLogin : getCourseById)(chosen.value, 0)
    return { data: data ? [data] : [] }
  }
  const readCollection = () => (store.isLogin ? getLoginCollectInfo : getCollectInfo)({ id: collectIds })

  const options = { tell: () => {}, renewsWithLogin: true }
  const ofCollection = useRecord(page, readCollection, options)
  const ofEpisodes = useRecord(page, readEpisodes, {
    ...options,
    // The episode and the choice are declared further down. That works because the read is
    // asynchronous and cannot answer before the setup has run through.
    arrived: () => episode.value && choose(episode.value.id),
  })
  const { record: collection } = ofCollection
  const { record: episodes } = ofEpisodes
  if (collectIds) void ofCollection.load()
  void ofEpisodes.load()

  const current = computed(() => {
    const place = listOf(episodes.value).findIndex(({ id }) => sameId(id, chosen.value))
    // An id that is empty or not in the list gives -1, which becomes 0, the first episode.
    return Math.max(0, place)
  })
  const episode = computed(() => episodes.value?.[current.value])

  function change(isMeant: (episode: Course) => boolean, fields: Partial<Course>): void {
    episodes.value = episodes.value?.map((one) => (isMeant(one) ? { ...one, ...fields } : one)) ?? null
  }

  /** Each episode counts only once in a visit. */
  const browsed = new Set<string>()
  function choose(id: Id): void {
    // Must come first, since the episode read below is computed from this id. Before the list is
    // there, only the choice is kept.
    chosen.value = id
    if (!episode.value || browsed.has(String(id))) return
    browsed.add(String(id))
    change((one) => sameId(one.id, id), { visit: countOf(episode.value.visit) + 1 })
    leaveFootprint({ collectId: collectIds, courseId: id }, { asUser: store.isLogin })
  }

  return {
    collectIds,
    episodes,
    collection,
    current,
    episode,
    hasFailed: computed(() => ofEpisodes.state.value === 'failed' && !episodes.value),
    failure: ofEpisodes.failure,
    loadMissing: () => [ofCollection, ofEpisodes].forEach(({ state, load }) => state.value === 'failed' && load()),
    choose,
    changeEpisode: (id: Id, fields: Partial<Course>) => change((one) => sameId(one.id, id), fields),
    /** Shows the follow at each episode of that author and at the collection. */
    showFollowed(userId: Id, followState: boolean): void {
      change((one) => sameId(one.userId, userId), { followState })
      const own = collection.value
      // A collection without a user id takes the follow of whichever author was passed, since the
      // id is then compared with itself.
      if (own && sameId(own.userId ?? userId, userId)) collection.value = { ...own, followState }
    },
  }
}

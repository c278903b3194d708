import { computed, ref, shallowRef, watch } from 'vue'
import {
  getCollectInfo,
  getCourseById,
  getCourseByIdLogin,
  getCourseListV5,
  getLoginCollectInfo,
  getLoginCourseListV5,
} from '@/api/courseApi'
import type { Id } from '@/api/records/common'
import type { CollectInfo, Course } from '@/api/records/courses'
import { useAutoReload } from '@/composables/useAutoReload'
import type { Page } from '@/composables/usePage'
import { leaveFootprint } from '@/services/footprint'
import { useAppStore } from '@/store'
import { deviceUniqueId } from '@/store/deviceUniqueId'
import { listOf } from '@/utils/listOf'
import { sameId } from '@/utils/sameId'
import { withChanges } from '@/utils/withChanges'

/** The episodes of a collection, or a single course, depending on the page's query. */
export function useEpisodes({ query, forView }: Page) {
  const store = useAppStore()
  const collectIds = query.id ?? ''
  const courseId = query.courseId || (collectIds ? '' : (query.videoid ?? ''))

  /** Null until the episodes have loaded. */
  const episodes = shallowRef<Course[] | null>(null)
  const collection = shallowRef<CollectInfo | null>(null)
  const current = ref(0)
  const episode = computed(() => episodes.value?.[current.value])
  const missing = ref({ episodes: false, collection: false })

  async function readEpisodes(): Promise<Course[]> {
    if (collectIds) {
      const read = store.isLogin ? getLoginCourseListV5 : getCourseListV5
      return listOf((await read({ collectIds, type: 'video', deviceId: deviceUniqueId() })).data)
    }
    if (!courseId) return []
    const { data } = await (store.isLogin ? getCourseByIdLogin : getCourseById)(courseId, 0)
    return data ? [data] : []
  }

  /** Drops an answer for an earlier user, since the data loads again after a login or logout. */
  async function load<T>(part: keyof typeof missing.value, read: () => Promise<T>, keep: (data: T) => void) {
    const { reader } = store
    missing.value[part] = false
    try {
      const data = await forView(read())
      if (reader === store.reader) keep(data)
    } catch {
      if (reader === store.reader) missing.value[part] = true
    }
  }
  function loadEpisodes() {
    const before = episodes.value
    return load('episodes', readEpisodes, (list) => {
      const wanted = episode.value?.id ?? courseId
      const place = list.findIndex(({ id }) => sameId(id, wanted))
      current.value = Math.max(0, place)
      episodes.value = withChanges(list, before, episodes.value ?? list)
      addFoot()
    })
  }
  function loadCollection() {
    const before = collection.value
    return load(
      'collection',
      async () => (await (store.isLogin ? getLoginCollectInfo : getCollectInfo)({ id: collectIds })).data,
      (newest) => (collection.value = newest && withChanges(newest, before, collection.value ?? newest)),
    )
  }
  function loadAll(): void {
    if (collectIds) void loadCollection()
    void loadEpisodes()
  }
  function loadMissing(): void {
    if (missing.value.collection) void loadCollection()
    if (missing.value.episodes) void loadEpisodes()
  }
  loadAll()
  watch(() => store.reader, loadAll)
  useAutoReload(() => missing.value.episodes || missing.value.collection, loadMissing)

  function change(isMeant: (episode: Course) => boolean, fields: Partial<Course>): void {
    episodes.value = episodes.value?.map((one) => (isMeant(one) ? { ...one, ...fields } : one)) ?? null
  }

  /** Each episode counts only once in a visit. */
  const browsed = new Set<string>()
  function addFoot(): void {
    if (!episode.value || browsed.has(String(episode.value.id))) return
    const { id, visit } = episode.value
    browsed.add(String(id))
    change((one) => sameId(one.id, id), { visit: (Number(visit) || 0) + 1 })
    leaveFootprint({ collectId: collectIds, courseId: id }, { asUser: store.isLogin })
  }

  return {
    collectIds,
    episodes,
    collection,
    current,
    episode,
    hasFailed: computed(() => missing.value.episodes && !episodes.value),
    loadMissing,
    addFoot,
    changeEpisode: (id: Id, fields: Partial<Course>) => change((one) => sameId(one.id, id), fields),
    /** Shows the follow at each episode of that author and at the collection. */
    showFollowed(userId: Id, followState: boolean): void {
      change((one) => sameId(one.userId, userId), { followState })
      const own = collection.value
      if (own && sameId(own.userId ?? userId, userId)) collection.value = { ...own, followState }
    },
  }
}

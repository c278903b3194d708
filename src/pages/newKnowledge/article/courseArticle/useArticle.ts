import { computed, ref, watch } from 'vue'
import {
  getCollectInfo,
  getCourseById,
  getCourseByIdLogin,
  getCourseListV5,
  getLoginCollectInfo,
  getLoginCourseListV5,
} from '@/api/courseApi'
import { getExperienceByContentId } from '@/api/goodsApi'
import { newVerifyToken } from '@/api/homeApi'
import type { Id } from '@/api/records/common'
import type { CollectInfo, Course } from '@/api/records/courses'
import type { Page } from '@/composables/usePage'
import { found, listed, useRecord } from '@/composables/useRecord'
import { isIos } from '@/platform/device'
import { onPageShow } from '@/platform/lifecycle'
import { leaveFootprint } from '@/services/footprint'
import { useAppStore } from '@/store'
import { tellUnlessOffline } from '@/utils/errors'
import { experiencesIn } from '@/utils/experiencesIn'
import { listOf } from '@/utils/listOf'
import { sameId } from '@/utils/sameId'
import { posterText } from './articleBody'

/**
 * The article of the page, with its collection and related contents. `choose` shows another article in its place.
 * `arrived` is called after each loading.
 */
export function useArticle(page: Page, arrived: (article: Course) => void) {
  const { query, forView, isInFront } = page
  const store = useAppStore()
  const collectId: Id = query.collectIds || 0
  /** The id of the article that was chosen last. */
  let articleId: Id = query.id ?? ''
  /** False while another article loads. */
  const isShown = ref(false)

  /** The user whose account the backend has found in order. */
  let accepted: Id = ''
  async function isAccountInOrder(): Promise<boolean> {
    const { reader } = store
    if (!reader || reader === accepted) return Boolean(reader)
    const answer = await forView(newVerifyToken()).catch(() => null)
    if (String(answer?.data) === '0') accepted = reader
    return reader === accepted
  }

  async function askForArticle(id: Id): Promise<{ data: Course }> {
    const read = (await isAccountInOrder()) ? getCourseByIdLogin : getCourseById
    const { data } = await found(read(id, collectId))
    return { data: { ...data, id: data.id ?? id } }
  }
  const askForCollection = async (id: Id) =>
    id ? (store.isLogin ? getLoginCollectInfo : getCollectInfo)({ id }) : { data: null }
  const askForList = (collectIds: Id) =>
    listed((store.isLogin ? getLoginCourseListV5 : getCourseListV5)({ collectIds, type: 'articlePicture' }))
  const askForExperiences = async (id: Id) => ({ data: experiencesIn((await getExperienceByContentId({ id })).data) })

  const tell = tellUnlessOffline
  const {
    record: article,
    state,
    failure,
    loadOf: readArticle,
  } = useRecord(page, askForArticle, { tell, arrived: goOn })
  const { record: collection, loadOf: readCollection } = useRecord<CollectInfo>(page, askForCollection, { tell })
  const { record: list, loadOf: readList } = useRecord(page, askForList, { tell })
  const { record: experiences, loadOf: readExperiences } = useRecord(page, askForExperiences, { tell: () => {} })
  const related = computed(() => listOf(list.value).filter(Boolean))

  const markOpened = () => leaveFootprint({ collectId, courseId: articleId }, { asUser: store.isLogin })

  async function load(): Promise<void> {
    markOpened()
    await isAccountInOrder()
    if (collectId) {
      void readCollection(collectId)
      await readList(collectId)
    }
    await readArticle(articleId)
  }

  function goOn(record: Course): void {
    const { id, collectIds, collectList } = record
    isShown.value = true
    if (isInFront()) keepForPoster()
    void readExperiences(id)
    arrived(record)
    const [first] = listOf(collectList)
    if (first || !collectId || !collection.value) void readCollection(first?.id ?? collectId)
    if (collectIds && !related.value.length) void readAgain(collectIds)
  }

  /** An article may load before its collection. Once the collection is there, the article loads again. */
  async function readAgain(collectIds: Id): Promise<void> {
    await readList(collectIds)
    if (related.value.some(({ id }) => sameId(id, articleId))) await readArticle(articleId)
  }

  /** Stores the article for the poster page. Only the reader in front does so. */
  function keepForPoster(): void {
    const record = article.value
    if (record) store.setArticleContent({ ...record, content: posterText(String(record.content ?? ''), isIos()) })
  }
  onPageShow(keepForPoster)

  /** Shows another article in place of this one. */
  function choose(id: Id): void {
    if (sameId(id, articleId)) return
    articleId = id
    isShown.value = false
    markOpened()
    void readArticle(id)
  }

  /** Changes the article, unless another one has taken its place. */
  function change(id: Id, fields: Partial<Course>): void {
    if (sameId(article.value?.id, id)) article.value = { ...article.value!, ...fields }
  }

  watch(() => store.reader, load)
  void load()

  return {
    article,
    collection,
    collectId,
    related,
    experiences,
    isShown,
    hasFailed: computed(() => state.value === 'failed' && !isShown.value),
    failure,
    load,
    choose,
    change,
  }
}

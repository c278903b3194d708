import { ref, shallowRef, watch } from 'vue'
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
import type { Experience } from '@/api/records/experience'
import { useAutoReload } from '@/composables/useAutoReload'
import type { Page } from '@/composables/usePage'
import { useReread } from '@/composables/useReread'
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
export function useArticle({ query, forView, isInFront }: Page, arrived: (article: Course) => void) {
  const store = useAppStore()
  const collectId: Id = query.collectIds || 0
  /** The id of the article that was chosen last. */
  const articleId = ref<Id>(query.id ?? '')
  const ofArticle = useReread<Course>()
  const ofCollection = useReread<CollectInfo>()
  const [article, collection] = [ofArticle.record, ofCollection.record]
  const related = shallowRef<Course[]>([])
  const experiences = shallowRef<Experience[]>([])
  const hasFailed = ref(false)
  /** False while another article loads. */
  const isShown = ref(false)

  /** An answer no longer counts once another article or a reload was asked for. */
  let turn = 0
  let isAccountInOrder = false
  function ask<T>(answer: Promise<{ data: T }>): Promise<T> {
    const asked = turn
    return new Promise((resolve, reject) => {
      forView(answer).then(
        ({ data }) => asked === turn && resolve(data),
        (failure) => asked === turn && reject(failure),
      )
    })
  }

  const markOpened = () => leaveFootprint({ collectId, courseId: articleId.value }, { asUser: store.isLogin })

  async function load(): Promise<void> {
    turn += 1
    hasFailed.value = false
    markOpened()
    ofArticle.forgetChanges()
    ofCollection.forgetChanges()
    isAccountInOrder = false
    if (store.isLogin) {
      isAccountInOrder = await ask(newVerifyToken()).then(
        (state) => String(state) === '0',
        () => false,
      )
    }
    if (collectId) {
      void readCollection(collectId)
      await readList(collectId)
    }
    await readArticle()
  }

  async function readCollection(id: Id): Promise<void> {
    try {
      ofCollection.take(await ask((store.isLogin ? getLoginCollectInfo : getCollectInfo)({ id })))
    } catch (failure) {
      tellUnlessOffline(failure)
    }
  }

  async function readList(collectIds: Id): Promise<void> {
    const read = store.isLogin ? getLoginCourseListV5 : getCourseListV5
    try {
      related.value = listOf(await ask(read({ collectIds, type: 'articlePicture' }))).filter(Boolean)
    } catch (failure) {
      tellUnlessOffline(failure)
    }
  }

  async function readArticle(): Promise<void> {
    const read = isAccountInOrder ? getCourseByIdLogin : getCourseById
    try {
      const record = await ask(read(articleId.value, collectId))
      if (!record) throw { msg: '没有数据哦~' }
      ofArticle.take({ ...record, id: record.id ?? articleId.value })
      isShown.value = true
    } catch (failure) {
      hasFailed.value = !isShown.value
      return tellUnlessOffline(failure)
    }
    goOn(article.value!)
  }

  function goOn(record: Course): void {
    const { id, collectIds, collectList } = record
    if (isInFront()) keepForPoster()
    void readExperiences(id)
    arrived(record)
    const [first] = listOf(collectList)
    if (first) void readCollection(first.id)
    else if (!collectId) collection.value = null
    else if (!collection.value) void readCollection(collectId)
    if (collectIds && !related.value.length) void readAgain(collectIds)
  }

  /** An article may load before its collection. Once the collection is there, the article loads again. */
  async function readAgain(collectIds: Id): Promise<void> {
    await readList(collectIds)
    if (related.value.some(({ id }) => sameId(id, articleId.value))) await readArticle()
  }

  async function readExperiences(id: Id): Promise<void> {
    experiences.value = await ask(getExperienceByContentId({ id })).then(experiencesIn, () => [])
  }

  /** Stores the article for the poster page. Only the reader in front does so. */
  function keepForPoster(): void {
    const record = article.value
    if (record) store.setArticleContent({ ...record, content: posterText(String(record.content ?? ''), isIos()) })
  }
  onPageShow(keepForPoster)

  /** Shows another article in place of this one. */
  function choose(id: Id): void {
    if (sameId(id, articleId.value)) return
    turn += 1
    articleId.value = id
    isShown.value = hasFailed.value = false
    markOpened()
    void readArticle()
  }

  /** Changes the article, unless another one has taken its place. */
  function change(id: Id, fields: Partial<Course>): void {
    if (sameId(article.value?.id, id)) article.value = { ...article.value!, ...fields }
  }

  watch(() => store.reader, load)
  useAutoReload(() => hasFailed.value, load)
  void load()

  return { article, collection, collectId, related, experiences, isShown, hasFailed, load, choose, change }
}

import { ref, watch, type ShallowRef } from 'vue'
import { addArticleAudio, addCollectAudio } from '@/api/audioApi'
import type { Course } from '@/api/records/courses'
import { useSubmit } from '@/composables/useSubmit'
import { showLoading, toast } from '@/platform/feedback'
import { listenTo } from '@/services/listening'
import { listening, loadList, placeOf } from '@/services/listening/list'
import { preLoginFun } from '@/services/preLogin'
import { useAppStore } from '@/store'
import { handleErrorMessage } from '@/utils/errors'
import { sameId } from '@/utils/sameId'

interface Sound {
  article: ShallowRef<Course | null>
  step: (name: 'audio_play' | 'audio_add' | 'audio_list', extra?: Record<string, string>) => void
}

/** Reads the article aloud and adds it to the user's listening list. */
export function useArticleSound({ article, step }: Sound) {
  const store = useAppStore()
  const showsList = ref(false)
  const extraOf = ({ collectIds }: Course) => ({ audioCollectId: String(collectIds ?? '') })

  /** Adds the article with its whole collection. Answers false if it failed. */
  async function addToList({ id, collectIds }: Course): Promise<boolean> {
    try {
      await (collectIds ? addCollectAudio({ collectId: collectIds }) : addArticleAudio({ courseId: id }))
    } catch (refusal) {
      handleErrorMessage(refusal)
      return false
    }
    const shown = article.value
    if (shown && sameId(shown.id, id)) article.value = { ...shown, addArticleAudioState: true }
    return true
  }

  /** An article leaves the list when it was heard to its end, or when the user removes it. */
  watch(
    [() => placeOf(article.value?.id) >= 0, () => article.value?.id],
    ([addArticleAudioState, id], [, before]) => {
      if (article.value && listening.list && id === before) article.value = { ...article.value, addArticleAudioState }
    },
    { flush: 'sync' },
  )

  async function begin(record: Course): Promise<void> {
    if (await listenTo(record, addToList(record))) showsList.value = true
  }
  const { busy: listens, submit: listen } = useSubmit(async () => {
    const record = article.value!
    step('audio_play', extraOf(record))
    if (!store.isLogin) return preLoginFun()
    await showLoading(begin(record))
  })

  const { busy: adds, submit: add } = useSubmit(async () => {
    const record = article.value!
    if (!store.isLogin) return preLoginFun()
    step('audio_add', extraOf(record))
    if (await showLoading(addToList(record))) await loadList().catch(() => {})
  })

  /** A tap on the next article counts also while the request for the former one is on its way. */
  watch(
    () => article.value?.id,
    () => (listens.value = adds.value = false),
  )

  function tellListed(): void {
    step('audio_list')
    // The third character is a radical that looks like 入. It must stay as it is.
    void toast('已加⼊收听列表', { ms: 2000 })
  }

  return { showsList, listen, add, tellListed }
}

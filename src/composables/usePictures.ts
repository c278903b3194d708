import { ref, type Ref } from 'vue'
import { askUser, showLoading } from '@/platform/feedback'
import { pickPictures } from '@/platform/media'
import { namedMedia } from '@/services/pickMedia'
import { uploadAll } from '@/services/uploadFile'
import { until } from '@/utils/until'
import { usePage } from './usePage'
import { useSubmit } from './useSubmit'
import { useWriting } from './useWriting'

const failed = { title: '上传图片失败', content: '请检查网络情况', confirmText: '重试' }

/** Pictures that go with a form: each is uploaded when it is picked. The user decides about a second try. */
export function usePictures(max: number, loadingText?: string) {
  const { forView, isInFront } = usePage()
  const beginWriting = useWriting()
  /** Their public addresses. */
  const pictures: Ref<string[]> = ref([])

  const { busy, submit: add } = useSubmit(async () => {
    beginWriting()
    const picked = await pickPictures(max - pictures.value.length)
    let missing = picked.map(({ path }) => namedMedia(path))
    while (missing.length) {
      const { uploaded } = await forView(showLoading(uploadAll('img', missing), loadingText, true))
      pictures.value.push(...uploaded.map(({ src }) => src))
      missing = missing.filter(({ src }) => !uploaded.some(({ path }) => path === src))
      if (!missing.length) return
      // The user may have opened another page meanwhile, which would take the question for its own.
      await until(isInFront)
      if (!(await askUser(failed))) return
    }
  })

  return { pictures, busy, add, remove: (index: number) => void pictures.value.splice(index, 1) }
}

import { ref, type Ref } from 'vue'
import { showLoading, toast } from '@/platform/feedback'
import { pickPictures } from '@/platform/media'
import { namedMedia } from '@/services/pickMedia'
import { uploadAll } from '@/services/uploadFile'
import { errorText } from '@/utils/errors'
import { useSubmit } from './useSubmit'

/** Pictures that go with a form: each is uploaded when it is picked. They keep the order in which they were picked. */
export function usePictures(max: number, loadingText?: string) {
  /** Their public addresses. */
  const pictures: Ref<string[]> = ref([])

  const { busy, submit: add } = useSubmit(async () => {
    const picked = await pickPictures(max - pictures.value.length)
    if (!picked.length) return
    const files = picked.map(({ path }) => namedMedia(path))
    const { failure, uploaded } = await showLoading(uploadAll('img', files), loadingText, true)
    pictures.value.push(...uploaded.map(({ src }) => src))
    if (failure) void toast(errorText(failure, '上传图片失败'), { ms: 2000 })
  })

  return { pictures, busy, add, remove: (index: number) => void pictures.value.splice(index, 1) }
}

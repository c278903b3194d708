import { ref, type Ref } from 'vue'
import { showLoading, toast } from '@/platform/feedback'
import { pickPictures } from '@/platform/media'
import { batchUploadFile } from '@/services/uploadFile'
import { errorText } from '@/utils/errors'
import { randomSign } from '@/utils/randomSign'
import { useSubmit } from './useSubmit'

/** Pictures that go with a form: each is uploaded when it is picked. They keep the order in which they were picked. */
export function usePictures(max: number, loadingText?: string) {
  /** Their public addresses. */
  const pictures: Ref<string[]> = ref([])

  const { busy, submit: add } = useSubmit(async () => {
    const picked = await pickPictures(max - pictures.value.length)
    if (!picked.length) return
    const files = picked.map(({ path }) => ({ name: `${randomSign(3)}.${path.split('.').pop()}`, src: path }))
    await showLoading(upload(files), loadingText, true)
  })

  const upload = (files: Parameters<typeof batchUploadFile>[1]) =>
    new Promise<void>((done) =>
      batchUploadFile('img', files, (state, uploaded) => {
        if (!Array.isArray(uploaded)) return
        pictures.value.push(...uploaded.map(({ src }) => src))
        if (state) void toast(errorText(state, '上传图片失败'), { ms: 2000 })
        done()
      }),
    )

  return { pictures, busy, add, remove: (index: number) => void pictures.value.splice(index, 1) }
}

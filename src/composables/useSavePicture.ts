import { isIos } from '@/platform/device'
import { showLoading, toast } from '@/platform/feedback'
import { pictureInfo, saveToAlbum } from '@/platform/media'
import { useSubmit } from './useSubmit'

/** Saves a picture and answers the message for the user. */
async function keep(src: string): Promise<string> {
  const path = await pictureInfo(src).then(
    (picture) => picture.path,
    () => '',
  )
  if (!path) return '下载失败'
  return saveToAlbum(path).then(
    () => '图片保存成功',
    () => '保存失败',
  )
}

/**
 * Puts a picture into the phone's album. `askPermission` opens the page's `PermissionExplainPopup`, which calls `save`
 * once it is granted; iPhones ask by themselves.
 */
export function useSavePicture(address: () => string | undefined, askPermission: () => Promise<void> | undefined) {
  const { busy: isSaving, submit: save } = useSubmit(async () => {
    const src = address()
    if (src) void toast(await showLoading(keep(src), '图片下载中', true))
  })

  async function start(): Promise<void> {
    if (isSaving.value) return
    if (isIos()) return save()
    await new Promise((resolve) => setTimeout(resolve, 100))
    await askPermission()
  }

  return { isSaving, start, save }
}

/*
 * Leads from the choice of a source to the new avatar: `change` asks for the source, `pick` gets
 * the picture and opens the cropper, and `take` uploads the cut picture. On iOS `change` goes
 * straight on to `pick`; elsewhere it opens the permission helper and ends, and `pick` has to be
 * called from outside. `source` carries the choice across that gap.
 */
import { nextTick, ref, type Ref } from 'vue'
import { usePage } from '@/composables/usePage'
import { isIos } from '@/platform/device'
import { chooseAction, showLoading, showLoadingIfSlow, toast } from '@/platform/feedback'
import type { LocalPath } from '@/platform/files'
import { pickPictures } from '@/platform/media'
import type { PermissionId } from '@/platform/phoneShell'
import { namedMedia } from '@/services/pickMedia'
import { uploadAll } from '@/services/uploadFile'
import { errorText } from '@/utils/errors'
import { until } from '@/utils/until'

export interface OpenCropper {
  open(path: LocalPath): Promise<void>
  close(): void
}
interface Helpers {
  permission: Readonly<Ref<{ open(): unknown } | null>>
  cropper: Readonly<Ref<OpenCropper | null>>
}

/** Changes the avatar: the user takes or picks a picture and cuts it to a square, and it is uploaded at once. */
export function useAvatar(avatar: Ref<string>, { permission, cropper }: Helpers) {
  const { forView } = usePage()
  const permissionID = ref<PermissionId | ''>('')
  let source: 'camera' | 'album' = 'album'

  async function change(): Promise<void> {
    const choice = await chooseAction(['拍摄', '相册选取'])
    if (!choice) return
    // The choices count from 1, so 1 is "拍摄". No choice has already ended the change above.
    source = choice === 1 ? 'camera' : 'album'
    if (isIos()) return pick()
    permissionID.value = choice === 1 ? 'CAMERA' : 'WRITE_EXTERNAL_STORAGE'
    // Lets Vue render the new `permissionID` before the helper opens.
    await nextTick()
    permission.value?.open()
  }

  async function pick(): Promise<void> {
    const [picked] = await pickPictures(1, source)
    if (!picked) return
    // The code of the cropper may still be on its way.
    await showLoadingIfSlow(until(() => Boolean(cropper.value)))
    await cropper.value!.open(picked.path)
  }

  async function upload(path: LocalPath): Promise<void> {
    const { failure, uploaded } = await forView(uploadAll('img', [namedMedia(path)]))
    const [picture] = uploaded
    // Returns before the cropper is closed, so after a failed upload it stays open and the old
    // avatar remains.
    if (!picture) return void toast(errorText(failure, '上传图片失败'), { ms: 2000 })
    avatar.value = picture.src
    cropper.value?.close()
  }

  return { permissionID, change, pick, take: (path: LocalPath) => showLoading(upload(path), '上传中……', true) }
}

import { ref, shallowRef, watch } from 'vue'
import { getCommunityDetail, getImageInfo, getLoginCommunityDetail } from '@/api/homeApi'
import type { Moment } from '@/api/records/feeds'
import { useAutoReload } from '@/composables/useAutoReload'
import type { Page } from '@/composables/usePage'
import { useReread } from '@/composables/useReread'
import { device } from '@/platform/device'
import { download, type LocalPath } from '@/platform/files'
import { isWebAddress } from '@/services/openAddress'
import { useAppStore } from '@/store'
import { tellUnlessOffline } from '@/utils/errors'
import { momentText } from '@/utils/momentText'
import { processedPicture } from '@/utils/pictureAddress'
import { picturesIn, shownSize, type Size } from './pictureSizes'

export interface ShownPicture extends Size {
  src: string
  /** The picture's copy on the phone, if there is one. */
  localPath?: LocalPath
}

/** In ms. The moment does not wait longer for the size of a picture. */
const PATIENCE = 3000

/** The moment of the page. It shows once its pictures' sizes are known. `arrived` is called after each loading. */
export function useMoment({ query, forView, later }: Page, arrived: () => void) {
  const store = useAppStore()
  const { record: moment, take, forgetChanges } = useReread<Moment>()
  const pictures = shallowRef<ShownPicture[]>([])
  const isShown = ref(false)
  const hasFailed = ref(false)

  /** The list that led here has shown the cover, so the phone has it already. */
  let cover: LocalPath | undefined
  async function fetchCover(address: string): Promise<void> {
    const { status, path } = await download(processedPicture(address, 'imageView2/1/q/75'))
    if (status === 200) cover = path
  }
  const { coverUrlLocal = '' } = query
  if (isWebAddress(coverUrlLocal)) fetchCover(coverUrlLocal).catch(() => {})

  async function measured(src: string): Promise<ShownPicture> {
    const { windowWidth: width, windowHeight: height } = device()
    const tooLate = new Promise<null>((resolve) => later(PATIENCE, () => resolve(null)))
    const size = getImageInfo({ url: src }).then(({ data }) => data)
    const picture = await Promise.race([size, tooLate]).catch(() => null)
    return { src, ...shownSize(picture, { width, height }) }
  }

  /** An answer no longer counts once the moment is loaded again. */
  let turn = 0
  async function load(): Promise<void> {
    const own = (turn += 1)
    hasFailed.value = false
    forgetChanges()
    const read = store.isLogin ? getLoginCommunityDetail : getCommunityDetail
    try {
      const { data } = await forView(read(query.id ?? ''))
      if (own !== turn) return
      if (!data?.storeInfo) throw { msg: '没有数据哦~' }
      const { storeInfo } = data
      take({ ...storeInfo, id: storeInfo.id ?? query.id, description: momentText(storeInfo.description) })
    } catch (failure) {
      if (own !== turn) return
      hasFailed.value = !isShown.value
      return tellUnlessOffline(failure)
    }
    arrived()
    if (isShown.value) return
    const [first, ...others] = await forView(Promise.all(picturesIn(moment.value!.url).map(measured)))
    if (own !== turn) return
    pictures.value = first ? [{ ...first, localPath: cover }, ...others] : []
    isShown.value = true
  }

  /** The likes belong to the user, so another login loads the moment anew. */
  watch(() => store.reader, load)
  useAutoReload(() => hasFailed.value, load)
  void load()

  return {
    moment,
    pictures,
    isShown,
    hasFailed,
    load,
    change: (fields: Partial<Moment>): void => void (moment.value = { ...moment.value!, ...fields }),
  }
}

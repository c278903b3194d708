import { computed, shallowRef } from 'vue'
import { getCommunityDetail, getImageInfo, getLoginCommunityDetail } from '@/api/homeApi'
import type { Id } from '@/api/records/common'
import type { Moment } from '@/api/records/feeds'
import type { Page } from '@/composables/usePage'
import { found, useRecord } from '@/composables/useRecord'
import { device } from '@/platform/device'
import { download, type LocalPath } from '@/platform/files'
import { isWebAddress } from '@/services/openAddress'
import { useAppStore } from '@/store'
import { tellUnlessOffline } from '@/utils/errors'
import { momentText } from '@/utils/momentText'
import { processedPicture } from '@/utils/pictureAddress'
import { sameId } from '@/utils/sameId'
import { picturesIn, shownSize, type Size } from './pictureSizes'

export interface ShownPicture extends Size {
  src: string
  /** The picture's copy on the phone, if there is one. */
  localPath?: LocalPath
}

/** In ms. The moment does not wait longer for the size of a picture. */
const PATIENCE = 3000

/** The moment of the page. It shows once its pictures' sizes are known. `arrived` is called after each loading. */
export function useMoment(page: Page, arrived: () => void) {
  const { query, forView, later } = page
  const store = useAppStore()
  /** Null until the sizes are known. */
  const pictures = shallowRef<ShownPicture[] | null>(null)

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

  async function ask(): Promise<{ data: Moment | null }> {
    const { data } = await (store.isLogin ? getLoginCommunityDetail : getCommunityDetail)(query.id ?? '')
    const { storeInfo: one } = data ?? {}
    return { data: one ? { ...one, id: one.id ?? query.id, description: momentText(one.description) } : null }
  }

  async function show({ url }: Moment): Promise<void> {
    arrived()
    if (pictures.value) return
    const [first, ...others] = await forView(Promise.all(picturesIn(url).map(measured)))
    pictures.value = first ? [{ ...first, localPath: cover }, ...others] : []
  }

  const {
    record: moment,
    state,
    failure,
    load,
  } = useRecord(page, () => found(ask()), { arrived: show, tell: tellUnlessOffline, renewsWithLogin: true })
  void load()

  return {
    moment,
    pictures,
    hasFailed: computed(() => state.value === 'failed' && !pictures.value),
    failure,
    load,
    change(id: Id, fields: Partial<Moment>): void {
      if (sameId(moment.value?.id, id)) moment.value = { ...moment.value!, ...fields }
    },
  }
}

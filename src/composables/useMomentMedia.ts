import { computed, reactive, ref } from 'vue'
import type { PickedMedia } from '@/services/pickMedia'
import { uploadAll } from '@/services/uploadFile'
import type { MediaKind } from '@/utils/momentPost'

export interface DraftMedia extends PickedMedia {
  /** The public address, or '' until the file is uploaded. */
  address: string
  hasFailed: boolean
}

/**
 * The pictures of a moment, or its film followed by the film's cover, from the phone's files to their public addresses.
 * A `fixed` kind stays when the list is empty.
 */
export function useMomentMedia(fixed: MediaKind | null = null) {
  const kind = ref(fixed)
  const list = ref<DraftMedia[]>([])
  /** In percent, while the user waits for an upload. */
  const progress = ref<number | null>(null)
  const underWay = new Set<Promise<void>>()

  async function send(entries: DraftMedia[], advance?: (percentage: number) => void): Promise<void> {
    for (const entry of entries) entry.hasFailed = false
    const { uploaded } = await uploadAll(kind.value!, entries, advance)
    for (const entry of entries) {
      entry.address = uploaded.find(({ path }) => path === entry.src)?.src ?? ''
      entry.hasFailed = !entry.address
    }
  }

  function upload(entries: DraftMedia[], advance?: (percentage: number) => void): Promise<void> {
    const task = send(entries, advance).finally(() => underWay.delete(task))
    underWay.add(task)
    return task
  }

  const drafted = (picked: PickedMedia[]) =>
    picked.map((one): DraftMedia => reactive({ ...one, address: '', hasFailed: false }))

  return reactive({
    kind,
    list,
    progress,
    uploadedCount: computed(() => list.value.filter(({ address }) => address).length),

    /** Replaces the former media. */
    async take(picked: PickedMedia[], of: MediaKind, isShown = true): Promise<void> {
      kind.value = of
      list.value = drafted(picked)
      if (!isShown) return upload(list.value)
      progress.value = 0
      await upload(list.value, (percentage) => (progress.value = percentage))
      progress.value = null
    },

    /** Keeps only these media, in this order. */
    keep(rest: DraftMedia[]): void {
      list.value = rest
      if (!rest.length) kind.value = fixed
    },

    async add(picked: PickedMedia[]): Promise<void> {
      const added = drafted(picked)
      list.value = [...list.value, ...added]
      if (added.length) await upload(added)
    },

    /** Waits for the uploads, and tries those again that have failed. Answers false when one fails now. */
    async complete(): Promise<boolean> {
      const failed = list.value.filter(({ hasFailed }) => hasFailed)
      if (failed.length) void upload(failed)
      await Promise.all(underWay)
      return list.value.every(({ address }) => address)
    },
  })
}

export type MomentMedia = ReturnType<typeof useMomentMedia>

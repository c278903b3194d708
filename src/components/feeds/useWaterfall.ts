import { ref, shallowRef } from 'vue'
import { getImageInfo } from '@/api/homeApi'
import { useAutoReload } from '@/composables/useAutoReload'
import { device } from '@/platform/device'
import { sizedPicture } from '@/utils/pictureAddress'
import { find, fitted, noCards, place, takeOut, type Columns, type Side, type Size } from './columns'

/** An item of a feed with the size in px at which its cover shows. */
export type Laid<T> = T & { width: number; imgHeight: number }

export interface FeedItems<T> {
  coverOf(item: T): string | undefined
  /** In px, if it is known already. */
  sizeOf?(item: T): Size | undefined
  /** No two cards have the same. */
  keyOf(item: T): string
  /** What a card adds to its column. */
  heightOf(item: Laid<T>): number
  /** What its cover shrinks into; else the column's width and a usual height. */
  boxOf?(item: T): Size
  /** Covers are as high as whole px. */
  rounds?: boolean
  /** What does not come in. */
  hides?(item: T): boolean
}

const MOST_HIGH = 368

/** Cards of two columns. The backend tells how large each cover is; a card comes in once that is known. */
export function useWaterfall<T extends object>({
  coverOf,
  sizeOf,
  keyOf,
  heightOf,
  boxOf,
  rounds = false,
  hides,
}: FeedItems<T>) {
  const columns = shallowRef<Columns<Laid<T>>>(noCards())
  const box = { width: 0.47 * Math.round(device().windowWidth), height: MOST_HIGH }
  /** How many cards still wait for their size. */
  const coming = ref(0)
  /** Raised when the feed starts afresh: what was on its way for the one before stays out. */
  let feed = 0
  /** Whose size did not come. */
  let missed: T[] = []

  async function sized(item: T): Promise<Laid<T> | null> {
    const url = coverOf(item)
    if (!url) return null
    const picture =
      sizeOf?.(item) ??
      (await getImageInfo({ url }).then(
        ({ data }) => data,
        () => null,
      ))
    if (!picture?.width || !picture.height) return null
    const { width, height } = fitted(picture, boxOf?.(item) ?? box)
    return { ...item, width, imgHeight: rounds ? Math.round(height) : height }
  }

  function put(card: Laid<T>, tie: Side): void {
    const key = keyOf(card)
    if (hides?.(card) || find(columns.value, (shown) => keyOf(shown) === key)) return
    columns.value = place(columns.value, card, heightOf(card), tie)
  }

  const all = () => [...columns.value.left, ...columns.value.right]

  function clear(): void {
    feed += 1
    coming.value = 0
    missed = []
    columns.value = noCards()
  }

  /** Each card is placed as soon as its size is there. */
  function lay(items: readonly T[]): void {
    const current = feed
    coming.value += items.length
    for (const item of items) {
      void sized(item).then((card) => {
        if (current !== feed) return
        coming.value -= 1
        if (card) put(card, 'left')
        else missed.push(item)
      })
    }
  }
  useAutoReload(
    () => missed.length > 0,
    () => lay(missed.splice(0)),
  )

  return {
    columns,
    coming,
    clear,
    lay,

    /** A card that belongs here again, with the size that it had if it is known. */
    async addBack(item: T & Partial<Laid<T>>): Promise<void> {
      const current = feed
      const height = Number(item.imgHeight)
      const card = item.width && height ? { ...item, width: item.width, imgHeight: height } : await sized(item)
      if (card && current === feed) put(card as Laid<T>, 'right')
    },

    /** The first card that is meant. `keepsHeights`: the columns count on as if it stood there. */
    remove(isMeant: (item: Laid<T>) => boolean, keepsHeights = false): void {
      const found = find(columns.value, isMeant)
      if (!found) return
      const { side, card } = found
      columns.value = keepsHeights
        ? { ...columns.value, [side]: columns.value[side].filter((one) => one !== card) }
        : takeOut(columns.value, side, card, heightOf)
    },

    /** Changes the first card that is meant. */
    change(isMeant: (item: Laid<T>) => boolean, fields: Partial<T>): void {
      const found = find(columns.value, isMeant)
      if (!found) return
      const { side, card } = found
      const cards = columns.value[side].map((one) => (one === card ? { ...card, ...fields } : one))
      columns.value = { ...columns.value, [side]: cards }
    },

    /** Lays the cards that stay anew, in the sizes that they have. */
    keep(stays: (item: Laid<T>) => boolean): void {
      const cards = all().filter(stays)
      columns.value = cards.reduce((laid, card) => place(laid, card, heightOf(card)), noCards<Laid<T>>())
    },

    all,
  }
}

/** A cover as its card shows it, twice as sharp. */
export const sizedCover = (address: string | undefined, { width, imgHeight }: Laid<object>): string =>
  sizedPicture(address, 2 * width, 2 * imgHeight)

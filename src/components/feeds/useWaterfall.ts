import { ref, shallowRef, watch } from 'vue'
import { getImageInfo } from '@/api/homeApi'
import { useAutoReload } from '@/composables/useAutoReload'
import { windowSize } from '@/platform/windowSize'
import { sizedPicture } from '@/utils/pictureAddress'
import { changeAll, find, fitted, noCards, place, takeOut, type Columns, type Side, type Size } from './columns'

/** An item of a feed with the size in px at which its cover shows. */
export type Laid<T> = T & { width: number; imgHeight: number; picture: Size }

export interface FeedItems<T> {
  coverOf(item: T): string | undefined
  /** The cover's own size in px, if the item tells it. */
  sizeOf?(item: T): Size | undefined
  /** A key that no other card has. */
  keyOf(item: T): string
  /** The height in px that a card adds to its column. */
  heightOf(item: Laid<T>): number
  /** The box in px into which the cover is shrunk. By default it has the column's width and is `MOST_HIGH` high. */
  boxOf?(item: T): Size
  /** Rounds the covers' heights to whole px. */
  rounds?: boolean
  /** True for an item that gets no card. */
  hides?(item: T): boolean
}

const MOST_HIGH = 368

/** Cards in two columns. The backend tells the size of each cover, and a card shows once that size is known. */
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
  /** The number of cards that still wait for the size of their cover. */
  const coming = ref(0)
  /** Raised when the feed starts afresh, so that cards still loading for the feed before are dropped. */
  let feed = 0
  /** Items whose cover's size did not come. They are asked for again. */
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
    return withSize(item, { width: picture.width, height: picture.height })
  }

  function withSize(item: T, picture: Size): Laid<T> {
    const box = boxOf?.(item) ?? { width: 0.47 * windowSize.width, height: MOST_HIGH }
    const { width, height } = fitted(picture, box)
    return { ...item, picture, width, imgHeight: rounds ? Math.round(height) : height }
  }
  // An open foldable has wider columns.
  watch(
    () => windowSize.width,
    () => {
      columns.value = changeAll(columns.value, (card) => withSize(card, card.picture), heightOf)
    },
  )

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

  /** Places each card as soon as the size of its cover is known. */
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

    /** Adds a card that belongs here again. The size of its cover is loaded only if the item lacks it. */
    async addBack(item: T & Partial<Laid<T>>): Promise<void> {
      const current = feed
      const shown = { width: Number(item.width), height: Number(item.imgHeight) }
      const card = shown.width && shown.height ? withSize(item, shown) : await sized(item)
      if (card && current === feed) put(card, 'right')
    },

    /** Removes the first card that `isMeant` accepts. With `keepsHeights` its height still counts for its column. */
    remove(isMeant: (item: Laid<T>) => boolean, keepsHeights = false): void {
      const found = find(columns.value, isMeant)
      if (!found) return
      const { side, card } = found
      columns.value = keepsHeights
        ? { ...columns.value, [side]: columns.value[side].filter((one) => one !== card) }
        : takeOut(columns.value, side, card, heightOf)
    },

    /** Changes the first card that `isMeant` accepts. */
    change(isMeant: (item: Laid<T>) => boolean, fields: Partial<T>): void {
      const found = find(columns.value, isMeant)
      if (!found) return
      const { side, card } = found
      const cards = columns.value[side].map((one) => (one === card ? { ...card, ...fields } : one))
      columns.value = { ...columns.value, [side]: cards }
    },

    /** Removes all cards that `stays` refuses, and spreads the rest over the columns anew. */
    keep(stays: (item: Laid<T>) => boolean): void {
      const cards = all().filter(stays)
      columns.value = cards.reduce((laid, card) => place(laid, card, heightOf(card)), noCards<Laid<T>>())
    },

    all,
  }
}

/** The address of a cover at twice the size of its place on the card, for sharp screens. */
export const sizedCover = (address: string | undefined, { width, imgHeight }: Laid<object>): string =>
  sizedPicture(address, 2 * width, 2 * imgHeight)

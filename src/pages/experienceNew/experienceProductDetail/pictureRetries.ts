import { inject, provide, reactive, type InjectionKey } from 'vue'
import type { Page } from '@/composables/usePage'
import { processedPicture } from '@/utils/pictureAddress'

interface Retries {
  /** The address to load the picture from at the moment. */
  addressOf(src: string): string
  failed(src: string): void
}
const key: InjectionKey<Retries> = Symbol('picture retries')
const PAUSE = 1200
const MOST = 2

/** Loads a picture again that has failed, once for all places on the page that show it. */
export function providePictureRetries({ later }: Page): void {
  const made = reactive(new Map<string, number>())
  const waiting = new Set<string>()
  provide(key, {
    addressOf: (src) => (made.has(src) ? processedPicture(src, `_retry=${made.get(src)}`) : src),
    failed(src) {
      const count = made.get(src) ?? 0
      if (waiting.has(src) || count === MOST) return
      waiting.add(src)
      later(PAUSE, () => {
        waiting.delete(src)
        made.set(src, count + 1)
      })
    },
  })
}
export const usePictureRetries = (): Retries => inject(key)!

import { ref, type Ref } from 'vue'
import type { CalendarArticle } from '@/api/records/calendar'
import type { Page } from '@/composables/usePage'
import { createCanvas } from '@/platform/canvas'
import { device } from '@/platform/device'
import type { LocalPath } from '@/platform/files'
import { drawDay, type DayTexts } from './drawDay'

export type DayPosterState = 'drawing' | 'drawn' | 'failed'

/** Draws the poster of the day whose share button was tapped last. */
export function useDayPoster({ forView }: Page, show: Ref<boolean>) {
  const { screenWidth: width, windowHeight: height, pixelRatio, model } = device()
  const poster = ref<{ path: LocalPath; state: DayPosterState }>({ path: '', state: 'drawing' })
  let taps = 0

  async function paint(article: CalendarArticle, texts: DayTexts): Promise<LocalPath> {
    if (!article.imageInput) throw new Error('The day has no picture for a poster')
    const { context, toFile } = createCanvas(width, height, pixelRatio)
    await drawDay(context, { width, height }, article, texts, model.includes('iPad'))
    return toFile()
  }

  async function createPoster(article: CalendarArticle, texts: DayTexts): Promise<void> {
    const tap = ++taps
    poster.value = { path: '', state: 'drawing' }
    show.value = true
    const path = await forView(paint(article, texts)).catch((failure: unknown) => {
      console.warn('The poster could not be drawn', failure)
      return ''
    })
    if (tap === taps) poster.value = { path, state: path ? 'drawn' : 'failed' }
  }

  return { poster, createPoster }
}

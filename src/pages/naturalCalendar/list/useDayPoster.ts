/*
 * Keeps the poster of the shared day up to date. A tap stores the day and opens the poster; the
 * watcher then sees the new day, or later a new window width, and has it painted on a fresh
 * canvas. The page follows the result through poster, whose state goes from drawing to drawn or
 * failed.
 */
import { shallowRef, watch, type Ref } from 'vue'
import type { CalendarArticle } from '@/api/records/calendar'
import type { Page } from '@/composables/usePage'
import { createCanvas } from '@/platform/canvas'
import { device } from '@/platform/device'
import type { LocalPath } from '@/platform/files'
import { windowSize } from '@/platform/windowSize'
import { drawDay, type DayTexts } from './drawDay'

export interface DayPoster {
  /**
   * Empty until the poster is drawn, and also when drawing failed.
   */
  path: LocalPath
  state: 'drawing' | 'drawn' | 'failed'
  /** The poster has the size of the window, in px. */
  width: number
  height: number
}

/** Draws the poster of the day whose share button was tapped last, and draws it anew when the window gets wider. */
export function useDayPoster({ forView }: Page, show: Ref<boolean>) {
  const shared = shallowRef<{ article: CalendarArticle; texts: DayTexts }>()
  const poster = shallowRef<DayPoster>({ path: '', state: 'drawing', width: 0, height: 0 })

  function createPoster(article: CalendarArticle, texts: DayTexts): void {
    // A new object each time, so tapping the same day again also starts the watcher.
    shared.value = { article, texts }
    show.value = true
  }

  async function paint({ width, height }: DayPoster): Promise<LocalPath> {
    const { article, texts } = shared.value!
    // Rejects the promise, so the poster ends as failed.
    if (!article.imageInput) throw new Error('The day has no picture for a poster')
    const { pixelRatio, model } = device()
    const { context, toFile } = createCanvas(width, height, pixelRatio)
    await drawDay(context, { width, height }, article, texts, model.includes('iPad'))
    return toFile()
  }

  watch([shared, () => windowSize.width], async () => {
    // While the poster is closed, a new width draws nothing.
    if (!show.value) return
    const { screenWidth: width, windowHeight: height } = device()
    const begun: DayPoster = { path: '', state: 'drawing', width, height }
    poster.value = begun
    const path = await forView(paint(begun)).catch((failure: unknown) => {
      console.warn('The poster could not be drawn', failure)
      return ''
    })
    // If a later run has put its own object in poster, this result is out of date and is dropped.
    if (poster.value === begun) poster.value = { ...begun, path, state: path ? 'drawn' : 'failed' }
  })

  return { poster, createPoster }
}

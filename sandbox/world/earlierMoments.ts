import { momentDescription } from '../../src/utils/momentPost'
import { china } from './landmarks/china'
import { coverOf, formOf, moments, picturesOf } from './moments'
import { writtenOf } from './momentTexts'

const DAY = 86_400_000
/** Each place has three moments, so this step takes one of each. */
const STRIDE = 3
const COUNT = 20

/** A new user has travelled in China so far. */
const shown = Object.values(moments).filter(({ at }) => at in china)
const chosen = Array.from({ length: COUNT }, (_, place) => shown[place * STRIDE + 1]!)

/** The moments that every new user has posted already, newest first. */
export const earlierMoments = () =>
  chosen.map((moment, place) => {
    const { text, ...names } = writtenOf(moment)
    const post = {
      title: moment.title,
      description: momentDescription(`<p>${text}</p>`, names),
      topicId: null,
      landmarkId: null,
      tagIds: '',
      url: moment.film ? `/content/media/${moment.film}.mp4` : picturesOf(moment).join(),
      coverUrl: coverOf(moment, formOf(moment.id)),
    }
    return { isFilm: Boolean(moment.film), post, postedAt: Date.now() - (place + 1) * 5 * DAY }
  })

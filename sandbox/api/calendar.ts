/*
 * Serves the daily calendar, its phrases and a gallery of pictures to leaf through. Stories,
 * phrases and pictures come from fixed tables; a user's likes are what changes, and they live in
 * `world`. Each calendar answer goes through `article`, which joins the two.
 */
import type { getNextImg, getPrevImg, getRandomImg } from '../../src/api/calendarApi'
import type {
  addArticleLike,
  delArticleLike,
  getCalendarList,
  getCategory,
  getPhraseCategory,
  getTodayCalendar,
} from '../../src/api/homeApi'
import type { CalendarArticle, GalleryPicture } from '../../src/api/records/calendar'
import { answer, signedIn, type Call, type RouteTable } from '../route'
import { beijingDay } from '../world/beijingDay'
import { storiesOf, storyOf, type StoryOfTheDay } from '../world/calendar'
import { gallery } from '../world/calendar/gallery'
import { phrases } from '../world/calendar/phrases'

/**
 * Changing likes requires a signed-in user, whereas `article` passes on the call's user as it is.
 */
const likes = (call: Call) => call.world.collects.of(signedIn(call), 'calendarArticle')
const articleId = ({ body }: Call) => Number((body as { articleId?: unknown }).articleId)

function article(story: StoryOfTheDay, { user, world }: Call): CalendarArticle {
  // `likes` is the story's own number here and hides the function above. With 120 of them and 3
  // users' likes in the sandbox, the article shows 123.
  const { id, title, text, date, sheet, card, likes } = story
  return {
    id,
    title,
    description: text,
    content: `<p>${text}</p>`,
    coverImage: sheet,
    imageInput: card,
    publishTime: date,
    likeCount: likes + world.collects.count('calendarArticle', id),
    userLike: world.collects.of(user, 'calendarArticle').has(id),
  }
}

const galleryPicture = ({ id, line, address }: (typeof gallery)[number]): GalleryPicture => ({
  id,
  coverImage: address,
  content: `<p>${line}</p>`,
})
/**
 * Gives -1 for an unknown picture, which both neighbours' routes have to handle.
 */
const placeInGallery = ({ query }: Call) => gallery.findIndex(({ id }) => id === Number(query.currentId))
/**
 * A missing, zero or unreadable limit becomes 5.
 */
const limitOf = ({ query }: Call) => Number(query.limit) || 5

/**
 * The ids follow the order of the keys in `phrases`, so a category put in between shifts the ids
 * after it.
 */
const categories = Object.keys(phrases).map((category, place) => ({ id: 41_101 + place, category }))

export function articleOfToday(call: Call): CalendarArticle {
  // The date in Beijing decides which story is today's, whatever the machine's time zone. Number
  // also turns a part such as "05" into 5.
  const [year = 0, month = 0, day = 0] = beijingDay().split('-').map(Number)
  return article(storyOf(year, month, day), call)
}

export const calendarRoutes: RouteTable = {
  'GET /tour/api/article/calendar': answer<typeof getCalendarList>((call) =>
    storiesOf(Number(call.query.year), Number(call.query.month)).map((story) => ({
      day: story.day,
      info: [article(story, call)],
    })),
  ),
  'GET /tour/api/getTodayCalendar': answer<typeof getTodayCalendar>(articleOfToday),
  'POST /tour/api/article/like/add': answer<typeof addArticleLike>((call) => void likes(call).add(articleId(call))),
  'POST /tour/api/article/like/del': answer<typeof delArticleLike>((call) => void likes(call).delete(articleId(call))),
  'GET /tour/api/phrase/getCategory': answer<typeof getCategory>(() => categories),
  'GET /tour/api/phrase/getPhraseCategory': answer<typeof getPhraseCategory>(({ query }) => {
    const { id = 0, category = '' } = categories.find(({ id }) => id === Number(query.categoryId)) ?? {}
    // The message ids are built from the category's: the third category, 41103, begins with
    // 4110300. They stay distinct across categories up to 100 messages each.
    return (phrases[category] ?? []).map((message, place) => ({ id: id * 100 + place, message }))
  }),
  'GET /cms/remote/article/random': answer<typeof getRandomImg>(() =>
    galleryPicture(gallery[Math.floor(Math.random() * gallery.length)]!),
  ),
  'GET /cms/remote/article/next': answer<typeof getNextImg>((call) => {
    const place = placeInGallery(call)
    // Without this test, -1 would make the slice start at 0 and answer an unknown picture with the
    // start of the gallery.
    return place < 0 ? [] : gallery.slice(place + 1, place + 1 + limitOf(call)).map(galleryPicture)
  }),
  'GET /cms/remote/article/prev': answer<typeof getPrevImg>((call) => {
    const place = placeInGallery(call)
    // At place 7 with limit 5 this takes places 2 to 6, and at place 2 just 0 and 1. For an
    // unknown picture both ends are 0 and the result is empty.
    const before = gallery.slice(Math.max(0, place - limitOf(call)), Math.max(0, place))
    // The nearest picture comes first, so the answer leads away from the current one: 6, 5, 4, 3,
    // 2.
    return before.reverse().map(galleryPicture)
  }),
}

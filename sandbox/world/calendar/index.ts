import { landmarks, type LandmarkInWorld } from '../landmarks'
import { monthsIn } from '../months'
import { picture, type View } from '../pictures'
import { monthNotes, solarTerms, type Note } from './notes'

/** The calendar began in June 2023. */
const FIRST = 2023 * 12 + 6

const all = Object.values(landmarks)

/** The landmarks of a month, those in season first. Each year begins with another one. */
function landmarksOf(year: number, month: number): LandmarkInWorld[] {
  const turned = [...all.slice(year % all.length), ...all.slice(0, year % all.length)]
  const isInSeason = ({ season }: LandmarkInWorld) => monthsIn(season).includes(month)
  return [...turned.filter(isInSeason), ...turned.filter((landmark) => !isInSeason(landmark))]
}

export interface StoryOfTheDay {
  id: number
  day: number
  date: string
  title: string
  text: string
  /** The same picture for a whole phone screen, and for a card. */
  sheet: string
  card: string
  likes: number
}

const two = (value: number) => String(value).padStart(2, '0')

/** The note of a solar term or of the month, on other days a landmark. */
function noteOf(year: number, month: number, day: number): Note {
  const term = solarTerms[`${month}-${day}`]
  if (term) return term
  const notes = monthNotes[month - 1]!
  if (day % 10 === 2) return notes[Math.floor(day / 10) % notes.length]!
  const { name, digest, view } = landmarksOf(year, month)[day - 1]!
  const [light, far, near] = view
  return [name, digest, [light, far, near]]
}

/** The id of a story is its date, such as 20261222. */
export function storyOf(year: number, month: number, day: number): StoryOfTheDay {
  const id = year * 10_000 + month * 100 + day
  const [title, text, view] = noteOf(year, month, day)
  return {
    id,
    day,
    date: `${year}-${two(month)}-${two(day)}`,
    title,
    text,
    sheet: picture(view as View, id, 'screen'),
    card: picture(view as View, id, 'tall'),
    likes: (id * 7) % 300,
  }
}

/** The stories of a month. There are none before the first month. */
export function storiesOf(year: number, month: number): StoryOfTheDay[] {
  if (!(year * 12 + month >= FIRST)) return []
  const days = new Date(year, month, 0).getDate()
  return Array.from({ length: days }, (_, place) => storyOf(year, month, place + 1))
}

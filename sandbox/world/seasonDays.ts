import { dateTime } from './dateTime'
import { monthsIn } from './months'

const DAY = 86_400_000

/** The next Saturdays of a season, such as "2027-01-09", at least `notice` days from now. */
export function departures(season: string, count: number, notice = 10): string[] {
  const months = monthsIn(season)
  const day = new Date(Date.now() + notice * DAY)
  day.setDate(day.getDate() + 6 - day.getDay())
  const found: string[] = []
  for (; found.length < count; day.setDate(day.getDate() + 7))
    if (months.includes(day.getMonth() + 1)) found.push(dateTime(day.getTime()).slice(0, 10))
  return found
}

/** A day in a past season, such as "2026-11-21", on which the content with this id was written. */
export function pastDay(id: number, season = '全年'): string {
  const months = monthsIn(season)
  let day = Date.now() - (2 + ((id * 37) % 200)) * DAY
  while (!months.includes(new Date(day).getMonth() + 1)) day -= 7 * DAY
  return dateTime(day).slice(0, 10)
}

/** The next departures as people write them in a choice: "1月9日". */
export const departureDays = (season: string, count: number): string[] =>
  departures(season, count).map((date) => {
    const [, month, day] = date.split('-').map(Number)
    return `${month}月${day}日`
  })

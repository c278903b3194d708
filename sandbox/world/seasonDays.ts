import { beijingDay, monthOf } from './beijingDay'
import { monthsIn } from './months'

const SATURDAY = 6

/** The next Saturdays of a season, such as "2027-01-09", at least `notice` days from now. */
export function departures(season: string, count: number, notice = 10): string[] {
  const months = monthsIn(season)
  const found: string[] = []
  for (let later = notice; found.length < count; later += 1) {
    const day = beijingDay(-later)
    if (new Date(day).getUTCDay() === SATURDAY && months.includes(monthOf(day))) found.push(day)
  }
  return found
}

/** A day in a past season, such as "2026-11-21", on which the content with this id was written. */
export function pastDay(id: number, season = '全年'): string {
  const months = monthsIn(season)
  let ago = 2 + ((id * 37) % 200)
  while (!months.includes(monthOf(beijingDay(ago)))) ago += 7
  return beijingDay(ago)
}

/** The next departures as people write them in a choice: "1月9日". */
export const departureDays = (season: string, count: number): string[] =>
  departures(season, count).map((date) => {
    const [, month, day] = date.split('-').map(Number)
    return `${month}月${day}日`
  })

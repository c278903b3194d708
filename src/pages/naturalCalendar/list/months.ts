import type { CalendarDay } from '@/api/records/calendar'

export interface Month {
  year: number
  /** 1 to 12. */
  month: number
}

export interface Months {
  /** The days that show, oldest first. They fill the last slots, so the last slot is today. */
  days: CalendarDay[]
  /** The month that loaded last. */
  last: Month | null
  /** The days of a month that has loaded but shows only at one of the next swipes. */
  held: CalendarDay[]
}

export interface Turn {
  months: Months
  /** The month to load now. */
  next?: Month
}

/** With fewer days than this, the month before shows at once. */
const ENOUGH = 15
/** The month before loads when the shown day is this close to the first loaded one, and shows when even closer. */
const ASK_WITHIN = 20
const SHOW_WITHIN = 5
/** The first slots of the calendar. A held month does not show early there. */
const FIRST_SLOTS = 10

const FIRST_DAY = Date.parse('2023-06-01')
const DAY = 86_400_000

export const noMonths = (): Months => ({ days: [], last: null, held: [] })

/** The month of a day such as "2024-03-07". */
export function monthOf(day: string): Month {
  const [year = 0, month = 0] = day.split('-').map(Number)
  return { year, month }
}

export const monthBefore = ({ year, month }: Month): Month =>
  month === 1 ? { year: year - 1, month: 12 } : { year, month: month - 1 }

/** The number of days from the calendar's first day to today. */
export const countSlots = (today: string): number => Math.max(1, (Date.parse(today) - FIRST_DAY) / DAY + 1)

export const firstSlot = ({ days }: Months, slots: number): number => slots - days.length

const enter = (months: Months, older: CalendarDay[]): Months => ({
  ...months,
  days: [...older, ...months.days],
  held: [],
})

/** Adds a month that has loaded while the slot `shown` is in sight. After an empty past month no earlier one loads. */
export function arrive(
  months: Months,
  month: Month,
  answer: CalendarDay[],
  today: string,
  slots: number,
  shown: number,
) {
  const isCurrent = !months.last
  const arrived = { ...months, last: month }
  const next = monthBefore(month)
  if (isCurrent) {
    const entered = enter(arrived, answer.slice(0, Number(today.slice(-2))))
    return { months: entered, next: entered.days.length < ENOUGH ? next : undefined }
  }
  const isMissed = months.days.length < ENOUGH || shown < firstSlot(months, slots)
  if (!isMissed) return { months: { ...arrived, held: answer } }
  return { months: enter(arrived, answer), next: answer.length ? next : undefined }
}

/** Call it when the slot `shown` has come into sight. */
export function turnTo(months: Months, slots: number, shown: number): Turn {
  const { held, last } = months
  const first = firstSlot(months, slots)
  const next = last ? monthBefore(last) : undefined
  if (!held.length) return { months, next: shown < first + ASK_WITHIN ? next : undefined }
  if (shown < first) return { months: enter(months, held), next }
  const isNear = shown > FIRST_SLOTS && shown < first + SHOW_WITHIN
  return { months: isNear ? enter(months, held) : months }
}

/*
 * Plays through the loading of the calendar: each month that comes goes into arrive, each swipe
 * into turnTo, and the months of one call are passed on to the next. The tests look at the days in
 * sight, the month to load next and the days held back.
 */
import { expect, test } from 'vitest'
import type { CalendarDay } from '@/api/records/calendar'
import { arrive, countSlots, firstSlot, monthBefore, monthOf, noMonths, turnTo, type Months } from './months'

/**
 * Days are numbered month * 100 + day, so 901 is 1 September and seen gives "901-903" for the
 * first three days.
 */
const daysOf = (month: number, count: number): CalendarDay[] =>
  Array.from({ length: count }, (_, at) => ({ day: month * 100 + at + 1, info: [] }))
const seen = ({ days }: Months) => `${days[0]?.day ?? ''}-${days.at(-1)?.day ?? ''}`
const month = (number: number) => ({ year: 2025, month: number })

function open(today: string) {
  const slots = countSlots(today)
  // Unless a test names another slot, the user is on the last one, today.
  const come = (months: Months, number: number, days: CalendarDay[], shown = slots - 1) =>
    arrive(months, month(number), days, today, slots, shown)
  return { slots, come }
}

test('the calendar has a slot for each day since its first one, also in leap years', () => {
  expect(countSlots('2023-06-01')).toBe(1)
  // 214 days up to the end of 2023, 31 and 29 in the new year, and 1 March itself.
  expect(countSlots('2024-03-01')).toBe(275)
  expect(monthBefore(monthOf('2024-01-31'))).toEqual({ year: 2023, month: 12 })
})

test('opened on the 3rd, it shows this month and the last one, and holds back the one before', () => {
  const { slots, come } = open('2025-09-03')
  const first = come(noMonths(), 9, daysOf(9, 30))
  expect([seen(first.months), first.next]).toEqual(['901-903', month(8)])
  // Three days are fewer than 15, so August shows at once and July is asked for.
  const second = come(first.months, 8, daysOf(8, 31))
  expect([seen(second.months), second.next]).toEqual(['801-903', month(7)])
  // Now 34 days show and the user is at today, so July waits in held and no further month is asked
  // for.
  const third = come(second.months, 7, daysOf(7, 31))
  expect([seen(third.months), third.next, third.months.held.length]).toEqual(['801-903', undefined, 31])

  // This is slots - 34. A held month shows only below edge + 5, so edge + 5 changes nothing and
  // edge + 4 brings July in.
  const edge = firstSlot(third.months, slots)
  expect(seen(turnTo(third.months, slots, edge + 5).months)).toBe('801-903')
  const turned = turnTo(third.months, slots, edge + 4)
  expect([seen(turned.months), turned.next, turned.months.held]).toEqual(['701-903', undefined, []])
})

test('opened on the 20th, it loads the month before at the first swipe', () => {
  const { slots, come } = open('2025-09-20')
  const { months, next } = come(noMonths(), 9, daysOf(9, 30))
  expect(next).toBeUndefined()
  expect(turnTo(months, slots, slots - 2).next).toEqual(month(8))
})

test('a user ahead of the loaded days sees a month as soon as it has loaded, and the month before it loads too', () => {
  const { slots, come } = open('2025-09-20')
  const { months } = come(noMonths(), 9, daysOf(9, 30))
  // The 20 days of September fill the last slots, so this is the first empty slot before them.
  const onEmpty = slots - 21
  const arrived = come(months, 8, daysOf(8, 31), onEmpty)
  expect([seen(arrived.months), arrived.next]).toEqual(['801-920', month(7)])
  const held = come(months, 8, daysOf(8, 31)).months
  const turned = turnTo(held, slots, onEmpty)
  expect([seen(turned.months), turned.next]).toEqual(['801-920', month(7)])
})

test('after a month without days no earlier month loads, unless it is the current month', () => {
  const { slots, come } = open('2025-09-03')
  const current = come(noMonths(), 9, [])
  expect(current.next).toEqual(month(8))
  const before = come(current.months, 8, daysOf(8, 31))
  expect([seen(before.months), firstSlot(before.months, slots)]).toEqual(['801-831', slots - 31])
  // The empty September has set last, so August counts as a past month, and its empty answer ends
  // the loading.
  expect(come(current.months, 8, []).next).toBeUndefined()
  expect(come(before.months, 7, [], 0).next).toBeUndefined()
})

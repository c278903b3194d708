import { dayOfPhone } from '@/utils/dates'

const ACTIVE = 5

/** A user who opens the app often is asked again from `nextDay` on, which begins at midnight UTC. */
export const isFeedbackDue = (nextDay: string, activeCount: number, now = Date.now()): boolean =>
  activeCount > ACTIVE && (!nextDay || now > Date.parse(nextDay))

/** The same day six months later, or the last day of that month if it is shorter. */
export function nextFeedbackDay(today = new Date()): string {
  const [year, month] = [today.getFullYear(), today.getMonth() + 6]
  const lastDay = new Date(year, month + 1, 0).getDate()
  return dayOfPhone(new Date(year, month, Math.min(today.getDate(), lastDay)))
}

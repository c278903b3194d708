/*
 * Makes the short number texts of the calendar, such as "07" for 7.
 */
import { textOf } from '@/utils/looseFields'

export const twoDigits = (day: number): string => String(day).padStart(2, '0')

/** Writes "2023-06-01" as "6 / 2023". */
export function yearMonth(publishTime: string | undefined): string {
  // Number drops the leading zero of "06". Without a dash there is no month, and the text is
  // empty.
  const [year, month] = textOf(publishTime).split('-')
  return month ? `${Number(month)} / ${year}` : ''
}

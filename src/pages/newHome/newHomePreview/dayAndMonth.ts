import { getNowFormatDate } from '@/utils/dates'

const months = ['JAN', 'FEB', 'MAR', 'APR', 'MAY', 'JUN', 'JUL', 'AUG', 'SEPT', 'OCT', 'NOV', 'DEC']

/** Writes "2023-09-05" as 05 and SEPT. Without a date it takes today's. */
export function dayAndMonth(publishTime: unknown, today = getNowFormatDate()): [day: string, month: string] {
  const dated = /^\d+-(\d+)-(\d+)/
  const [, month, day = ''] = dated.exec(String(publishTime)) ?? dated.exec(today)!
  return [day, months[Number(month) - 1] ?? '']
}

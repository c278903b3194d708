const months = ['JAN', 'FEB', 'MAR', 'APR', 'MAY', 'JUN', 'JUL', 'AUG', 'SEPT', 'OCT', 'NOV', 'DEC']

/** "2023-09-05" is 05 and SEPT; without a date it is today's. */
export function dayAndMonth(publishTime: unknown, today = new Date()): [day: string, month: string] {
  const [, month, day] = String(publishTime || '')
    .slice(0, 10)
    .split('-')
  if (month && day) return [day, months[Number(month) - 1] ?? '']
  return [String(today.getDate()).padStart(2, '0'), months[today.getMonth()]!]
}

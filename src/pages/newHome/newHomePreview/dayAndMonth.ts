const months = ['JAN', 'FEB', 'MAR', 'APR', 'MAY', 'JUN', 'JUL', 'AUG', 'SEPT', 'OCT', 'NOV', 'DEC']

/** Writes "2023-09-05" as 05 and SEPT. Without a date it takes today's. */
export function dayAndMonth(publishTime: unknown, today = new Date()): [day: string, month: string] {
  const [, month, day] = String(publishTime || '')
    .slice(0, 10)
    .split('-')
  if (month && day) return [day, months[Number(month) - 1] ?? '']
  return [String(today.getDate()).padStart(2, '0'), months[today.getMonth()]!]
}

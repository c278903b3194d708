export const twoDigits = (day: number): string => String(day).padStart(2, '0')

/** "2023-06-01" is 6 / 2023. */
export function yearMonth(publishTime: string | undefined): string {
  const [year, month] = (publishTime ?? '').split('-')
  return month ? `${Number(month)} / ${year}` : ''
}

const two = (value: number) => String(value).padStart(2, '0')
const SECOND = 1000
const HOUR = 3_600_000
const DAY = 86_400

/** The backend writes and compares times by Beijing's clock, which is always so many hours ahead of UTC. */
const BEIJING = 8

/** Writes a time by Beijing's clock. mm is the month and MM the minutes. A text without a date stays as it is. */
export function formatDateTime(time: Date | number | string, pattern = 'yyyy-mm-dd HH:MM:SS'): string {
  const date = new Date(parseDate(time).getTime() + BEIJING * HOUR)
  if (Number.isNaN(date.getTime())) return typeof time === 'string' ? time : ''
  const [yyyy, mm, dd, HH, MM, SS] = date.toISOString().split(/\D/)
  const parts: Record<string, string | undefined> = { yyyy, YYYY: yyyy, mm, dd, HH, MM, SS }
  return pattern.replace(/yyyy|YYYY|mm|dd|HH|MM|SS/g, (part) => parts[part] ?? part)
}

/** "YYYY-MM-DD HH:mm:ss" is Beijing time. Browsers would read such a text by the phone's clock. */
export function parseDate(time: Date | number | string): Date {
  if (typeof time !== 'string') return new Date(time)
  const parts = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[ T](\d{1,2}):(\d{2})(?::(\d{2})(?:\.\d+)?)?)?$/.exec(time.trim())
  if (!parts) return new Date(time)
  const [year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0] = parts
    .slice(1)
    .map((part) => Number(part ?? 0))
  return new Date(Date.UTC(year, month - 1, day, hour - BEIJING, minute, second))
}

/** Today in Beijing, such as "2024-03-07". */
export const getNowFormatDate = (): string => formatDateTime(new Date(), 'yyyy-mm-dd')
export const getNowFormatDateTime = (): string => formatDateTime(new Date())
/** The present time in the format in which the backend writes the time of a comment. */
export const getDate = getNowFormatDateTime

/** The day on the user's own calendar, for what only the user reads. Travellers may have another day than Beijing. */
export const dayOfPhone = (time: Date): string =>
  [time.getFullYear(), two(time.getMonth() + 1), two(time.getDate())].join('-')

const inSeconds = (time: Date | number | string) => Math.floor(parseDate(time).getTime() / SECOND)
export const getDaysDiff = (a: Date | number | string, b: Date | number | string): number =>
  Math.round(Math.abs(inSeconds(a) - inSeconds(b)) / DAY)

/** A time for the user to read: `dataFormat` with the time of day, `dateFormatT` without. */
export const dataFormat = (time: Date | number | string): string => formatDateTime(time, 'yyyy-mm-dd HH:MM')
export const dateFormatT = (time: Date | number | string): string => formatDateTime(time, 'yyyy-mm-dd')

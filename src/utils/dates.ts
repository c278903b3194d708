const two = (value: number) => String(value).padStart(2, '0')
const SECOND = 1000
const DAY = 86_400

/** mm is the month and MM the minutes. A text without a date stays as it is. */
export function formatDateTime(time: Date | number | string, pattern = 'yyyy-mm-dd HH:MM:SS'): string {
  const date = parseDate(time)
  if (Number.isNaN(date.getTime())) return typeof time === 'string' ? time : ''
  const year = String(date.getFullYear())
  const parts: Record<string, string> = {
    yyyy: year,
    YYYY: year,
    mm: two(date.getMonth() + 1),
    dd: two(date.getDate()),
    HH: two(date.getHours()),
    MM: two(date.getMinutes()),
    SS: two(date.getSeconds()),
  }
  return pattern.replace(/yyyy|YYYY|mm|dd|HH|MM|SS/g, (part) => parts[part] ?? part)
}

/** "YYYY-MM-DD HH:mm:ss" is local time. Browsers read such a text differently, so this function reads it by itself. */
export function parseDate(time: Date | number | string): Date {
  if (typeof time !== 'string') return new Date(time)
  const parts = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[ T](\d{1,2}):(\d{2})(?::(\d{2}))?)?$/.exec(time.trim())
  if (!parts) return new Date(time)
  const [year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0] = parts
    .slice(1)
    .map((part) => Number(part ?? 0))
  return new Date(year, month - 1, day, hour, minute, second)
}

export const getNowFormatDate = (): string => formatDateTime(new Date(), 'yyyy-mm-dd')
export const getNowFormatDateTime = (): string => formatDateTime(new Date())
/** The present time in the format in which the backend writes the time of a comment. */
export const getDate = getNowFormatDateTime

const inSeconds = (time: Date | number | string) => Math.floor(parseDate(time).getTime() / SECOND)
export const getDaysDiff = (a: Date | number | string, b: Date | number | string): number =>
  Math.round(Math.abs(inSeconds(a) - inSeconds(b)) / DAY)

/** A time for the user to read: `dataFormat` with the time of day, `dateFormatT` without. */
export const dataFormat = (time: Date | number | string): string => formatDateTime(time, 'yyyy-mm-dd HH:MM')
export const dateFormatT = (time: Date | number | string): string => formatDateTime(time, 'yyyy-mm-dd')

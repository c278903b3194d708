import { dateFormatT } from '../../src/utils/dates'

const DAY = 86_400_000

/** Today in Beijing, such as "2026-12-24", or the day so many days ago. A negative number leads to a later day. */
export const beijingDay = (ago = 0): string => dateFormatT(Date.now() - ago * DAY)

/** 1 to 12. */
export const monthOf = (day: string): number => Number(day.split('-')[1])

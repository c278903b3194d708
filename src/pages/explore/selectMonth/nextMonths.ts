export interface TravelMonth {
  /** 1 to 12. */
  month: number
  year: number
}

/** This month and the eleven months after it. */
export const nextMonths = (today = new Date()): TravelMonth[] =>
  Array.from({ length: 12 }, (_, later) => {
    const first = new Date(today.getFullYear(), today.getMonth() + later)
    return { month: first.getMonth() + 1, year: first.getFullYear() }
  })

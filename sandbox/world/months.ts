const year = Array.from({ length: 12 }, (_, place) => place + 1)

/** The months in a text such as "11月至次年4月", "6–8月", "3–4月、11–12月" or "全年". */
export function monthsIn(season: string): number[] {
  if (season.startsWith('全年')) return year
  const spans = [...season.matchAll(/(\d+)月?(?:(?:–|(?:至|到)(?:次年)?)(\d+))?月/g)]
  return spans.flatMap(([, from, to = from]) => {
    const [first, last] = [Number(from), Number(to)]
    return Array.from({ length: ((last - first + 12) % 12) + 1 }, (_, later) => ((first + later - 1) % 12) + 1)
  })
}

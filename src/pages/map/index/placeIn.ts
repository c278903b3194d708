const MOST = { latitude: 85, longitude: 180 }

/** Reads a point in decimal degrees from a query. Answers null when the query holds no point on the map. */
export function placeIn(query: Record<string, string | undefined>): { latitude: number; longitude: number } | null {
  const read = (name: keyof typeof MOST) => {
    const text = query[name]?.trim()
    const value = text ? Number(text) : NaN
    return Math.abs(value) <= MOST[name] ? value : NaN
  }
  const place = { latitude: read('latitude'), longitude: read('longitude') }
  return Object.values(place).some(Number.isNaN) ? null : place
}

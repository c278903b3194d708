/** The place whose cell holds the centre of a picture at (x, y) px; null beside the columns and behind the last one. */
export function placeOf(x: number, y: number, side: number, columns: number, count: number): number | null {
  const column = Math.floor((x + side / 2) / side)
  const row = Math.floor((y + side / 2) / side)
  const place = row * columns + column
  return column < 0 || column >= columns || place < 0 || place >= count ? null : place
}

/** Moves an item to another place. The items between the two places shift by one. */
export function movePlace(items: { place: number }[], from: number, to: number): void {
  for (const item of items) {
    if (item.place === from) item.place = to
    else if (from > to && item.place >= to && item.place < from) item.place += 1
    else if (from < to && item.place > from && item.place <= to) item.place -= 1
  }
}

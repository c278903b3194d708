const TOP = 90

/** Where a drag leaves the floating button, in px from the top of a room of that height. */
export function draggedTo(wanted: number, height: number, highest = 0): number {
  const top = Math.max(wanted, highest || TOP)
  return top > height - 80 ? height - 70 : top
}

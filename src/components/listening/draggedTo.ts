const TOP = 90

/** The place of the floating button after a drag, in px from the top of a room of this height. */
export function draggedTo(wanted: number, height: number, highest = 0): number {
  const top = Math.max(wanted, highest || TOP)
  return top > height - 80 ? height - 70 : top
}

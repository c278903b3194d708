/** Where playing goes on in a list once the entry at `gone` has left it. */
export function indexAfterRemoval(current: number, gone: number, left: number): number {
  if (gone < current) return current - 1
  return current === left ? 0 : current
}

/** "01:06"; a part of a second counts as a whole one. */
export function minTimeFmt(time: number): string {
  const seconds = Math.floor(time / 60) * 60 + Math.ceil(time % 60)
  return [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':')
}

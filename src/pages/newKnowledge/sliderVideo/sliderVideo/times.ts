const MINUTE = 60
const twoDigits = (value: number) => String(value).padStart(2, '0')

/** "01:05". Below a minute seconds are rounded, from there on only whole ones count. */
export function clockText(seconds: number): string {
  const whole = seconds < MINUTE ? Math.round(seconds) : Math.floor(seconds)
  return `${twoDigits(Math.floor(whole / MINUTE))}:${twoDigits(whole % MINUTE)}`
}

/** The share of the bar that lies before the finger. */
export const shareAt = (x: number, { left, width }: Pick<DOMRect, 'left' | 'width'>): number =>
  Math.min(1, Math.max(0, (x - left) / (width || 1)))

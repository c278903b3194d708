const MINUTE = 60
const twoDigits = (value: number) => String(value).padStart(2, '0')

/** Writes 65 seconds as "01:05". Seconds are rounded below a minute and cut off above. */
export function clockText(seconds: number): string {
  const whole = seconds < MINUTE ? Math.round(seconds) : Math.floor(seconds)
  return `${twoDigits(Math.floor(whole / MINUTE))}:${twoDigits(whole % MINUTE)}`
}

/** The share of the bar to the left of the finger. */
export const shareAt = (x: number, { left, width }: Pick<DOMRect, 'left' | 'width'>): number =>
  Math.min(1, Math.max(0, (x - left) / (width || 1)))

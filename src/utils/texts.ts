const MEGABYTE = 1_048_576

/** Megabytes with two decimals, or none when they are ".00". */
export const conver = (bytes: number): string => (bytes / MEGABYTE).toFixed(2).replace(/\.00$/, '')

export const trim = (text?: string | null): string => text?.trim() ?? ''

/** At most so many UTF-16 units, never half an emoji. */
export const cutText = (text: string, length: number): string => text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '')

/** The texts that stand in one, with commas between them. */
export const textsIn = (joined: unknown): string[] =>
  typeof joined === 'string' ? joined.split(',').filter(Boolean) : []

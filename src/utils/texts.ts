const MEGABYTE = 1_048_576

/** The size in megabytes with two decimals, or without decimals when they are ".00". */
export const conver = (bytes: number): string => (bytes / MEGABYTE).toFixed(2).replace(/\.00$/, '')

export const trim = (text?: string | null): string => text?.trim() ?? ''

/** Drops blanks and invisible characters, such as the marks that some contact apps put around a phone number. */
export const withoutBlanks = (text: string): string => text.replace(/[\s\p{Cf}]/gu, '')

/** Cuts the text to `length` UTF-16 units without leaving half an emoji. */
export const cutText = (text: string, length: number): string => text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '')

/** Splits a text at its commas. A single number, like an id, is a text too. */
export const textsIn = (joined: unknown): string[] =>
  ['string', 'number'].includes(typeof joined) ? String(joined).split(',').filter(Boolean) : []

import { textOf } from './looseFields'

/** Splits a text into pieces and marks those that match the keyword, in upper or lower case. */
export function foundParts(written: unknown, keyword: string): { text: string; isFound: boolean }[] {
  const text = textOf(written)
  if (!keyword) return [{ text, isFound: false }]
  const literal = keyword.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  return text
    .split(new RegExp(`(${literal})`, 'i'))
    .map((piece, place) => ({ text: piece, isFound: place % 2 === 1 }))
    .filter((part) => part.text)
}

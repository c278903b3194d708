/** Splits a text into pieces and marks those that match the keyword, in upper or lower case. */
export function foundParts(text: string, keyword: string): { text: string; isFound: boolean }[] {
  if (!keyword) return [{ text, isFound: false }]
  const literal = keyword.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  return text
    .split(new RegExp(`(${literal})`, 'i'))
    .map((piece, place) => ({ text: piece, isFound: place % 2 === 1 }))
    .filter((part) => part.text)
}

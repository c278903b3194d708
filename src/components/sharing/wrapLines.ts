import { textOf } from '@/utils/looseFields'

/** Each piece is a character with the closing marks after it, since no line may begin with such a mark. */
export const piecesOf = (text: unknown): string[] => textOf(text).match(/.[，。、；：！？…”’）》」』】]{0,2}/gsu) ?? []

/** Breaks a text into lines that are not wider than `room`. The first line may have less room. */
export function wrapLines(text: unknown, room: number, measure: (line: string) => number, firstRoom = room): string[] {
  const lines: string[] = []
  let line = ''
  for (const piece of piecesOf(text)) {
    if (line && measure(line + piece) > (lines.length ? room : firstRoom)) {
      lines.push(line)
      line = ''
    }
    line += piece
  }
  return line ? [...lines, line] : lines
}

/** The first lines of a text. The last of them ends in "…" when the text goes on. */
export const firstLines = (lines: readonly string[], most: number): string[] =>
  lines.length > most
    ? lines.slice(0, most).map((line, at) => (at < most - 1 ? line : `${line.slice(0, -1)}…`))
    : [...lines]

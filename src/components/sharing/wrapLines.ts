/** A character, and the marks after it that close a phrase: no line begins with those. */
export const piecesOf = (text: string): string[] => text.match(/.[，。、；：！？…”’）》」』】]{0,2}/gsu) ?? []

/** A text in lines no wider than the room, broken between any two pieces. The first line may have less. */
export function wrapLines(text: string, room: number, measure: (line: string) => number, firstRoom = room): string[] {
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

/** As many lines as there is room for; the last one tells that the text goes on. */
export const firstLines = (lines: readonly string[], most: number): string[] =>
  lines.length > most
    ? lines.slice(0, most).map((line, at) => (at < most - 1 ? line : `${line.slice(0, -1)}…`))
    : [...lines]

/** A text in lines no wider than the room, broken between any two characters. The first line may have less. */
export function wrapLines(text: string, room: number, measure: (line: string) => number, firstRoom = room): string[] {
  const lines: string[] = []
  let line = ''
  for (const character of text) {
    if (line && measure(line + character) > (lines.length ? room : firstRoom)) {
      lines.push(line)
      line = ''
    }
    line += character
  }
  return line ? [...lines, line] : lines
}

/** As many lines as there is room for; the last one tells that the text goes on. */
export const firstLines = (lines: readonly string[], most: number): string[] =>
  lines.length > most
    ? lines.slice(0, most).map((line, at) => (at < most - 1 ? line : `${line.slice(0, -1)}…`))
    : [...lines]

/** A text in lines no wider than the room, broken between any two characters. */
export function wrapLines(text: string, room: number, measure: (line: string) => number): string[] {
  const lines: string[] = []
  let line = ''
  for (const character of text) {
    if (line && measure(line + character) > room) {
      lines.push(line)
      line = ''
    }
    line += character
  }
  return line ? [...lines, line] : lines
}

interface TextStyle {
  color: string
  fontStyle: 'normal' | 'italic'
  fontWeight: 'normal' | 'bold'
}
/** A piece of text in one style. Null begins a new line. */
export type Run = { text: string; style: TextStyle } | null

const plain: TextStyle = { color: '#333', fontStyle: 'normal', fontWeight: 'normal' }
const WHITES = ['rgb(255, 255, 255)', '#fff', '#ffffff']
const styleOf: Record<string, Partial<TextStyle>> = {
  strong: { fontWeight: 'bold' },
  b: { fontWeight: 'bold' },
  em: { fontStyle: 'italic' },
  i: { fontStyle: 'italic' },
}

/** White text stood on a picture in the article. On the white poster it must be dark. */
function colorIn(tag: string): Partial<TextStyle> {
  const color = /\bstyle\s*=\s*"(?:[^"]*;)?\s*color\s*:\s*([^;"]+)/i.exec(tag)?.[1]?.trim()
  return color ? { color: WHITES.includes(color) ? '#353535' : color } : {}
}

/** Turns an article's HTML into text for a canvas. Only lines, bold, italic and colours remain. */
export function textRuns(html: string): Run[] {
  const runs: Run[] = []
  const styles: TextStyle[] = []
  const style = () => styles.at(-1) ?? plain
  const beginLine = () => {
    if (runs.at(-1)) runs.push(null)
  }
  for (const [, tag, text] of html.replaceAll('\n', '').matchAll(/<([^>]*)>|([^<]+)|<[^]*/g)) {
    if (text) {
      runs.push({ text, style: style() })
    } else if (tag?.trim().startsWith('/')) {
      styles.pop()
    } else if (tag) {
      const name = /^[\w-]*/.exec(tag.trim())![0].toLowerCase()
      if (name === 'p' || name === 'br') beginLine()
      if (!['br', 'img', 'hr'].includes(name)) styles.push({ ...style(), ...styleOf[name], ...colorIn(tag) })
    }
  }
  return runs
}

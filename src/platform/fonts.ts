export interface FontFile {
  src: string
  /** The letters that it holds. */
  unicodeRange: string
}

const offered = new Map<FontFace, string>()

/** The browser fetches only those files whose letters are shown. */
export function offerFont(family: string, files: FontFile[]): void {
  if ([...offered.keys()].some((face) => face.family === family)) return
  for (const { src, unicodeRange } of files) {
    const face = new FontFace(family, `url(${src})`, { unicodeRange })
    document.fonts.add(face)
    offered.set(face, src)
  }
}

const dataUrl = async (src: string): Promise<string> => {
  const content = await (await fetch(src)).blob()
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = reject
    reader.readAsDataURL(content)
  })
}

/** The offered fonts as far as they show, as styles that hold the files themselves. */
export async function fontsInUse(): Promise<string> {
  await document.fonts.ready
  const used = [...offered].filter(([{ status }]) => status === 'loaded')
  const rules = used.map(
    async ([{ family, unicodeRange }, src]) =>
      `@font-face{font-family:${family};src:url(${await dataUrl(src)});unicode-range:${unicodeRange}}`,
  )
  return (await Promise.all(rules)).join('')
}

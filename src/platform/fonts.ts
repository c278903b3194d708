export interface FontFile {
  src: string
  /** The letters that it holds. */
  unicodeRange: string
}

const offered = new Map<FontFace, string>()

/** The browser fetches only those files whose letters are shown. One that was lost comes again at the next call. */
export function offerFont(family: string, files: FontFile[]): void {
  for (const face of offered.keys()) {
    if (face.status !== 'error') continue
    document.fonts.delete(face)
    offered.delete(face)
  }
  const known = new Set(offered.values())
  for (const { src, unicodeRange } of files.filter((file) => !known.has(file.src))) {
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

/** The letters that the element shows in that font. */
function lettersIn(element: HTMLElement, family: string): string {
  const parts = [element, ...element.querySelectorAll('*')]
  return parts
    .filter((part) => getComputedStyle(part).fontFamily.includes(family))
    .map((part) => part.textContent)
    .join('')
}

/** Waits until the offered fonts that the element's letters need have come or failed. */
export async function fontsCome(element: HTMLElement): Promise<void> {
  const families = new Set([...offered.keys()].map(({ family }) => family))
  // `document.fonts.ready` won't do: on iPhones it comes before the files.
  await Promise.allSettled(
    [...families].map((family) => document.fonts.load(`1em ${family}`, lettersIn(element, family))),
  )
}

/** The offered fonts that the element's letters need, as styles that hold the files themselves. */
export async function fontsOf(element: HTMLElement): Promise<string> {
  await fontsCome(element)
  const needed = [...offered].filter(([{ status }]) => status !== 'unloaded')
  const rules = needed.map(
    async ([{ family, unicodeRange }, src]) =>
      `@font-face{font-family:${family};src:url(${await dataUrl(src)});unicode-range:${unicodeRange}}`,
  )
  return (await Promise.all(rules)).join('')
}

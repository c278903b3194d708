import { textOf } from '@/utils/looseFields'

const entities: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'", nbsp: ' ' }

/** Some numbers stand for no character. */
const character = (code: number) => (code <= 0x10ffff ? String.fromCodePoint(code) : null)

const unescaped = (text: string): string =>
  text.replace(
    /&(?:(lt|gt|amp|quot|apos|nbsp)|#(\d+));/g,
    (written, name?: string, code?: string) => (name ? entities[name] : character(Number(code))) ?? written,
  )

const plainText = (html: string): string =>
  unescaped(html.replace(/<[^>]*>/g, ' '))
    .replace(/\s+/g, ' ')
    .trim()

/** Reads an attribute from a link's opening tag. */
const attribute = (tag: string, name: string): string => {
  const [, , value = ''] = new RegExp(`\\s${name}\\s*=\\s*(["'])(.*?)\\1`, 'i').exec(tag) ?? []
  return value
}

function decoded(written: string): string {
  const name = unescaped(written)
  try {
    return decodeURI(name)
  } catch {
    return name
  }
}

export interface Description {
  text: string
  topicTags: string[]
  /** The last landmark, if there are several. */
  landmarkTags: string
  tagsArr: string[]
}

/** Splits a moment's description into its text and the names in its tag links. */
export function parseDescription(html: unknown): Description {
  const description: Description = { text: '', topicTags: [], landmarkTags: '', tagsArr: [] }
  const written = textOf(html).replaceAll('\r\n', '')
  const text = written.replace(/(<a\b[^>]*>)(.*?)<\/a>/gis, (_, tag: string, inner: string) => {
    // The name ends at the next field, not at the first "&", since it may contain one.
    const [, name = ''] = /name=(.*?)(?:&(?:amp;)?\w+=|$)/.exec(attribute(tag, 'href')) ?? []
    if (!name || !plainText(inner)) return ''
    const kind = attribute(tag, 'class')
    if (kind === 'topic-tags') description.topicTags.push(decoded(name))
    if (kind === 'landmark-tags') description.landmarkTags = decoded(name)
    if (kind === 'tag-tags') description.tagsArr.push(decoded(name))
    return ''
  })
  return { ...description, text: plainText(text) }
}

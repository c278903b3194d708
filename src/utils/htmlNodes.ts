import DOMPurify from 'dompurify'

/** A node of an article's body, in the form that the rich-text renderer takes. */
type RichNode = { type: 'text'; text: string } | { name: string; attrs: Record<string, string>; children: RichNode[] }

/** A tap on an area of an image map would open its address in place of the app. */
const FORBIDDEN = ['style', 'form', 'input', 'button', 'map', 'area']
/** A player out of sight could begin to play by itself, and the user could not stop it. */
const FORBIDDEN_ATTRIBUTES = ['usemap', 'autoplay']

/** Removes from outside HTML everything that could run, restyle the page or lead away from the app. */
export const cleanHtml = (html: string): DocumentFragment =>
  DOMPurify.sanitize(html, { RETURN_DOM_FRAGMENT: true, FORBID_TAGS: FORBIDDEN, FORBID_ATTR: FORBIDDEN_ATTRIBUTES }) ??
  new DocumentFragment()

export const htmlToNodes = (html: string): RichNode[] => nodesOf(cleanHtml(html))

const nodesOf = (parent: Node): RichNode[] => Array.from(parent.childNodes).flatMap(nodeOf)

function nodeOf(node: ChildNode): RichNode[] {
  if (node instanceof Text) return [{ type: 'text', text: node.data }]
  if (!(node instanceof Element)) return []
  const attrs = Object.fromEntries(Array.from(node.attributes, ({ name, value }) => [name, value]))
  return [{ name: node.localName, attrs, children: nodesOf(node) }]
}

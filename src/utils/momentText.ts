import { textOf } from './looseFields'

const TAG_PAGE = '/pages/newKnowledge/lableResult/index'

const LINK = /https?:\/\/app(?:\?name=([^"]*?)(?=&(?:amp;)?\w+=))?/g

/** A link holds the name unencoded, but "%" and "&" have a meaning of their own in an address. */
const encodedName = (name: string): string =>
  name.replace(/%(?![\da-f]{2})/gi, '%25').replace(/&amp;|&(?!(?:lt|gt|quot);)/g, '%26')

/**
 * Makes the text of a moment ready to show: its tag links lead to the moments of the tag, older links become green too,
 * and empty lines are removed. `plain` also removes the text sizes that the author chose.
 */
export function momentText(html: unknown, { plain = false } = {}): string {
  const text = textOf(html)
    .replace(LINK, (_, name?: string) => (name ? `${TAG_PAGE}?name=${encodedName(name)}` : TAG_PAGE))
    .replaceAll('69, 105, 215', '34, 116, 70')
  const sized = plain ? text.replace(/font-size|line-height|margin-top|margin-bottom/g, '') : text
  return sized.replaceAll('<p><br></p><br/>', '').replaceAll('<p><br></p>', '')
}

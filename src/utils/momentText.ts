const TAG_PAGE = '/pages/newKnowledge/lableResult/index'

/**
 * What people wrote under a moment, for reading: its tag links lead to the moments of the tag, older links are green
 * too, and empty lines go. `plain` drops the sizes that the text was written in.
 */
export function momentText(html: unknown, { plain = false } = {}): string {
  if (typeof html !== 'string') return ''
  const text = html.replace(/https?:\/\/app/g, TAG_PAGE).replaceAll('69, 105, 215', '34, 116, 70')
  const sized = plain ? text.replace(/font-size|line-height|margin-top|margin-bottom/g, '') : text
  return sized.replaceAll('<p><br></p><br/>', '').replaceAll('<p><br></p>', '')
}

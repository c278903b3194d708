import { textOf } from './looseFields'
import { cutText } from './texts'

/** The words of an HTML summary, without its tags. */
export const plainText = (html: unknown): string =>
  textOf(html)
    .replace(/<(style|script|iframe)\b[^>]*>[^]*?<\/\1\s*>/gi, '')
    .replace(/<[^]+?>/g, '')
    .replace(/\s+/g, ' ')
    .replaceAll('>', ' ')

/** The beginning of a summary, as WeChat shows it under the title. */
export const shareText = (summary?: string | null): string =>
  summary ? `${cutText(plainText(summary).replaceAll('&nbsp;', ''), 30)}……` : ''

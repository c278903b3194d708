/*
 * Runs the output of momentDescription through momentText, so the two must agree on the form of a
 * link, then checks the clean-up of hand-written HTML.
 */
import { expect, test } from 'vitest'
import { momentDescription } from './momentPost'
import { momentText } from './momentText'

test('tag links lead to the moments of the tag, whichever characters its name has', () => {
  const posted = momentDescription('<p>早</p>', { topic: '观 鸟', tags: ['鹅', '山&水 <50%'] })
  const links = [...momentText(posted).matchAll(/href="(.*?)&identification/g)].map(([, href]) => href)
  const page = '/pages/newKnowledge/lableResult/index'
  // The stored &amp; becomes %26 and the bare % becomes %25, while &lt; stays.
  expect(links).toEqual([`${page}?name=观 鸟`, `${page}?name=鹅`, `${page}?name=山%26水 &lt;50%25`])
  // No parameter follows the name, so only the part before the question mark is replaced.
  expect(momentText('<a href="http://app?name=鹅">')).toBe(`<a href="${page}?name=鹅">`)
})

test('empty lines are removed, and sizes too when the text is to be plain', () => {
  const written = '<p><br></p><br/><p style="font-size: 40px; color: rgb(69, 105, 215)">早</p><p><br></p>'
  expect(momentText(written)).toBe('<p style="font-size: 40px; color: rgb(34, 116, 70)">早</p>')
  expect(momentText(written, { plain: true })).toBe('<p style=": 40px; color: rgb(34, 116, 70)">早</p>')
  expect(momentText(null)).toBe('')
})

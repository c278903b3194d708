/*
 * Checks that the description's HTML is split into plain text and the names from its tag links,
 * and that unusable links or a missing text give empty fields.
 */
import { expect, test } from 'vitest'
import { parseDescription } from './description'

const link = (kind: string, name: string, inner = `#${name}`) =>
  `<a class="${kind}" href="/pages/x?name=${name}&identification=#${name}#">${inner}</a>`

test('separates the text from its tags', () => {
  // The number 9999999 is beyond the last character and &NBSP; is in capitals, so both stay as
  // written. Of two landmarks the last one wins, and 100% stays because it cannot be decoded.
  const html = `<p>浪&amp;风\r\n &#65;&#9999999;&NBSP; ${link('topic-tags', '第一只鸟')}</p>
    ${link('landmark-tags', '漓江')}${link('landmark-tags', '%E6%B9%96')}${link('tag-tags', '鲸')}${link('tag-tags', '100%')}${link('tag-tags', '山&amp;水')}`
  expect(parseDescription(html)).toEqual({
    text: '浪&风 A&#9999999;&NBSP;',
    topicTags: ['第一只鸟'],
    landmarkTags: '湖',
    tagsArr: ['鲸', '100%', '山&水'],
  })
})

test.for([
  ['a link without text', link('tag-tags', '鲸', ' &nbsp;')],
  ['a link without a name', '<a class="tag-tags" href="/pages/x?id=3">鲸</a>'],
  ['another kind of link', link('other', '鲸')],
  ['no text at all', null],
])('%s gives no tag', ([, html]) => {
  expect(parseDescription(html)).toEqual({ text: '', topicTags: [], landmarkTags: '', tagsArr: [] })
})

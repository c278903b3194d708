/*
 * Checks the runs made from an article's HTML by writing them as one short string.
 */
import { expect, test } from 'vitest'
import { textRuns } from './posterText'

/** Writes a run as text, with * for bold, / for italic and the colour in front. */
const told = (html: string) =>
  textRuns(html)
    .map((run) => {
      // A null run is a line break.
      if (!run) return '|'
      const { color, fontWeight, fontStyle } = run.style
      const marks = (fontWeight === 'bold' ? '*' : '') + (fontStyle === 'italic' ? '/' : '')
      // The default colour is left out, so only colours set by the HTML appear.
      return `${color === '#333' ? '' : `[${color}]`}${marks}${run.text}`
    })
    .join('')

// `test.for` passes each row as one argument, hence the array pattern in the callback.
test.for([
  ['one break between paragraphs, none before the first', '<p><br/>a</p>\n<p></p><p>b<BR >c</p>', 'a|b|c'],
  ['styles end with their tags', '<p>a<strong>b<em>c</em></strong><img src="x">d</p>', 'a*b*/cd'],
  ['white becomes dark', '<p style="margin:0; color: #fff">a<i style="color:red">b</i></p>', '[#353535]a[red]/b'],
  ['a background is no colour', '<b style="background-color: red">a</b>', '*a'],
  ['entities stand as written, a broken tag ends it', 'a &amp; b<p class="', 'a &amp; b'],
] as const)('%s', ([, html, runs]) => expect(told(html)).toBe(runs))

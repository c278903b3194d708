/*
 * Checks how HTML summaries become short share texts.
 */
import { expect, it } from 'vitest'
import { plainText, shareText } from './shareText'

// With the duck the text has 31 UTF-16 units. The cut at 30 would leave half of it, so 29
// characters remain.
it.each([
  ['<p>湿&nbsp;地</p>', '湿地……'],
  ['<style>p { color: red }</style><P class="a">苔原\n\n  与 鹤</P>', '苔原 与 鹤……'],
  ['<script></script>春<script>run()</script>', '春……'],
  ['海拔 > 3000 米', '海拔   3000 米……'],
  ['一'.repeat(40), `${'一'.repeat(30)}……`],
  [`${'一'.repeat(29)}🦆`, `${'一'.repeat(29)}……`],
  ['', ''],
  [undefined, ''],
])('makes the share text of %j', (summary, text) => expect(shareText(summary)).toBe(text))

it('the text that the players share keeps its `&nbsp;`', () => {
  expect(plainText(`<b>溪</b>&nbsp;流`)).toBe('溪&nbsp;流')
})

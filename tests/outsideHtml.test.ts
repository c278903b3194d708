/*
 * Runs the HTML converter inside a browser page and compares its whole output, so anything extra
 * that gets through fails the test.
 */
import { expect, test } from './support/app'
import { addProbe } from './support/probe'

/**
 * Event handlers, usemap, autoplay and the javascript address must go while their elements stay.
 * The map, the script and the style have to vanish with all their content.
 */
const outside = [
  'a<!-- no --><p class="x" onclick="run()">b<img src="/1.jpg" usemap="#m" onerror="run()"></p>',
  '<map name="m"><area href="https://a.cn"></map><script>run()</script><style>p{}</style><a href="javascript:run()">c</a><audio src="/1.mp3" autoplay></audio>',
].join('')

test('an article becomes a list of nodes, without what could run', async ({ page, sandbox }) => {
  await page.goto(`${sandbox.url}_sandbox/device`)
  await addProbe(page, '../../src/utils/htmlNodes')
  const text = (given: string) => ({ type: 'text', text: given })
  expect(await page.evaluate(`['', ${JSON.stringify(outside)}].map(probe.htmlToNodes)`)).toEqual([
    [],
    [
      text('a'),
      {
        name: 'p',
        attrs: { class: 'x' },
        children: [text('b'), { name: 'img', attrs: { src: '/1.jpg' }, children: [] }],
      },
      { name: 'a', attrs: {}, children: [text('c')] },
      { name: 'audio', attrs: { src: '/1.mp3' }, children: [] },
    ],
  ])
})

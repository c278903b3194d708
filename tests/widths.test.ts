/*
 * Measures how pages are laid out on narrow phones, foldables and with enlarged letters. Tests set
 * the window size before they open a page, where the size matters, and wait for the content before
 * they enlarge or measure it. Names and titles are compared line by line as drawn, other parts by
 * the edges of their boxes, and pictures by how much they grow.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from './support/app'
import { BIRD_ARTICLES, USER, WATERBIRDS } from './support/records'

/**
 * Pages that are marked inert can stay in the document. Leaving them out keeps a text that stands
 * on two pages from matching twice, which Playwright would refuse.
 */
const front = (page: Page) => page.locator('[data-route]:not([inert])')

/** The lines in which a text is drawn. A character below something else, such as a picture, shows as "▒". */
const linesOf = (text: Locator): Promise<string[]> =>
  text.evaluate((element) => {
    // Only points inside the window can be looked up. Characters outside of it would all count as
    // covered.
    element.scrollIntoView({ block: 'center' })
    const lines = new Map<number, string>()
    const nodes = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
    for (let node = nodes.nextNode(); node; node = nodes.nextNode()) {
      for (const [place, character] of [...node.textContent!].entries()) {
        // A range around a single character gives the place where it is drawn, which the element's
        // own box can't tell.
        const range = new Range()
        range.setStart(node, place)
        range.setEnd(node, place + 1)
        const { left, top, width, height } = range.getBoundingClientRect()
        const shows = element.contains(document.elementFromPoint(left + width / 2, top + height / 2))
        // Characters with the same rounded top form one line: 99.8 and 100.2 both go to 100. The
        // map keeps the order in which lines were first met, so they come out in reading order.
        lines.set(Math.round(top), (lines.get(Math.round(top)) ?? '') + (shows ? character : '▒'))
      }
    }
    return [...lines.values()]
  })

const OPERATOR = '/pages/operator/operatorDetail?id=5502'
const ISLANDS = '/pages/experience/sortDetail/sortDetail?id=60103'
const LINES = '/pages/searchResult/searchResult?key=鸟&type=line'
const BIRDS = `/pages/newKnowledge/article/articleCollect?id=${BIRD_ARTICLES}`

test.for([
  ['one line beside its picture on a foldable', 660, ISLANDS, ['涠洲岛寻鲸四日']],
  ['one line in a card on a foldable', 660, OPERATOR, ['随船有鲸类研究员']],
  ['lines that end after a comma', 390, BIRDS, ['漓江边的12种水鸟，', '怎样一眼认出']],
  ['no single character on its last line', 390, LINES, ['洋县朱鹮田园稻田观鸟', '一日']],
] as const)('a name has %s', async ([, width, address, lines], { page, sandbox }) => {
  await page.setViewportSize({ width, height: 800 })
  await sandbox.open(page, address)
  // The expected lines joined give the whole name, so the name is found however it breaks.
  const name = front(page).getByText(lines.join(''), { exact: true })
  await expect.poll(() => linesOf(name)).toEqual(lines)
})

/** Enlarges all texts, as phones do whose users have set it so. Everything else keeps its size. */
async function enlargeLetters(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page)
  // Only phones' browsers know the style below.
  const screen = { ...page.viewportSize()!, deviceScaleFactor: 1, mobile: true }
  // The window keeps its size, so what changes in the layout comes from the letters and not from
  // another width.
  await session.send('Emulation.setDeviceMetricsOverride', screen)
  // The style belongs to the open document and is gone after the next load, so letters are
  // enlarged after the page has opened.
  await page.addStyleTag({ content: 'body { text-size-adjust: 130% !important }' })
}

/** The texts of those parts that lie partly outside of their box. */
const cutParts = (boxes: Locator, part: string): Promise<string[]> =>
  boxes.evaluateAll((boxes, part) => {
    // One pixel of overhang is tolerated. With a box that ends at 100, a part from 90 to 110 is
    // cut, but one from 100 to 120 is not: it lies wholly below, like a tag that wrapped onto a
    // hidden line.
    const isCut = (edge: DOMRect, { top, right, bottom }: DOMRect) =>
      right > edge.right + 1 || (bottom > edge.bottom + 1 && top < edge.bottom - 1)
    return boxes.flatMap((element) =>
      [...element.querySelectorAll<HTMLElement>(part)]
        .filter((inner) => isCut(element.getBoundingClientRect(), inner.getBoundingClientRect()))
        .map((inner) => inner.innerText || inner.className),
    )
  }, part)

test.for([
  ['the price of an experience', '/pages/experienceNew/sortDetail?id=13', '.card', '.foot'],
  ['the tags of a landmark', '/pages/explore/selectMonth', '.tags', 'li'],
  ['the tags of an article', BIRDS, '.tags', 'li'],
  ['a search field', '/pages/explore/search', '.page', 'form'],
] as const)('large letters cut off no part of %s', async ([, address, box, part], { page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 568 })
  await sandbox.open(page, address)
  const boxes = front(page).locator(box)
  // Without parts the list of cut ones would be empty as well, and the test would pass without
  // having measured anything.
  await boxes.locator(part).first().waitFor()
  await enlargeLetters(page)
  expect(await cutParts(boxes, part)).toEqual([])
})

test('a box for comments has room for its hint in large letters', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 568 })
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/newKnowledge/article/courseArticle?id=${WATERBIRDS}`)
  await page.getByRole('button', { name: '说点什么吧~' }).click()
  const field = page.getByRole('textbox')
  await field.waitFor()
  await enlargeLetters(page)
  // The scroll height is never below the client height, so 0 means that nothing needs scrolling.
  expect(await field.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight)).toBe(0)
})

test('a number in a title stays whole when large letters make its phrase longer than a line', async ({
  page,
  sandbox,
}) => {
  await sandbox.open(page, BIRDS)
  const title = front(page).getByText('漓江边的12种水鸟，怎样一眼认出', { exact: true })
  await title.waitFor()
  await enlargeLetters(page)
  // The phrase up to the comma no longer fits on one line and has to break somewhere. It may do so
  // after 12, but not between 1 and 2.
  await expect.poll(() => linesOf(title)).toEqual(['漓江边的12', '种水鸟，', '怎样一眼认出'])
})

test.for([
  ['the trip over a map', '/pages/explore/childExplore?id=1', '.experiences'],
  ['a cover in a feed', '/pages/newKnowledge/newKnowledge', '.hot-courses'],
] as const)('%s grows with a foldable that is opened', async ([, address, list], { page, sandbox }) => {
  await page.setViewportSize({ width: 350, height: 800 })
  await sandbox.open(page, address)
  const size = () =>
    page.locator(list).evaluate((cards) => {
      // Far from the screen, feeds draw no cards.
      cards.scrollIntoView()
      // Without a picture the size is 0 by 0, so the polls below go on until one is drawn.
      const picture = cards.querySelector('img')?.getBoundingClientRect()
      return [picture?.width ?? 0, picture?.height ?? 0] as const
    })
  // A height above 0 also keeps the division below meaningful.
  await expect.poll(async () => (await size())[1]).toBeGreaterThan(0)
  const [width, height] = await size()
  await page.setViewportSize({ width: 700, height: 800 })
  await expect
    .poll(async () => {
      const [wider, higher] = await size()
      // One decimal leaves room for rounding: from 350 to 700 the window doubles, and a picture
      // 160 wide may become 316 as well as 320, since 1.975 still gives 2.0.
      return [(wider / width).toFixed(1), (higher / height).toFixed(1)]
    })
    .toEqual(['2.0', '2.0'])
})

/*
 * Checks a checklist of species: how its filters end up in one request, how the collected state
 * stays the same in the grid, on the card and on the species page, and what is logged on the way.
 * The tests find a tile by the button with the species' name and read a heart's state from
 * aria-pressed. A heart may change in one place and must then follow in the others, so the tests
 * move between them without opening the list anew. The log is compared as a whole, which also
 * shows that nothing was logged twice.
 */
import type { Page } from 'playwright-core'
import { expect, test } from './support/app'
import { bodies, button, expectPage, field } from './support/forms'
import { USER } from './support/records'

const list = '/pages/explore/list?id=2024'
const SPECIES = '/tour/api/speciesChecklist/checklist/species'
const COLLECT = '/tour/api/species/collect/'
const tile = (page: Page, name: string) => page.getByRole('article').filter({ has: button(page, name) })

test('a checklist is narrowed by type, rarity, month and name together', async ({ page, sandbox }) => {
  await sandbox.open(page, list)
  await tile(page, '大天鹅').waitFor()
  await field(page, '搜索物种中文/英文名').fill('deer')
  // Reaching the last tile makes the list ask for its second page.
  await page.getByRole('article').last().scrollIntoViewIfNeeded()
  // The typed word has not been submitted yet, so the request for page 2 must still go out with an
  // empty name.
  await expect.poll(async () => (await bodies(sandbox, SPECIES))[1]).toMatchObject({ page: 2, speciesNameCnEn: '' })
  // A filter's button shows its present choice, as in 类型：全部, so pick works on a filter that is
  // still unset. The choice is matched exactly, because 1月 is also a part of 11月.
  const pick = async (filter: string, choice: string) => {
    await page.getByRole('button', { name: filter }).click()
    await page.getByRole('radio', { name: choice, exact: true }).click()
  }
  await pick('类型：全部', '兽类')
  await pick('稀有度：全部', '仅限封闭保育区')
  // This choice has a long label. The search field must still end left of 390 pixels.
  expect(await field(page, '搜索物种中文/英文名').evaluate((it) => it.getBoundingClientRect().right)).toBeLessThan(390)
  await pick('月份：全部', '8月')
  await field(page, '搜索物种中文/英文名').press('Enter')
  const all = { checklistsId: '2024', landmarkId: 0, limit: '10', page: 1 }
  // The last request joins all four filters and starts at page 1 again, although page 2 had been
  // loaded. The rarity goes out as the number 4, type and month as their labels.
  await expect
    .poll(async () => (await bodies(sandbox, SPECIES)).at(-1))
    .toEqual({ ...all, month: '8月', rarity: 4, speciesNameCnEn: 'deer', type: '兽类' })
  const [first] = await bodies(sandbox, SPECIES)
  // An unset rarity is null, while the other unset filters are empty texts.
  expect(first).toEqual({ ...all, month: '', rarity: null, speciesNameCnEn: '', type: '' })
})

test('a species can be collected in the grid, on its card and on its page', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, list)
  const heart = tile(page, '大天鹅').getByRole('button', { name: '收藏' })
  // Just the first attempt is refused, so the same species can be collected from its card
  // afterwards.
  await sandbox.steer('answers', { path: COLLECT, body: { status: 500, msg: '系统繁忙', data: null }, times: 1 })
  await heart.click()
  await page.getByText('系统繁忙').waitFor()
  // The message shows that the refusal has been handled, so the heart can be read without polling.
  expect(await heart.getAttribute('aria-pressed')).toBe('false')

  await button(page, '大天鹅').click()
  const card = page.getByRole('dialog', { name: '物种卡片' })
  await card.getByRole('button', { name: '收藏' }).click()
  // The heart was pressed on the card, and the tile in the grid has to follow.
  await expect.poll(() => heart.getAttribute('aria-pressed')).toBe('true')
  await card.getByRole('button', { name: '查看详情' }).click()
  await expectPage(page, 'species/speciesDetail?id=3001')
  // The locator holds pressed hearts only. Several can match at once, in the grid, on the card and
  // on the page, hence last().
  const collected = page.getByRole('button', { name: '收藏', pressed: true })
  await collected.last().waitFor()
  await button(page, '展开').click()
  await button(page, '收起').waitFor()
  await button(page, '最佳季节').click()
  await page.getByText('11月到次年3月').waitFor()

  await collected.last().click()
  // A heart that is released no longer matches the locator. The wait therefore ends when no
  // pressed heart is left, though the buttons themselves remain.
  await collected.waitFor({ state: 'detached' })
  await button(page, '返回').click()
  // The card is still open after the way back and has to show what was changed on the page.
  await card.getByRole('button', { name: '收藏', pressed: false }).waitFor()
  expect(await heart.getAttribute('aria-pressed')).toBe('false')
})

test('after a login the open card shows whether the user has collected the species', async ({ page, sandbox }) => {
  await sandbox.open(page, list)
  await button(page, '大天鹅').click()
  const heart = page.getByRole('dialog', { name: '物种卡片' }).getByRole('button', { name: '收藏' })
  await expect.poll(() => heart.getAttribute('aria-pressed')).toBe('false')
  // The species is collected outside this page, which can learn of it only by asking the backend
  // after the login.
  await sandbox.askElsewhere(USER, `${COLLECT}add?speciesId=3001`)
  await sandbox.signInElsewhere(page, USER)
  await expect.poll(() => heart.getAttribute('aria-pressed')).toBe('true')
})

test('a card stays open under a double tap, and each step in a checklist is logged', async ({ page, sandbox }) => {
  await page.clock.install()
  await sandbox.signIn(page, USER)
  const chainRef = encodeURIComponent(JSON.stringify({ chainId: 'j1' }))
  await sandbox.open(page, `${list}&chainRef=${chainRef}`)
  const card = page.getByRole('dialog', { name: '物种卡片' })
  const close = card.getByRole('button', { name: '关闭' })
  await tile(page, '小天鹅').getByRole('button', { name: '查看卡片' }).click()
  await card.getByRole('heading', { name: '小天鹅' }).waitFor()
  // The place of the button is noted while it is visible, since a hidden element has no box.
  const { x, y } = (await close.boundingBox())!
  await close.click()
  await card.waitFor({ state: 'hidden' })
  // A click that had to wait may have scrolled. The tile has to lie below the button that closes the card.
  await tile(page, '小天鹅').evaluate((element) => element.scrollIntoView({ block: 'end' }))
  // The first click opens the card, whose closing button then lies under the pointer. The second
  // click lands there and must not close it.
  await page.mouse.dblclick(x + 9, y + 9)
  await card.getByRole('button', { name: '查看详情' }).waitFor()
  // A second passes on the page's clock, so that the next click on the button counts as a press of
  // its own.
  await page.clock.fastForward(1000)
  await close.click()
  await tile(page, '小天鹅').getByRole('button', { name: '收藏' }).click()
  await button(page, '返回').click()

  // Reads the steps of this one chain in order, each as a line. Absent fields are joined as empty
  // texts: the entry of the list has neither contentId nor listIndex, and trim removes the two
  // spaces they leave behind.
  const told = async () =>
    (await sandbox.logged(page, 'event'))
      .filter(({ chainId }) => chainId === 'j1')
      .sort((one, next) => Number(one.stepIndex) - Number(next.stepIndex))
      .map(({ eventName, currentComponentName, title, contentId, listIndex }) =>
        [eventName, currentComponentName, title, contentId, listIndex].join(' ').trim(),
      )
  // The double tap adds one view, from species-card-cover, and no closing until the button is
  // pressed on purpose.
  await expect
    .poll(told)
    .toEqual([
      'speciesListEnter species-list-page 中国野生动植物入门',
      'speciesList_card_view species-list-preview 小天鹅 3002 1',
      'speciesList_popup_close species-card-close 小天鹅 3002',
      'speciesList_card_view species-card-cover 小天鹅 3002 1',
      'speciesList_popup_close species-card-close 小天鹅 3002',
      'speciesList_collect species-list-collect 小天鹅 3002 1',
      'speciesList_back_click species-list-back 中国野生动植物入门 2024',
      'speciesListExit species-list-exit 中国野生动植物入门',
    ])
})

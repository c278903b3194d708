/*
 * Covers the pickers for destinations, months and travel themes, from the first tap to the address
 * of the results page. The expected ids come from the sandbox's own world data, so the tests
 * compare the KeywordIds in the address with what the backend knows. The chosen items show as
 * chips, whose order is the order of choice and also that of the ids. For the trip planner the
 * same theme picker stores its choice on 确定 instead of leading to results.
 */
import type { Page } from 'playwright-core'
import { destinations, themes } from '../sandbox/world/keywords'
import { speciesThemeId } from '../sandbox/world/speciesThemes'
import { expect, holdBack, test } from './support/app'
import { button, expectPage } from './support/forms'
import { USER } from './support/records'

const DESTINATIONS = '/pages/explore/selectDestination'
const THEMES = '/pages/explore/selectTravelTheme'
/**
 * Chips are buttons, too: a tap on one takes its item out of the choice.
 */
const chips = (page: Page) => page.getByRole('list', { name: '已选' }).getByRole('button')
/**
 * Throws when no keyword has that name, so a renamed destination fails here and not in a confusing
 * comparison of addresses.
 */
const idOf = (name: string) => destinations.flatMap(({ keywords }) => keywords).find((one) => one.name === name)!.id

test('users can choose up to five destinations, which stay in the order of choice', async ({ page, sandbox }) => {
  await sandbox.open(page, DESTINATIONS)
  await page.getByText('已选（最多可选择五个目的地）').waitFor()
  // With nothing chosen, 确定 must stay on the page, or the taps that follow would find no
  // destinations.
  await button(page, '确定').click()
  // Six taps for five places: 法国 comes last and is refused.
  for (const name of ['冰岛', '中国', '日本', '印度', '挪威', '法国']) await button(page, name).click()
  // Either the alert or the bare text will do, and first() is needed because both may match at
  // once. The exact match keeps the title, which contains the same words, from passing as the
  // message.
  await page
    .getByRole('alert')
    .or(page.getByText('最多可选择五个目的地', { exact: true }))
    .first()
    .waitFor()
  await expect.poll(() => chips(page).allInnerTexts()).toEqual(['冰岛', '中国', '日本', '印度', '挪威'])

  await chips(page).filter({ hasText: '中国' }).click()
  // A chosen name appears twice, as a chip and in the list below, so last() picks the one in the
  // list. Both ways of removing are used, and 法国 then fits in at the end.
  await button(page, '日本').last().click()
  await button(page, '法国').click()
  await expect.poll(() => chips(page).allInnerTexts()).toEqual(['冰岛', '印度', '挪威', '法国'])
  await button(page, '确定').click()
  const ids = ['冰岛', '印度', '挪威', '法国'].map(idOf).join()
  await expectPage(page, `explore/filterResults?type=1&KeywordIds=${encodeURIComponent(ids)}`)
  await page.getByText('胡萨维克').waitFor()
})

test('each level can be reached by its tab, the last one too, and loads by itself', async ({ page, sandbox }) => {
  // One level fails once while the others load: 冰岛 is there before 重新加载 is tapped, and 中国 comes
  // after it.
  await page.route('**/getByLevelId?levelId=1', (route) => route.fulfill({ status: 500 }), { times: 1 })
  await sandbox.open(page, DESTINATIONS)
  const tab = (name: string) => page.getByRole('tab', { name })
  const topOf = (name: string) => page.getByRole('heading', { name }).evaluate((it) => it.getBoundingClientRect().top)
  await button(page, '冰岛').waitFor()
  await button(page, '重新加载').click()
  await button(page, '中国').waitFor()
  // The height of the first heading before any scrolling is the mark that the other headings must
  // reach after a tap on their tab. For 南极洲, the last level, this needs enough room to scroll
  // below it.
  const first = await topOf('亚洲')
  for (const name of ['南极洲', '欧洲', '亚洲']) {
    await tab(name).click()
    // A precision of -1 allows a difference of less than 5 pixels.
    await expect.poll(() => topOf(name)).toBeCloseTo(first, -1)
    await expect.poll(() => tab(name).getAttribute('aria-selected')).toBe('true')
  }
})

test('a month leads to its landmarks, whichever month the list below shows', async ({ page, sandbox }) => {
  // Months count from 0, so this is 30 November 2026. Adding three months to a 30th overshoots
  // February into March, and the list below would then lack 2月.
  await page.clock.install({ time: new Date(2026, 10, 30) })
  await sandbox.open(page, '/pages/explore/selectMonth')
  await page.getByText('本月热门目的地').waitFor()
  const months = page.getByRole('list', { name: '出行月份' }).getByRole('button')
  expect((await months.allInnerTexts()).map((text) => text.replace(/\s/g, ''))).toEqual([
    '11月2026年',
    '12月2026年',
    ...Array.from({ length: 10 }, (_, index) => `${index + 1}月2027年`),
  ])
  const [asked] = await sandbox.sent('/tour/remote/landmark/getByMonth')
  // The list below starts with the current month, 11, yet the address after the tap must carry 2,
  // the month tapped.
  expect(asked?.query).toEqual({ month: '11', page: '1', limit: '100' })
  await months.filter({ hasText: '2月2027年' }).last().click()
  await expectPage(page, 'explore/filterResults?type=3&KeywordIds=2')
})

test('a tap on its ring chooses a species, and its card describes it', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `${THEMES}?id=11`)
  // A species has two buttons: its ring toggles the choice, while its name opens the card without
  // choosing it.
  const ring = button(page, '选择大熊猫')
  await page.getByRole('button', { name: '大熊猫 Giant Panda' }).click()
  const card = page.getByRole('dialog', { name: '物种卡片' })
  await card.getByRole('button', { name: '收藏' }).click()
  await expect.poll(() => card.getByRole('button', { name: '收藏' }).getAttribute('aria-pressed')).toBe('true')
  // The id in the address of the details page is taken from the collect request, so both must
  // concern the same species.
  const [collect] = await sandbox.sent('/tour/api/species/collect/add')
  await card.getByRole('button', { name: '查看物种详情' }).click()
  await expectPage(page, `species/speciesDetail?id=${collect?.query.speciesId}`)
  await page.goBack()
  await card.getByRole('button', { name: '关闭' }).click()
  // With the answer held back, the fox's card must show a loading status and no picture, least of
  // all the panda's.
  const species = await holdBack(page, '/tour/api/species/')
  await page.getByRole('button', { name: '赤狐 Red Fox' }).click()
  await species.asked()
  await card.getByRole('status').waitFor()
  expect(await card.locator('img').count()).toBe(0)
  await species.letCome()
  await card.getByRole('button', { name: '关闭' }).click()

  await ring.click()
  await expect.poll(() => ring.getAttribute('aria-pressed')).toBe('true')
  await page.getByRole('tab', { name: '海洋与岛屿' }).click()
  const { keywords } = themes[0]!
  const last = keywords.at(-1)!
  await button(page, keywords[19]!.name).scrollIntoViewIfNeeded()
  await button(page, last.name).click()
  await button(page, '确定').click()
  // The species was chosen first and so leads the list. The comma between the ids is encoded as
  // %2C in the address.
  const ids = [speciesThemeId('giantPanda'), last.id].join()
  await expectPage(page, `explore/filterResults?type=2&KeywordIds=${encodeURIComponent(ids)}`)
  await page.getByText('袋鼠岛').waitFor()
})

test('the trip planner gets the chosen themes only after 确定', async ({ page, sandbox }) => {
  const open = (level: string) => sandbox.open(page, `${THEMES}?type=plan&id=${level}`)
  const planned = () => chips(page).allInnerTexts()
  await open('13')
  const six = themes[0]!.keywords.slice(0, 6).map(({ name }) => name)
  for (const name of six) await button(page, name).click()
  await button(page, '确定').click()
  await expectPage(page, 'newHome/newHome')

  await open('12')
  await expect.poll(planned).toEqual(six)
  // One theme added and one removed, then left by 返回: the next visit must show the six confirmed
  // before.
  await button(page, '选择大天鹅').click()
  await chips(page).first().click()
  await expect.poll(planned).toEqual([...six.slice(1), '大天鹅'])
  await button(page, '返回').click()
  await expectPage(page, 'newHome/newHome')

  await open('13')
  await expect.poll(planned).toEqual(six)
  // An empty choice is a choice as well, and once confirmed it must replace the stored six.
  for (const name of six) await chips(page).filter({ hasText: name }).click()
  await page.getByText('已选', { exact: true }).waitFor()
  await button(page, '确定').click()
  await expectPage(page, 'newHome/newHome')
  await open('13')
  await page.getByText('已选', { exact: true }).waitFor()
})

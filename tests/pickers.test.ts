import type { Page } from 'playwright-core'
import { destinations } from '../sandbox/world/keywords'
import { expect, test } from './support/app'
import { button, expectPage } from './support/forms'

const DESTINATIONS = '/pages/explore/selectDestination'
const chips = (page: Page) => page.getByRole('list', { name: '已选' }).getByRole('button')
const idOf = (name: string) => destinations.flatMap(({ keywords }) => keywords).find((one) => one.name === name)!.id

test('up to five destinations, found in their order of choice', async ({ page, sandbox }) => {
  await sandbox.open(page, DESTINATIONS)
  await page.getByText('已选（最多可选择五个目的地）').waitFor()
  await button(page, '确定').click()
  for (const name of ['冰岛', '中国', '日本', '印度', '挪威', '法国']) await button(page, name).click()
  await page
    .getByRole('alert')
    .or(page.getByText('最多可选择五个目的地', { exact: true }))
    .first()
    .waitFor()
  await expect.poll(() => chips(page).allInnerTexts()).toEqual(['冰岛', '中国', '日本', '印度', '挪威'])

  await chips(page).filter({ hasText: '中国' }).click()
  await button(page, '日本').last().click()
  await button(page, '法国').click()
  await expect.poll(() => chips(page).allInnerTexts()).toEqual(['冰岛', '印度', '挪威', '法国'])
  await button(page, '确定').click()
  const ids = ['冰岛', '印度', '挪威', '法国'].map(idOf).join()
  await expectPage(page, `explore/filterResults?type=1&KeywordIds=${encodeURIComponent(ids)}`)
  await page.getByText('胡萨维克').waitFor()
})

test('each level has its tab, the last one too, and comes by itself', async ({ page, sandbox }) => {
  const path = '/tour/remote/landmarkKeyword/getByLevelId'
  await sandbox.steer('answers', { path, status: 500, times: 1 })
  await sandbox.open(page, DESTINATIONS)
  const tab = (name: string) => page.getByRole('tab', { name })
  const topOf = (name: string) => page.getByRole('heading', { name }).evaluate((it) => it.getBoundingClientRect().top)
  await button(page, '冰岛').waitFor()
  await button(page, '重新加载').click()
  await button(page, '中国').waitFor()
  const first = await topOf('亚洲')
  for (const name of ['南极洲', '欧洲', '亚洲']) {
    await tab(name).click()
    await expect.poll(() => topOf(name)).toBeCloseTo(first, -1)
    await expect.poll(() => tab(name).getAttribute('aria-selected')).toBe('true')
  }
})

test('a month leads to its landmarks, whatever the list below shows', async ({ page, sandbox }) => {
  await page.clock.install({ time: new Date(2026, 10, 30) })
  await sandbox.open(page, '/pages/explore/selectMonth')
  await page.getByText('本月热门目的地').waitFor()
  const months = page.getByRole('list', { name: '出行月份' }).getByRole('button')
  expect((await months.allInnerTexts()).map((text) => text.replace(/\s/g, ''))).toEqual([
    ...['11月2026年', '12月2026年'],
    ...Array.from({ length: 10 }, (_, index) => `${index + 1}月2027年`),
  ])
  const [asked] = await sandbox.requests('/tour/remote/landmark/getByMonth')
  expect(asked?.query).toEqual({ month: '11', page: '1', limit: '100' })
  await months.filter({ hasText: '2月2027年' }).last().click()
  await expectPage(page, 'explore/filterResults?type=3&KeywordIds=2')
})

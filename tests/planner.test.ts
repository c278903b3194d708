/*
 * Follows a trip from the travel tab through the two steps of the planner to the results, and
 * checks the search requests, the logged events and the choices that come back on 重新规划. pressed
 * reads the current choice from the page and searches reads what the backend was asked, so a test
 * can compare the two. Several tests hold back or fail a request to show that a late or missing
 * answer neither replaces a newer choice nor blocks the rest of the page.
 */
import type { Page } from 'playwright-core'
import { expect, holdBack, test, type TestSandbox } from './support/app'
import { button, expectPage } from './support/forms'
import { OTHER_USER, USER } from './support/records'

const TRAVEL = '/pages/explore/plan/index'
const PLANNER = '/pages/explore/plan/planner'
const SEARCH = '/tour/remote/landmark/planner/search'
/**
 * The anchor keeps 2月 from matching 12月.
 */
const month = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) })
/**
 * Names of the visible pressed buttons in page order, without the year: "12月 2026年" becomes "12月".
 * Pages lower in the stack keep their buttons, hence the filter.
 */
const pressed = (page: Page) =>
  page
    .getByRole('button', { pressed: true })
    .filter({ visible: true })
    .allInnerTexts()
    .then((texts) => texts.map((text) => text.replace(/\s*\d{4}年$/, '').trim()))
/**
 * The path is kept because a search goes either to SEARCH itself or to its v2, depending on how
 * the themes were chosen.
 */
const searches = async (sandbox: TestSandbox) =>
  (await sandbox.sent(SEARCH)).map(({ path, body }) => ({ path, body: body as Record<string, unknown> }))

test.for([TRAVEL, '/pages/newKnowledge/newKnowledge'])(
  'a tab without contents says so, and has no headings: %s',
  async (tab, { page, sandbox }) => {
    await sandbox.steer('answers', { path: '/tour', spoil: 'empty' })
    // Contents can be missing in two ways, as emptied answers and as data that is null.
    await sandbox.steer('answers', { path: '/tour/api/travelPlan', body: { status: 200, data: null } })
    await sandbox.open(page, tab)
    // The home tab is empty, too, and lies below.
    await page.getByText('空空如也~~').filter({ visible: true }).waitFor()
    await expect.poll(() => page.getByRole('heading').count()).toBe(0)
  },
)

test('a plan from the travel tab leads to its places, and can be changed from there', async ({ page, sandbox }) => {
  // This is 5 December 2026. December is preselected, so the single tap on 3月 gives two months.
  await page.clock.install({ time: new Date(2026, 11, 5) })
  await sandbox.open(page, TRAVEL)
  await page.getByRole('button', { name: /开始规划/ }).click()
  await expectPage(page, 'explore/plan/planner')
  await month(page, '3月').click()
  await page.getByRole('tab', { name: '欧洲' }).click()
  await button(page, '冰岛').click()
  // The tap on 冰岛 opens this dialog, and the choice of 挪威 made here is the one that 重新规划 must show
  // again.
  await page.getByRole('dialog', { name: '选择目的地' }).getByRole('button', { name: '挪威' }).click()
  await button(page, '下一步').click()
  // Hiding and showing the app accounts for the PageLeave and the second PageEnter between
  // NextStep and Submit in the log below.
  await sandbox.steer('app', { state: 'hidden' })
  await sandbox.steer('app', { state: 'shown' })
  // 观鸟 is chosen beforehand on the second step. The tap on 海洋与岛屿 adds to it, so the request
  // carries two themes.
  await expect.poll(() => pressed(page)).toEqual(['观鸟'])
  await button(page, '海洋与岛屿').click()
  await button(page, '年长者友好').click()
  await button(page, '智能匹配目的地').click()

  // The results name the months by number, while the request has 12月 first, because December 2026
  // comes before March 2027.
  await page.getByText('3月、12月').waitFor()
  await page.getByText('观鸟、海洋与岛屿主题契合').first().waitFor()
  // The defaults let a missing search fail in the comparison below and not while destructuring.
  const [{ path, body } = { path: '', body: {} }] = await searches(sandbox)
  expect(path).toBe(`${SEARCH}/v2`)
  // The three weights add up to 1, with the month counting most.
  expect(body).toMatchObject({
    levelId: '2',
    subLevelId: '21',
    months: ['12月', '3月'],
    themes: ['12', '13'],
    limit: 10,
    page: 1,
    friendlyType: 2,
    monthWeight: 0.4,
    regionWeight: 0.3,
    themeWeight: 0.3,
  })

  await button(page, '重新规划').click()
  await expectPage(page, 'explore/plan/planner')
  await page.getByText('步骤 1 / 2').waitFor()
  await expect.poll(() => pressed(page)).toEqual(['3月', '12月'])
  await button(page, '挪威').waitFor()

  const steps = async () => (await sandbox.logged(page, 'event')).filter(({ scene }) => scene === 'travel_plan')
  await expect
    .poll(async () => (await steps()).map(({ eventName }) => eventName))
    .toEqual([
      'travelPlanPlannerEntryClick',
      'travelPlanPlannerPageEnter',
      'travelPlanPlannerNextStep',
      'travelPlanPlannerPageLeave',
      'travelPlanPlannerPageEnter',
      'travelPlanPlannerSubmit',
      'travelPlanPlannerPageLeave',
      'travelPlanFilterResultEnter',
      'travelPlanReplanningClick',
      'travelPlanFilterResultExit',
      'travelPlanPlannerPageEnter',
    ])
  const submitted = (await steps()).find(({ eventName }) => eventName === 'travelPlanPlannerSubmit')
  // The path lists the steps up to and including the submission. The page leave in between is
  // logged as an event but does not appear here.
  expect(submitted).toMatchObject({ step: 'submit', pathSteps: 'click>enter>next_step>enter>submit' })
})

test('the travel tab opens the card that was tapped last, even when the page of the first is slow to load', async ({
  page,
  sandbox,
}) => {
  // Holds back the code of the page behind the first card, so that its opening is still pending
  // when the second card is tapped.
  const theme = await holdBack(page, '/assets/filterResults')
  await sandbox.open(page, TRAVEL)
  await page.getByRole('list').first().getByRole('button').first().click()
  await theme.asked()
  await page.getByRole('button', { name: /开始规划/ }).click()
  await expectPage(page, 'explore/plan/planner')
  await theme.letCome()
  // If the late page had opened after all, going back would end somewhere other than the travel
  // tab.
  await page.goBack()
  await expectPage(page, 'explore/plan/index')
})

test('sub-themes choose the themes above them, and outlive a restart', async ({ page, sandbox }) => {
  await sandbox.open(page, PLANNER)
  await button(page, '下一步').click()
  await button(page, '探索更多细分主题').click()
  // 确定 without a sub-theme changes nothing, and 观鸟 stays chosen.
  await button(page, '确定').click()
  await expect.poll(() => pressed(page)).toEqual(['观鸟'])

  await button(page, '探索更多细分主题').click()
  await page.getByRole('tab', { name: '山野徒步' }).click()
  await button(page, '高山草甸').click()
  await button(page, '雪山脚下').click()
  await button(page, '确定').click()
  // Both sub-themes belong to 山野徒步, which replaces the preselected 观鸟 and does not join it.
  await expect.poll(() => pressed(page)).toEqual(['山野徒步'])
  await button(page, '山野徒步').click()
  await button(page, '植物与花季').click()
  await expect.poll(() => page.getByRole('tab', { name: '植物与花季' }).getAttribute('aria-selected')).toBe('true')
  // Leaving by 返回 keeps the two confirmed sub-themes, which the results then name.
  await button(page, '返回').click()
  await button(page, '智能匹配目的地').click()
  await page.getByText('高山草甸、雪山脚下').waitFor()
  const [{ path, body } = { path: '', body: {} }] = await searches(sandbox)
  // With sub-themes the search goes to SEARCH without v2, and the themes sent are the two
  // sub-themes.
  expect([path, (body.themes as []).length]).toEqual([SEARCH, 2])

  await page.reload()
  await page.getByText('高山草甸、雪山脚下').waitFor()
  await button(page, '重新规划').click()
  await button(page, '下一步').click()
  await expect.poll(() => pressed(page)).toEqual(['山野徒步'])
  // A theme stays pressed while one of its sub-themes is left. When the last is gone nothing is
  // pressed, 观鸟 does not return, and the search is disabled.
  await button(page, '高山草甸').click()
  await expect.poll(() => pressed(page)).toEqual(['山野徒步'])
  await button(page, '雪山脚下').click()
  await expect.poll(() => pressed(page)).toEqual([])
  expect(await button(page, '智能匹配目的地').isDisabled()).toBe(true)
})

test('the sub-themes that a user has chosen are gone for the next one', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, PLANNER)
  await button(page, '下一步').click()
  await button(page, '探索更多细分主题').click()
  await page.getByRole('tab', { name: '山野徒步' }).click()
  await button(page, '高山草甸').click()
  await button(page, '确定').click()
  await expect.poll(() => pressed(page)).toEqual(['山野徒步'])
  await sandbox.signInElsewhere(page, OTHER_USER)
  // Waits until the planner shows for the new user, as an empty list could otherwise come from a
  // page that is still changing.
  await button(page, '探索更多细分主题').waitFor()
  await expect.poll(() => pressed(page)).toEqual([])
})

test('the chosen country always belongs to the chosen continent', async ({ page, sandbox }) => {
  await sandbox.steer('answers', { path: '/tour/remote/landmarkKeyword/getByLevelId', status: 500, times: 1 })
  await sandbox.open(page, PLANNER)
  await button(page, '重新加载').click()
  await button(page, '中国').waitFor()
  // Europe's countries are held back while the user moves on to Africa. When they arrive they must
  // not displace 坦桑尼亚.
  const countries = await holdBack(page, '/getByLevelId?levelId=2')
  await page.getByRole('tab', { name: '欧洲' }).click()
  await countries.asked()
  // Without countries there is no valid pair of continent and country, so the step cannot be
  // completed.
  expect(await button(page, '下一步').isDisabled()).toBe(true)
  await page.getByRole('tab', { name: '非洲' }).click()
  await button(page, '坦桑尼亚').waitFor()
  await countries.letCome()
  await button(page, '坦桑尼亚').waitFor()
})

test('the travel tab has six themes, opens the card tapped last, and loads again what did not come', async ({
  page,
  sandbox,
}) => {
  await page.clock.install()
  const parts = ['/tour/api/fastPlanner', '/tour/api/landmarkHotTheme', '/tour/api/travelPlan']
  // The parts of the tab fail once each. The travel plans fail again on the first retry, so 重新加载
  // has to remain for a second one.
  for (const path of parts) await sandbox.steer('answers', { path, status: 500, times: 1 })
  // Four themes must fill six windows, so the list starts over after 丁. The characters & and #
  // would cut the address short if a name went into it without encoding.
  const data = ['甲', '乙', '丙', '丁'].map((name, at) => ({ id: 6501 + at, name: `${name}&#` }))
  await sandbox.open(page, TRAVEL)
  await button(page, '重新加载').waitFor()
  await sandbox.steer('answers', { path: parts[2]!, status: 500, times: 1 })
  await button(page, '重新加载').click()
  const plan = page.getByRole('button', { name: /最佳季节/ }).first()
  await plan.waitFor()
  await sandbox.steer('answers', { path: parts[1]!, body: { status: 200, data }, times: 1 })
  await button(page, '重新加载').click()
  await page.getByRole('button', { name: /开始规划/ }).waitFor()
  const windows = page.getByRole('button', { name: /&#$/ })
  await expect.poll(() => windows.allInnerTexts()).toEqual(['甲&#', '乙&#', '丙&#', '丁&#', '甲&#', '乙&#'])

  const name = await plan.locator('strong').innerText()
  // The cards are clicked within one script, so no page can open in between. In reverse order the
  // last click falls on the first card, 甲 with id 6501.
  await page.evaluate(() => {
    const cards = [...document.querySelectorAll('button')].filter((card) => /最佳季节|&#/.test(card.innerText))
    for (const card of cards.reverse()) card.click()
  })
  await expectPage(page, `explore/filterResults?type=4&KeywordIds=6501&toponym=${encodeURIComponent('甲&#')}`)
  await page.goBack()
  await page.clock.fastForward(400)
  await plan.click()
  await page.getByRole('heading', { name }).waitFor()
  await button(page, '展开').click()
  await page.getByText('第1天').waitFor()
})

test('a ready-made trip shows before its places and without them, and they can be asked for again', async ({
  page,
  sandbox,
}) => {
  const path = '/tour/api/fastPlanner/planner/landmark'
  // The places are both held back and failed once: the heading of the route must show while they
  // are pending and remain after the failure.
  await sandbox.steer('answers', { path, status: 500, times: 1 })
  const places = await holdBack(page, path)
  await sandbox.open(page, '/pages/explore/plan/newResult?id=6601&isFastTravel=true')
  const route = page.getByRole('heading', { name: '路线建议' })
  await route.waitFor()
  await places.asked()
  await places.letCome()
  await button(page, '重新加载').waitFor()
  expect(await route.count()).toBe(1)
  await button(page, '重新加载').click()
  await page.getByText('季节最佳').first().waitFor()
})

test('the older results show how well each place fits, then suggest others', async ({ page, sandbox }) => {
  // The context travels in the address as encoded JSON. The month stands first among the
  // priorities, which matches its weight of 0.6 in the searches.
  const trip = (continent: string, country: number) => ({
    priorities: ['month', 'region', 'theme'],
    filters: { continent, country, months: ['5月'], themes: ['12'], continentAndCountry: '亚洲 · 中国' },
  })
  const open = (ctx: object) =>
    sandbox.open(page, `/pages/explore/plan/result?ctx=${encodeURIComponent(JSON.stringify(ctx))}`)
  await open(trip('1', 10_100))
  await page.getByText('时间匹配').first().waitFor()
  // Wheel events go to whatever lies under the pointer, so it must be over the results first.
  await page.mouse.move(195, 400)
  await expect
    .poll(async () => {
      // Each poll scrolls further, which loads page after page until the suggestions appear.
      await page.mouse.wheel(0, 3000)
      return page.getByText('更多目的地推荐').count()
    })
    .toBe(1)
  const asked = (await searches(sandbox)).map(({ body }) => [body.page, body.pass, body.monthWeight])
  // The suggestions count their pages from 1 again and are asked for with pass set to false. More
  // than two searches in total show that the better matches were paged through first.
  expect(asked.at(-1)).toEqual([1, false, 0.6])
  expect(asked.length).toBeGreaterThan(2)

  // Nothing fits this continent, so the page has to say so in place of a list.
  await open(trip('none', 0))
  await page.getByText('没有高匹配目的地，试着放宽筛选条件哦。').waitFor()
})

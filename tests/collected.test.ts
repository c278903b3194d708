/*
 * Checks the lists that belong to one user: the history, the collected moments and the user's own
 * works. The tests change entries in a list or on a moment's own page, then compare what the list
 * shows with the requests that the shop received. Pages that lie below the open one stay in the
 * document and are marked inert, so elements are looked up within a tab panel or by data-route.
 * Some tests change the user or hold back an answer, so that a list has to cope with news that
 * comes late.
 */
import { expect, holdBack, rest, test } from './support/app'
import { bodies, button, expectPage } from './support/forms'
import { OTHER_USER, OWN_MOMENT, SWAN_MOMENT, USER } from './support/records'

/**
 * Expected to stay unused until the user has confirmed that everything may go.
 */
const REMOVE_ALL = '/tour/removeAllFoot'

test('the history deletes chosen entries at once, all entries after a question', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/shop/GoodsFoot/index')
  await page.getByRole('tab', { name: '专题' }).click()
  await button(page, '编辑').click()
  const list = page.getByRole('tabpanel', { name: '专题' })
  const entries = list.getByRole('checkbox')
  const erase = list.getByRole('button', { name: '删除' })
  // The label is remembered because positions shift after the deletion: the second checkbox would
  // then be another entry.
  const second = await entries.nth(1).getAttribute('aria-label')
  await entries.nth(1).click()
  await erase.dblclick()
  await entries.and(page.getByRole('checkbox', { name: second!, exact: true })).waitFor({ state: 'detached' })
  // A single body shows that the double tap has deleted once. Chosen entries go without a
  // question.
  expect(await bodies(sandbox, '/tour/removesFoot')).toEqual([{ id: expect.any(String), type: 'course' }])

  // Deleting has ended the editing, so it must be started again.
  await button(page, '编辑').click()
  await list.getByRole('button', { name: '全选' }).click()
  await erase.click()
  // Ticking everything leads to the question, and refusing it sends nothing. The ticks remain, so
  // the next tap on 删除 asks again.
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  expect(await sandbox.requests(REMOVE_ALL)).toEqual([])
  await erase.click()
  await button(page, '确认删除').click()
  await entries.first().waitFor({ state: 'detached' })
  expect(await sandbox.requests(REMOVE_ALL)).toHaveLength(1)

  await button(page, '编辑').click()
  // The tab is already open. A tap on it ends the editing, which the return of the button 编辑
  // shows.
  await page.getByRole('tab', { name: '专题' }).click()
  await button(page, '编辑').waitFor()
})

test('a question about the history of one user removes nothing from the next user', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/shop/GoodsFoot/index')
  await button(page, '编辑').click()
  const list = page.getByRole('tabpanel', { name: '地标' })
  await list.getByRole('checkbox').first().waitFor()
  await list.getByRole('button', { name: '全选' }).click()
  await list.getByRole('button', { name: '删除' }).click()
  // The question must stand before the user changes, so that it was asked about the first user's
  // entries.
  await button(page, '确认删除').waitFor()
  await sandbox.signInElsewhere(page, OTHER_USER)
  await button(page, '确认删除').click()
  // Leaves time for a wrong request to go out before the record is checked.
  await rest(page)
  expect(await sandbox.requests('/tour/remote/landmark/removeAllHistory')).toEqual([])
})

test('the button 全选 tells whether each moment is ticked, and a tap on it ticks all or none', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/shop/GoodsFoot/index')
  await page.getByRole('tab', { name: '动态' }).click()
  await button(page, '编辑').click()
  const list = page.getByRole('tabpanel', { name: '动态' })
  const marks = list.getByRole('checkbox')
  // Without exact the name would match 取消全选 as well, since it contains 全选.
  const all = list.getByRole('button', { name: '全选', exact: true })
  const none = list.getByRole('button', { name: '取消全选' })
  // With more than two moments, unticking one leaves several ticked, so the steps below can tell
  // all, some and none apart.
  await expect.poll(() => marks.count()).toBeGreaterThan(2)
  const ticked = () => list.getByRole('checkbox', { checked: true }).count()

  await all.click()
  await none.waitFor()
  // One missing tick is enough to turn the button back to 全选; setting it again brings back 取消全选.
  await marks.first().click()
  await all.waitFor()
  await marks.first().click()
  await none.click()
  await expect.poll(ticked).toBe(0)

  await all.click()
  // All but the first are deleted. As that is not everything, there is no question and no request
  // to remove all.
  await marks.first().click()
  const left = await marks.first().getAttribute('aria-label')
  await list.getByRole('button', { name: '删除' }).click()
  await button(page, '编辑').waitFor()
  expect(await sandbox.requests(REMOVE_ALL)).toEqual([])
  await list.getByText(left!).waitFor()
})

test('a collected moment leaves or stays in its list as it is marked on its own page', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  for (const [count, id] of [SWAN_MOMENT, OWN_MOMENT].entries()) {
    await sandbox.open(page, `/pages/newKnowledge/article/article?id=${id}`)
    await button(page, '收藏').click()
    // The requests add up over the loop, so the first moment waits for 1 and the second for 2.
    // Waiting also makes sure that the mark was sent before the page is left.
    await sandbox.sent('/tour/api/community/collect/add', count + 1)
  }
  await sandbox.open(page, '/pages/shop/GoodsCollection/index?typeIndex=3')
  const moments = page.getByRole('tabpanel', { name: '动态' })
  // Two taps take the mark back and set it again, so both moments stay. One tap then leaves 1, and
  // another leaves 0.
  for (const [taps, left] of [
    [2, 2],
    [1, 1],
    [1, 0],
  ] as const) {
    await moments.locator('.open').first().press('Enter')
    for (let tap = 0; tap < taps; tap += 1) await button(page, '收藏').click()
    await page.goBack()
    // The list is only usable once its page is no longer inert, which means that it is on top
    // again.
    await page.locator('[data-route$="GoodsCollection/index"]:not([inert])').waitFor()
    await expect.poll(() => moments.getByRole('article').count()).toBe(left)
  }
  await moments.getByText('这里还没有动态').waitFor()
})

test('the last collected moment stays when its mark was taken back and set again on a slow network', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/newKnowledge/article/article?id=${SWAN_MOMENT}`)
  await button(page, '收藏').click()
  await sandbox.sent('/tour/api/community/collect/add')
  await sandbox.open(page, '/pages/shop/GoodsCollection/index?typeIndex=3')
  const moments = page.getByRole('tabpanel', { name: '动态' })
  await moments.locator('.open').press('Enter')
  // Set after the first collecting has gone through, so only the second one is held back.
  const collecting = await holdBack(page, '/tour/api/community/collect/add')
  await button(page, '收藏').click()
  await sandbox.sent('/tour/api/community/collect/del')
  await button(page, '收藏').click()
  await collecting.asked()
  // At this moment the shop has heard of the removal but its answer to the new mark is missing.
  // The list must not drop the moment on the strength of the removal alone.
  await page.goBack()
  await collecting.letCome()
  await expect.poll(() => moments.getByRole('article').count()).toBe(1)
})

test('the user can hide a moment from others and delete it, also from the list of a page below', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  const moments = page.getByRole('tabpanel', { name: '我的动态' })
  // The query gives this page another address than the next one, so two lists of the same kind lie
  // on top of each other. The lower one is loaded before anything changes.
  await sandbox.open(page, '/pages/user/myWorks/index?opened=first')
  await moments.getByText('天鹅离我们很近').waitFor()
  await sandbox.open(page, '/pages/user/myWorks/index')
  await page.locator('[data-route$="myWorks/index"][inert]').waitFor({ state: 'attached' })
  const cards = moments.getByRole('article')
  await expect.poll(() => cards.count()).toBeGreaterThanOrEqual(10)
  // The other tab has not been opened yet, so its list must not have been asked for.
  expect(await sandbox.requests('/tour/api/course/myCourse')).toEqual([])

  const title = '天鹅离我们很近'
  await moments.getByText(title).click()
  await button(page, '更多').click()
  await button(page, '权限设置').click()
  await button(page, '仅自己可见').click()
  await expect.poll(() => sandbox.requests('/tour/api/community/isPublic')).toHaveLength(1)
  await page.goBack()
  await moments.getByText(title).click()
  // The list passes the new state on when it opens the moment, so it must have learned of the
  // change made there.
  await expect.poll(() => page.url()).toContain('isPublic=privacy')

  // The backend refuses the next change after the moment's page has closed.
  await sandbox.steer('answers', { path: '/tour/api/community/isPublic', status: 500 })
  const showing = await holdBack(page, '/tour/api/community/isPublic')
  await button(page, '更多').click()
  await button(page, '权限设置').click()
  await button(page, '公开可见').click()
  await showing.asked()
  // The page that asked for the change is gone when the refusal comes. The list must still show
  // the moment as private, as the shop has not accepted the change.
  await page.goBack()
  await expectPage(page, 'user/myWorks/index')
  await showing.letCome()
  await moments.getByText(title).click()
  await expect.poll(() => page.url()).toContain('isPublic=privacy')
  await page.goBack()

  await cards.filter({ hasText: title }).getByRole('button', { name: '删除动态' }).click()
  await button(page, '确认删除').click()
  await moments.getByText(title).waitFor({ state: 'detached' })
  await page.getByRole('tab', { name: '我的专题' }).click()
  await page.getByRole('tabpanel', { name: '我的专题' }).getByRole('article').first().waitFor()
  await page.goBack()
  // Waits for the lower list to be there, as a count of 0 on an empty page would prove nothing
  // about the deletion.
  await cards.first().waitFor()
  expect(await moments.getByText(title).count()).toBe(0)
})

test('the next user sees their own works, not those of the user before', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/myWorks/index')
  await button(page, '自然旅人5678').first().waitFor()
  // The page stays open while the user changes, so it has to replace the works it has already
  // loaded.
  await sandbox.signInElsewhere(page, OTHER_USER)
  await button(page, '自然旅人4321').first().waitFor()
  expect(await button(page, '自然旅人5678').count()).toBe(0)
})

test('a page can close while its tabs still slide', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/myWorks/index')
  const tab = page.getByRole('tab', { name: '我的专题' })
  // A trial does Playwright's checks before a click without clicking. The tab is then ready for
  // the direct clicks below, which skip these checks.
  await tab.click({ trial: true })
  // Both taps come before the next frame, in which the browser tells of the scroll.
  await tab.evaluate((element: HTMLElement) => {
    element.click()
    document.querySelector<HTMLElement>('[data-route$="myWorks/index"] [aria-label="返回"]')!.click()
  })
  // Nothing lies below the page that was opened directly, so going back leads to the home page
  // even while the tabs are moving.
  await expectPage(page, 'newHome/newHome')
})

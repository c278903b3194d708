/*
 * Follows a moment from its own page and from the card on a topic page, and checks that likes,
 * collects and follows agree between page, card and backend. Failures are steered in as refused
 * answers; a visible change has to be taken back when its request is refused. The first test runs
 * without a login, the others sign in before opening a page.
 */
import { expect, test } from './support/app'
import { bodies, button, expectPage } from './support/forms'
import { SWAN_MOMENT, USER } from './support/records'

const MOMENT = '/pages/newKnowledge/article/article'
const DETAIL = '/tour/api/community/detail'
/**
 * The refusal sits in the body, whose msg the page shows. Tests add times: 1 where a second try
 * should succeed, and leave it out where the refusal should stay.
 */
const refusal = { body: { status: 500, msg: '系统繁忙', data: null } }

test('a moment that failed to load can be loaded again; it waits at most three seconds for picture sizes', async ({
  page,
  sandbox,
}) => {
  await sandbox.steer('answers', { path: DETAIL, ...refusal, times: 1 })
  // The sizes of the pictures would take a minute, far longer than the page may wait, so it has to
  // go on without them.
  await sandbox.steer('answers', { path: '/sys/tencentContent/getImageInfo', delay: 60_000 })
  await sandbox.open(page, `${MOMENT}?id=${SWAN_MOMENT}`)
  await page.getByRole('status').filter({ hasText: '系统繁忙' }).first().waitFor()
  await button(page, '重新加载').click()
  await page.getByRole('heading', { name: '天鹅离我们很近' }).waitFor()
  const { width, height } = (await button(page, '图片1').boundingBox())!
  // Without a known size the picture gets the shape 3 to 4: a width of 300 asks for a height of
  // 400. The precision 0 allows a difference of less than half a pixel.
  expect(height).toBeCloseTo((width / 3) * 4, 0)
  await button(page, '点赞').click()
  await expectPage(page, 'user/newLogin/newLogin')
})

test('likes and collects of a moment stay, and refused ones are undone', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `${MOMENT}?id=${SWAN_MOMENT}&rowType=left&imgHeight=200`)
  const likes = async () => Number(await page.locator('.mark.like').textContent())
  await button(page, '点赞').waitFor()
  const before = await likes()
  await button(page, '点赞').click()
  await expect.poll(likes).toBe(before + 1)
  await expect.poll(() => bodies(sandbox, '/tour/api/community/like/add')).toMatchObject([{ momentId: SWAN_MOMENT }])
  await sandbox.steer('answers', { path: '/tour/api/follow/user', ...refusal })
  await button(page, '关注').click()
  await page.getByText('系统繁忙').waitFor()
  // The follow button must have its first label again, which shows that the refused follow was
  // undone.
  await button(page, '关注').waitFor()
  await button(page, '更多').click()
  await button(page, '不感兴趣').click()
  // The data-route attribute holds the path without its leading slash, hence the slice. Showing no
  // interest has to close the page.
  await page.locator(`[data-route="${MOMENT.slice(1)}"]`).waitFor({ state: 'detached' })
})

test('a topic leads to its moments, to the tags in them, and to the editor', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/active/active?id=9001')
  const card = page.getByRole('article').filter({ has: page.getByRole('heading', { name: '天鹅离我们很近' }) })
  const likes = async () => Number(await card.locator('.mark.like').textContent())
  await card.waitFor()
  const before = await likes()
  await card.getByRole('button', { name: '点赞' }).click()
  await expect.poll(likes).toBe(before + 1)
  await sandbox.steer('answers', { path: '/tour/api/community/collect/add', ...refusal })
  await card.getByRole('button', { name: '收藏' }).click()
  await page.getByText('系统繁忙').waitFor()
  expect(await card.getByRole('button', { name: '收藏' }).getAttribute('aria-pressed')).toBe('false')

  await card.getByRole('link', { name: '#天鹅' }).click()
  await page.getByRole('heading', { name: '# 天鹅' }).waitFor()
  await page.goBack()
  await card.getByRole('heading').getByRole('button').click()
  const moment = page.locator(`[data-route="${MOMENT.slice(1)}"]`)
  // The button must already be pressed, since the like was given on the card. Tapping it here
  // takes the like back, so the card has to fall from before + 1 to before again.
  await moment.getByRole('button', { name: '点赞', pressed: true }).click()
  await moment.getByRole('button', { name: '返回' }).click()
  await expect.poll(likes).toBe(before)

  await button(page, '我来参与').click()
  await expectPage(page, 'public/childIndex')
  await page.getByText('今天遇见的第一只鸟').last().waitFor()
})

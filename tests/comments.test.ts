/*
 * Exercises writing, answering, deleting and reporting comments, partly in components shown alone
 * on a stage and partly on the page of an article. After signing in, a test types into the box,
 * sends, and follows the total in the heading and the rows found by their text. The article starts
 * with 40 comments, so the totals 41 and 42 tell whether a comment was counted once, twice or not
 * at all. Refused, dropped, lost and delayed answers are arranged just before the tap they
 * concern. The recorded request bodies and the events told to the host confirm what the page
 * shows.
 */
import type { Page } from 'playwright-core'
import { expect, holdBack, loseAnswer, test } from './support/app'
import { bodies, button } from './support/forms'
import { OTHER_USER, SLEEPING_MALLARDS, USER } from './support/records'
import { show, told } from './support/stage'
import { longPress } from './support/touch'

/**
 * `hasText` matches any part of a row, ignoring case. Actions need a single match, so the text
 * given here has to occur in one row alone when the row is tapped or waited for.
 */
const row = (page: Page, text: string) => page.getByRole('article').filter({ hasText: text })
/**
 * The 500 is a field inside the answer's body, next to the message, and not the HTTP status.
 */
const refusal = (msg: string) => ({ status: 500, msg, data: null })

test('users can read and answer comments, and delete their own', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await show(sandbox, page, 'commentSheet', { id: SLEEPING_MALLARDS, type: 'courseArticle' })
  const total = page.getByRole('heading', { name: /条评论$/ })
  await total.filter({ hasText: '40' }).waitFor()
  await button(page, '展开6条回复').click()
  await expect.poll(() => row(page, '山雀不睡觉').count()).toBeGreaterThan(3)

  await button(page, '有爱评论，说点好听的～').click()
  const box = page.getByRole('textbox', { name: '有爱评论' })
  // Two spaces count as an empty comment. The button must also be free again afterwards, or the
  // next text could not be sent.
  await box.fill('  ')
  await button(page, '发布').click()
  await page.getByText('发布消息不能为空哦~').waitFor()
  expect(await button(page, '发布').getAttribute('aria-busy')).toBe('false')
  await box.fill('这里有广告')
  await button(page, '发布').click()
  await page.getByText('内容含有违规信息').waitFor()
  // A refused text stays in the box, so the user can change it instead of typing it again.
  expect(await box.inputValue()).toBe('这里有广告')
  await box.fill(' 数了三遍 ')
  // The double tap may send one comment only. The total shows it after the answer below: 40 + 1 +
  // 1 = 42, where a second copy would make 43.
  await button(page, '发布').dblclick()
  await row(page, '数了三遍').waitFor()
  // The spaces around the text go out unchanged, and `parentId` 0 marks a comment that answers
  // nobody. `at(-1)` takes the latest body, whatever was sent before.
  expect((await bodies(sandbox, '/tour/api/course/comment')).at(-1)).toMatchObject({
    content: ' 数了三遍 ',
    parentId: 0,
  })

  await row(page, '正好是放哨的位置').getByRole('button', { name: '回复' }).click()
  // The box is now named after the writer of the comment, so finding it also proves that the right
  // person is being answered.
  await page.getByRole('textbox', { name: '回复：林间笔记' }).fill('原来如此')
  await button(page, '发布').click()
  await row(page, '原来如此').waitFor()
  await total.filter({ hasText: '42' }).waitFor()

  // `times: 1` refuses the first deletion only. The loop therefore deletes the same comment twice:
  // the first round ends with the total at 42 again, the second at 41.
  await sandbox.steer('answers', { path: '/tour/api/course/delComment', body: refusal('系统繁忙'), times: 1 })
  for (const left of ['42', '41']) {
    await row(page, '数了三遍').getByRole('button', { name: '删除' }).click()
    await button(page, '确定').click()
    await total.filter({ hasText: left }).waitFor()
  }
  await expect.poll(() => row(page, '数了三遍').count()).toBe(0)
  // The host hears 41 after the comment and 42 after the answer. The first deletion is counted at
  // once (41) and taken back when the backend refuses it (42); the second one stays (41).
  expect((await told(page)).map((line) => line.replace('changeData ', ''))).toEqual([
    `[41,${SLEEPING_MALLARDS}]`,
    `[42,${SLEEPING_MALLARDS}]`,
    `[41,${SLEEPING_MALLARDS}]`,
    `[42,${SLEEPING_MALLARDS}]`,
    `[41,${SLEEPING_MALLARDS}]`,
  ])
})

test('a new comment counts and shows although the others failed to load', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  // Only the list of comments is dropped. The 40 in the final total of 41 can thus not come from
  // counting loaded rows.
  await sandbox.steer('answers', { path: '/tour/api/course/course/replyPageList', drop: true })
  await sandbox.open(page, `/pages/newKnowledge/article/courseArticle?id=${SLEEPING_MALLARDS}`)
  await button(page, '说点什么吧~').click()
  await page.getByRole('textbox', { name: '有爱评论' }).fill('数了三遍')
  await button(page, '发布').click()
  await row(page, '数了三遍').waitFor()
  await page.getByRole('heading', { name: '41条评论' }).waitFor()
})

test('a comment stays in its box when its user does not want to log in again yet', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/newKnowledge/article/courseArticle?id=${SLEEPING_MALLARDS}`)
  await button(page, '说点什么吧~').click()
  const box = page.getByRole('textbox', { name: '有爱评论' })
  await box.fill('数了三遍')
  // One request is answered with 401, which brings up the question about a new login.
  await sandbox.steer('answers', { path: '/tour/api/course/comment', status: 401, times: 1 })
  await button(page, '发布').click()
  await page.getByRole('dialog', { name: '提示' }).getByRole('button', { name: '取消' }).click()
  // The box is not filled again before this tap, so the row can only appear if the text outlived
  // the cancelled login.
  await button(page, '发布').click()
  await row(page, '数了三遍').waitFor()
})

test('a comment shows once although its answer was lost, or another user logged in meanwhile', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/newKnowledge/article/courseArticle?id=${SLEEPING_MALLARDS}`)
  await button(page, '说点什么吧~').click()
  const box = page.getByRole('textbox', { name: '有爱评论' })
  const total = (count: number) => page.getByRole('heading', { name: `${count}条评论` }).waitFor()
  await total(40)
  await box.fill('数了三遍')
  // The backend takes the comment, but the page never hears of it and blames the network. Sending
  // the same text again must not store it twice: the total becomes 41, with one row.
  await loseAnswer(page, '/tour/api/course/comment')
  await button(page, '发布').click()
  await page.getByText('请检查网络情况').waitFor()
  await button(page, '发布').click()
  await total(41)
  await expect.poll(() => row(page, '数了三遍').count()).toBe(1)

  await button(page, '有爱评论，说点好听的～').click()
  await box.fill('有一支')
  await loseAnswer(page, '/tour/api/course/comment')
  await button(page, '发布').click()
  // The correction has to wait until the failed sending is over; otherwise it would be typed while
  // the first text is still on its way.
  await expect.poll(() => button(page, '发布').getAttribute('aria-busy')).toBe('false')
  // The new text differs by one character from the one whose answer was lost. Both tries together
  // still count as one comment: 41 + 1 = 42.
  await box.fill('有一只')
  await button(page, '发布').click()
  await total(42)
  await row(page, '有一只').waitFor()

  await loseAnswer(page, '/tour/api/course/delComment')
  await row(page, '数了三遍').getByRole('button', { name: '删除' }).click()
  await button(page, '确定').click()
  // The backend counts again, so the comment before the correction has gone.
  await total(41)
  await row(page, '数了三遍').waitFor({ state: 'detached' })

  await button(page, '有爱评论，说点好听的～').click()
  await box.fill('又数了一遍')
  const answer = await holdBack(page, '/tour/api/course/comment')
  await button(page, '发布').click()
  // The request must have left under the first user before the other one logs in. Its answer then
  // arrives in the other user's session, and the comment still has to show.
  await answer.asked()
  await sandbox.signInElsewhere(page, OTHER_USER)
  await answer.letCome()
  await row(page, '又数了一遍').waitFor()
})

test('a comment that did not arrive is sent again although an older one says the same, which stays', async ({
  page,
  sandbox,
}) => {
  // The token lets the test write as the same user without going through the page.
  const { token } = (await sandbox.steer('session', { phone: USER })) as { token: string }
  // The clock is installed before the page opens, so that the app's timers and dates run on it
  // from the start.
  await page.clock.install()
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/newKnowledge/article/courseArticle?id=${SLEEPING_MALLARDS}`)
  await button(page, '说点什么吧~').click()
  await page.getByRole('heading', { name: '40条评论' }).waitFor()
  // This comment bypasses the page, which therefore has not sent it itself. It is the older one
  // with the same words.
  await fetch(`${sandbox.url}tour/api/course/comment`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${token}` },
    body: JSON.stringify({ content: '打卡', parentId: 0, targetId: SLEEPING_MALLARDS }),
  })
  // Only the page's clock moves. Seen from there, the comment above is two minutes old when the
  // next one is written.
  await page.clock.fastForward('02:00')
  // Each round loses 打卡 on the way and then sends again: first the same words, then changed ones.
  for (const next of ['打卡', '又来打卡']) {
    const box = page.getByRole('textbox', { name: '有爱评论' })
    await box.fill('打卡')
    // `method: 'POST'` limits the failure to sending. Requests with another method on this path
    // still get their answers.
    await sandbox.steer('answers', { path: '/tour/api/course/comment', method: 'POST', drop: true, times: 1 })
    await button(page, '发布').click()
    await expect.poll(() => button(page, '发布').getAttribute('aria-busy')).toBe('false')
    await box.fill(next)
    await button(page, '发布').click()
    await box.waitFor({ state: 'detached' })
    await button(page, '有爱评论，说点好听的～').click()
  }
  // The five bodies are the direct 打卡, then 打卡 dropped and repeated in the first round, then 打卡
  // dropped and 又来打卡 sent in the second.
  const sent = (await bodies(sandbox, '/tour/api/course/comment')) as { content: string }[]
  expect(sent.map(({ content }) => content)).toEqual(['打卡', '打卡', '打卡', '打卡', '又来打卡'])
  // The older 打卡 must not be mistaken for a first try that the changed text replaces, so no
  // deletion may go out.
  expect(await sandbox.requests('/tour/api/course/delComment')).toEqual([])
})

test('counts that the backend writes as texts are added like others', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await page.route('**/tour/**', async (route) => {
    const response = await route.fetch()
    // Puts quotes around bare numbers, so that `"likeCount":30` becomes `"likeCount":"30"`. Adding
    // to such a text without converting it would join the digits: "40" + 1 gives "401".
    const body = (await response.text()).replaceAll(/"(\w+Count|totalElements)":(\d+)/g, '"$1":"$2"')
    await route.fulfill({ response, body })
  })
  await sandbox.open(page, `/pages/newKnowledge/article/courseArticle?id=${SLEEPING_MALLARDS}`)
  await button(page, '说点什么吧~').click()
  await page.getByRole('heading', { name: '40条评论' }).waitFor()
  await page.getByRole('textbox', { name: '有爱评论' }).fill('数了三遍')
  await button(page, '发布').click()
  await page.getByRole('heading', { name: '41条评论' }).waitFor()

  await sandbox.open(page, '/pages/naturalCalendar/list')
  // Articles directly inside an inert element are left out, so that one card remains. `innerText`
  // would throw on several matches.
  const likes = page.locator(':not([inert]) > article .count')
  const before = Number(await likes.innerText())
  await button(page, '点赞').click()
  await expect.poll(() => likes.innerText()).toBe(String(before + 1))

  // The route above rewrites this answer too, so the page receives "30" and "4". Added they make
  // 34; joined they would make 304.
  const data = { storeUserQueryVo: { id: 20_008, nickname: '乔之' }, likeCount: 30, collectCount: 4 }
  await sandbox.steer('answers', { path: '/tour/api/indexBlogger', body: { status: 200, msg: '', data } })
  await sandbox.open(page, '/pages/blogger/blogger?id=20008')
  await button(page, '34 获赞与收藏').waitFor()
})

test('a half-written comment is there when its sheet opens again, and stays with whom it answers', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/newKnowledge/article/courseArticle?id=${SLEEPING_MALLARDS}`)
  const box = page.getByRole('dialog', { name: '写评论' }).getByRole('textbox')
  const close = async () => {
    // The first step back closes the writing box, the second the sheet beneath it. `exact` is
    // needed because 评论 is also a part of 写评论.
    for (const name of ['写评论', '评论']) {
      await page.goBack()
      await page.getByRole('dialog', { name, exact: true }).waitFor({ state: 'detached' })
    }
  }
  await button(page, '说点什么吧~').click()
  await box.fill('数了三')
  await close()

  await button(page, '评论').click()
  const answer = row(page, '正好是放哨的位置').getByRole('button', { name: '回复' })
  await answer.click()
  // The unfinished 数了三 belongs to the article, so the box for an answer to this comment starts
  // empty.
  expect(await box.inputValue()).toBe('')
  await box.fill('原来')
  await close()

  await button(page, '说点什么吧~').click()
  expect(await box.inputValue()).toBe('数了三')
  // One step closes only the writing box; the sheet stays open, and its answer button can be
  // tapped.
  await page.goBack()
  await answer.click()
  expect(await box.inputValue()).toBe('原来')
})

test('a comment that was not sent is gone for the next user', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/newKnowledge/article/courseArticle?id=${SLEEPING_MALLARDS}`)
  await button(page, '说点什么吧~').click()
  const box = page.getByRole('textbox', { name: '有爱评论' })
  await box.fill('数了三遍')
  // A new login of the same user keeps the text, while the login of another user empties the box.
  // The second check polls because the emptying may come a moment later.
  await sandbox.signInElsewhere(page, USER)
  expect(await box.inputValue()).toBe('数了三遍')
  await sandbox.signInElsewhere(page, OTHER_USER)
  await expect.poll(() => box.inputValue()).toBe('')
})

test('a long press on somebody else’s comment reports it', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await show(sandbox, page, 'commentSheet', { id: SLEEPING_MALLARDS, type: 'trendsVideo' })
  await longPress(page.getByText('正好是放哨的位置'), button(page, '举报'))
  await button(page, '举报').dblclick()
  await page.getByRole('heading', { name: '举报类型' }).waitFor()
  await button(page, '其他').click()
  await page.getByText('举报提交成功!').waitFor()
  // Matching against an array also compares its length, so this proves that a single report went
  // out although 举报 was tapped twice.
  expect(await bodies(sandbox, '/tour/api/community/addReports')).toMatchObject([{ sourceType: 'comment', type: 11 }])
})

test('a comment tree grows by the pages that its host gives', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const comment = (id: number, content: string) => ({
    id,
    content,
    nickName: '老周',
    targetId: 7,
    replyCommentCount: 0,
  })
  // The list starts empty while `commentSize` already says 2: the host knows the total before it
  // hands over the comments.
  const cmData = { comment: [], commentSize: 2, curContentType: 'trends', targetId: 7 }
  await show(sandbox, page, 'commentTree', { cmData })
  // Plays the host: it types the new properties as JSON into the stage's field and applies them.
  // Each call replaces the whole list, so later calls repeat the earlier comments.
  const give = async (comments: object[]) => {
    await page.getByLabel('属性').fill(JSON.stringify({ cmData: { ...cmData, comment: comments } }))
    await button(page, '更新').click()
  }
  // 31 times two characters make 62, which is long enough for the text to be folded.
  await give([comment(1, '很长'.repeat(31))])
  await button(page, '展开').click()
  await button(page, '收起').waitFor()

  // An answer is begun and cancelled before the new comment is written. The `parentId` of 0 below
  // shows that the cancelled target, comment 1, is forgotten.
  await row(page, '很长').getByRole('button', { name: '回复' }).click()
  await button(page, '取消').click()
  await button(page, '发表评论').click()
  await page.getByRole('textbox', { name: '请输入评论' }).fill('我也来')
  await button(page, '发布').click()
  await row(page, '我也来').waitFor()
  expect(await bodies(sandbox, '/tour/api/community/comment')).toMatchObject([{ parentId: 0, targetId: 7 }])
  await give([comment(1, '很长'), comment(2, '第二页')])
  // Two comments come from the host and one was written here. The user's own comment has to
  // survive the replacement of the list.
  await expect.poll(() => page.getByRole('article').count()).toBe(3)
  // The size is the host's 2 plus the new comment. `String.raw` keeps the backslashes, because the
  // event carries JSON text inside a JSON array.
  expect((await told(page)).filter((line) => line.startsWith('changeData'))).toEqual([
    String.raw`changeData ["{\"size\":3,\"targetId\":7}"]`,
  ])
})

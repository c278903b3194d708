/*
 * Takes the editors for a moment through writing, picture upload, tagging, posting and giving up,
 * and judges them by what the page shows and by the requests to `POSTS` that the sandbox recorded.
 * `openEditor` signs in and fills in title and text, `pictures` fetches files, and `pick` brings
 * them through the permission step and waits until their upload has ended. `leaveWhileUploading`
 * builds on these and stops at the question about giving up, with an upload still held back that
 * its callers must release. Lost answers, blocked uploads and expired logins are set up before the
 * tap that meets them.
 */
import type { Page } from 'playwright-core'
import { expect, HOME, holdBack, loseAnswer, rest, test, type TestSandbox } from './support/app'
import { compose } from './support/keyboard'
import { OTHER_USER, USER } from './support/records'
import { swipe } from './support/touch'

const POSTS = '/tour/api/community/image'
const EDITOR = '/pages/public/childIndex'

/** Pictures that the sandbox draws, each in another light. */
async function pictures(sandbox: TestSandbox, ...lights: string[]) {
  const load = async (light: string) => {
    const answer = await fetch(`${sandbox.url}content/scene/${light}-hills-water-1.jpg?imageView2/2/w/60/format/jpg`)
    return { name: `${light}.jpg`, mimeType: 'image/jpeg', buffer: Buffer.from(await answer.arrayBuffer()) }
  }
  // `Promise.all` keeps the order of `lights` whichever answer comes first, and the test of the
  // picture order relies on that.
  return Promise.all(lights.map(load))
}

/**
 * Needs the button 图片上传 on the screen: `EDITOR` and the editor of the points tasks get it by a tap
 * on 添加, the older editor has it at once. The editor must have no pictures yet, because the wait
 * below takes the number of files for the number of the last picture.
 */
async function pick(page: Page, files: Awaited<ReturnType<typeof pictures>>): Promise<void> {
  await page.getByRole('button', { name: '图片上传' }).click()
  await page.getByText('相册选取').click()
  // The wait for the chooser starts before the tap that opens it, or the event could pass unseen.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '允许' }).click()
  await (await chooser).setFiles(files)
  await page.getByRole('button', { name: `图片${files.length}`, exact: true }).waitFor()
  // The progress bar also goes when an upload fails, so a return from here does not mean that the
  // pictures have arrived.
  await page.getByRole('progressbar').waitFor({ state: 'detached' })
}

async function openEditor(page: Page, sandbox: TestSandbox, editor = EDITOR): Promise<void> {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, editor)
  await page.getByPlaceholder('填写标题').fill('雾里的湖')
  // The two spaces between the words are deliberate: the posted description must still have both.
  await page.getByRole('textbox', { name: '正文' }).pressSequentially('起得早  真好')
}

test('a moment keeps its text while the user chooses tags, and its pictures keep their order', async ({
  page,
  sandbox,
}) => {
  await openEditor(page, sandbox)
  await page.getByRole('button', { name: '添加' }).click()
  await pick(page, await pictures(sandbox, 'dawn', 'day', 'mist'))
  // Works out the middle of a picture as it lies now. A picture that is not visible has no box,
  // and the destructuring then throws.
  const centre = async (name: string) => {
    const { x, y, width, height } = (await page.getByRole('button', { name, exact: true }).boundingBox())!
    return [x + width / 2, y + height / 2] as const
  }
  const shown = () =>
    page
      .getByRole('button', { name: /^图片\d$/ })
      .locator('img')
      .evaluateAll((all) => all.map((one) => (one as HTMLImageElement).src))
  const [dawn, day, mist] = await shown()
  // A swipe to the right gives the moment up, but not one that moves a picture.
  await swipe(page, await centre('图片1'), await centre('图片3'))
  // The first picture takes the third place and the other two move up by one, so dawn, day, mist
  // becomes day, mist, dawn.
  await expect.poll(shown).toEqual([day, mist, dawn])

  await page.getByRole('button', { name: '全球地标' }).click()
  await page.getByRole('button', { name: '青海湖' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await page.getByRole('button', { name: '#青海湖' }).waitFor()
  // One title has a comma in it and the ids do not rise. Splitting titles at commas or sorting the
  // ids would therefore show: the post must carry '12,7' and both titles whole.
  const tags = [
    { id: 12, title: '春, 夏' },
    { id: 7, title: '日出' },
  ]
  await sandbox.steer('answers', { path: '/community/remote/tag', body: { status: 200, data: tags } })
  await page.getByRole('button', { name: '标签', exact: true }).click()
  for (const { title } of tags) await page.getByRole('button', { name: title }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await page.getByRole('button', { name: '#日出' }).waitFor()
  // The double click stands for an impatient user. It must lead to a single post, which the empty
  // `more` below confirms.
  await page.getByRole('button', { name: '完成' }).dblclick()
  await page.getByText('发布成功，正在审核。').waitFor()
  const [post, ...more] = await sandbox.requests(POSTS)
  expect(more).toEqual([])
  expect(post!.body).toMatchObject({
    title: '雾里的湖',
    description: expect.stringMatching(/^<p>起得早 {2}真好<\/p><p><a class="landmark-tags"/),
    landmarkId: expect.any(Number),
    topicId: null,
    tagIds: '12,7',
  })
  const { url, coverUrl, description } = post!.body as Record<string, string>
  // The lookbehind starts at the first tag link, so the landmark link before it is left out. As
  // `.*?` can run across elements, other text behind a later link would be matched too, and the
  // comparison also shows that nothing but the two tags follows.
  expect(description!.match(/(?<=class="tag-tags".*?>)[^<]+/g)).toEqual(['#春, 夏', '#日出'])
  expect(url!.split(',')).toHaveLength(3)
  expect(url!.split(',')[0]).toBe(coverUrl)
  await page.locator(`[data-route="pages/public/childIndex"]`).waitFor({ state: 'detached' })
  await page.getByRole('button', { name: '我的', exact: true }).click()
  await page.getByText('总积分：1285').waitFor()
})

test('the landmark of a moment that was lost with the app is not that of the next one', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, EDITOR)
  const landmark = page.getByRole('button', { name: '#青海湖' })
  await page.getByRole('button', { name: '全球地标' }).click()
  await page.getByRole('button', { name: '青海湖' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await landmark.click()
  await page.getByRole('button', { name: '确认' }).waitFor()
  // Leaving the document throws away the memory of the app while the landmark chooser is open.
  // Only what was kept outside that memory could bring the landmark back.
  await page.goto('about:blank')
  await sandbox.open(page, EDITOR)
  await page.getByPlaceholder('填写标题').waitFor()
  // `count` does not wait, so the line before it makes sure that the new editor is there.
  expect(await landmark.count()).toBe(0)
})

test('the hint in the text of a moment goes with the first letter of an input method', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, EDITOR)
  const text = page.getByRole('textbox', { name: '正文' })
  // The hint is generated content of the `::before` element and not text of the field, so only the
  // computed style shows it.
  const hint = () => text.evaluate((field) => getComputedStyle(field, '::before').content)
  await text.click()
  expect(await hint()).toContain('写下你看见的')
  // The letters are still being composed. With 'n' the hint has to go, and with the composition
  // emptied again it has to return.
  for (const [letters, shown] of [
    ['n', 'none'],
    ['', expect.stringContaining('写下你看见的')],
  ] as const) {
    await compose(page, letters)
    await expect.poll(hint).toEqual(shown)
  }
})

test('a title shows whole when a foldable is closed', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 760, height: 844 })
  await openEditor(page, sandbox)
  const title = page.getByPlaceholder('填写标题')
  await title.fill('雾里的湖和早上的第一只天鹅在一起')
  await page.setViewportSize({ width: 344, height: 844 })
  // The height of the text that does not fit into the field. In the narrow window the title needs
  // more lines, and the result is 0 only once the field has grown with it.
  const cut = () => title.evaluate((field) => field.scrollHeight - field.clientHeight)
  await expect.poll(cut).toBe(0)
})

test('a moment is not posted while one of its pictures is missing', async ({ page, sandbox }) => {
  await openEditor(page, sandbox)
  await page.route('**/bucket/**', (route) => route.abort())
  await page.getByRole('button', { name: '添加' }).click()
  await pick(page, await pictures(sandbox, 'dawn'))
  await page.getByText('上传失败').waitFor()
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByText('有内容没有上传成功').waitFor()
  expect(await sandbox.requests(POSTS)).toEqual([])
  // From here uploads get through again. The next tap on 完成 has to bring up the missing picture by
  // itself, since nobody picks it a second time.
  await page.unroute('**/bucket/**')
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByText('发布成功，正在审核。').waitFor()
})

test('a moment whose answer was lost is posted once, also when the user taps 完成 again', async ({ page, sandbox }) => {
  await openEditor(page, sandbox)
  await page.getByRole('button', { name: '添加' }).click()
  await pick(page, await pictures(sandbox, 'dawn'))
  await loseAnswer(page, POSTS)
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByText('请检查网络情况').waitFor()
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByText('发布成功，正在审核。').waitFor()
  // The one recorded post is the one whose answer was lost. The second tap has to end in success
  // without another post.
  expect(await sandbox.requests(POSTS)).toHaveLength(1)
})

test('a moment whose answer was lost gives way to its correction, and goes when the user gives it up', async ({
  page,
  sandbox,
}) => {
  await openEditor(page, sandbox)
  await page.getByRole('button', { name: '添加' }).click()
  await pick(page, await pictures(sandbox, 'dawn'))
  // The titles differ in their last character, so the second round is a correction of the first.
  // Both contain 雾里的, which the search at the end uses to find either of them.
  for (const title of ['雾里的狐', '雾里的湖']) {
    await page.getByPlaceholder('填写标题').fill(title)
    await loseAnswer(page, POSTS)
    await page.getByRole('button', { name: '完成' }).click()
    await page.getByText('请检查网络情况').waitFor()
    // The message must be gone before the next round, or the wait there would be met by the old
    // one.
    await page.getByText('请检查网络情况').waitFor({ state: 'detached' })
  }
  await page.goBack()
  await page.getByRole('button', { name: '取消发布' }).click()
  // Both posts reached the sandbox although their answers were lost, so two removals are awaited,
  // one for each post.
  await sandbox.sent('/tour/api/community/remove', 2)
  expect(await sandbox.requests(POSTS)).toHaveLength(2)
  await sandbox.open(page, '/pages/user/myWorks/index')
  // Another moment of the list has to be there first. A count of 0 in a list that is still loading
  // would prove nothing.
  await page.getByText('天鹅离我们很近').waitFor()
  expect(await page.getByText('雾里的').count()).toBe(0)
})

test('a picture whose upload stands still has failed, and the moment can still be posted', async ({
  page,
  sandbox,
}) => {
  // The clock is replaced before the app starts, so that the timers of the app run on it and can
  // be moved forward.
  await page.clock.install()
  await openEditor(page, sandbox)
  // A handler that neither answers nor aborts leaves the upload open without end.
  await page.route('**/bucket/**', () => {})
  await page.getByRole('button', { name: '添加' }).click()
  // Not awaited yet: `pick` returns only when the progress bar has gone, and that takes the clock
  // steps below. Awaiting it here would block the test.
  const picked = pick(page, await pictures(sandbox, 'dawn'))
  // Each round moves the clock on by 30 seconds until the failure shows, so the test does not
  // depend on the exact time limit.
  await expect
    .poll(() => page.clock.fastForward(30_000).then(() => page.getByText('上传失败').count()))
    .toBeGreaterThan(0)
  await picked
  await page.unroute('**/bucket/**')
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByText('发布成功，正在审核。').waitFor()
  const [post] = await sandbox.requests(POSTS)
  expect(post!.body).toMatchObject({ title: '雾里的湖', description: '<p>起得早  真好</p>' })
})

/** Taps 完成 while a second picture is on its way, and then the back key. */
async function leaveWhileUploading(page: Page, sandbox: TestSandbox) {
  await openEditor(page, sandbox)
  await page.getByRole('button', { name: '添加' }).click()
  const [dawn, day] = await pictures(sandbox, 'dawn', 'day')
  await pick(page, [dawn!])
  // Set only after the first picture is up, so that just the second one is held. That one cannot
  // go through `pick`, which would wait for its upload to end. After the first permission, 添加
  // opens the file chooser directly.
  const uploads = await holdBack(page, '/bucket/')
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '添加', exact: true }).click()
  await (await chooser).setFiles([day!])
  await uploads.asked()
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByText('发布中').waitFor()
  await page.goBack()
  const question = page.getByRole('dialog', { name: '确认取消发布吗？' })
  await question.waitFor()
  return { uploads, question }
}

test('a moment that is given up while its pictures are uploaded ends without a word', async ({ page, sandbox }) => {
  const { uploads, question } = await leaveWhileUploading(page, sandbox)
  await question.getByRole('button', { name: '取消发布' }).click()
  await page.locator(`[data-route="pages/public/childIndex"]`).waitFor({ state: 'detached' })
  // The upload ends after the editor has closed. The late answer must bring up neither a message
  // nor a post.
  await uploads.letCome()
  expect(await page.locator('[role=status] .text').allInnerTexts()).toEqual([])
  expect(await sandbox.requests(POSTS)).toEqual([])
})

test('a moment that waits for its pictures is never posted for another user', async ({ page, sandbox }) => {
  const { uploads, question } = await leaveWhileUploading(page, sandbox)
  await question.getByRole('button', { name: '继续编辑' }).click()
  // The user changes while the tapped post still waits for its picture. When the upload then ends,
  // the waiting post has to be dropped instead of going out under the new login.
  await sandbox.signInElsewhere(page, OTHER_USER)
  await uploads.letCome()
  await page.getByText('发布中').waitFor({ state: 'detached' })
  expect(await sandbox.requests(POSTS)).toEqual([])
})

test('nobody is asked whether to give up a moment that is already on its way', async ({ page, sandbox }) => {
  const { uploads, question } = await leaveWhileUploading(page, sandbox)
  // The post is held before the uploads are released, or it could be finished before the test
  // looks. Once it is on its way, the open question has to close by itself, and another press of
  // the back key must not bring it up again.
  const post = await holdBack(page, POSTS)
  await uploads.letCome()
  await post.asked()
  await question.waitFor({ state: 'detached' })
  await page.goBack()
  await rest(page)
  expect(await question.count()).toBe(0)
  await post.letCome()
  await page.getByText('发布成功，正在审核。').waitFor()
})

test('the editor of the points tasks leads home after the post, without a question', async ({ page, sandbox }) => {
  await openEditor(page, sandbox, '/pages/public/index')
  await page.getByRole('button', { name: '添加' }).click()
  await pick(page, await pictures(sandbox, 'dawn'))
  await page.getByRole('button', { name: '完成' }).click()
  // The element of the home page is not enough by itself. It must also not be inert, so that the
  // user can really use it.
  await page.locator(`[data-route="${HOME}"]:not([inert])`).waitFor()
})

test('a draft stays complete when the login expires', async ({ page, sandbox }) => {
  await openEditor(page, sandbox)
  await page.getByRole('button', { name: '添加' }).click()
  await pick(page, await pictures(sandbox, 'dawn'))
  // Two refusals for two rounds: the user first declines the login and then accepts it. The third
  // post, after the login, gets the usual answer and must have the same body as the first.
  await sandbox.steer('answers', { path: POSTS, status: 401, times: 2 })
  const question = page.getByRole('dialog', { name: '提示' })
  for (const answer of ['取消', '确定']) {
    await page.getByRole('button', { name: '完成' }).click()
    await question.getByRole('button', { name: answer }).click()
    await question.waitFor({ state: 'detached' })
  }
  await page.getByText('我已阅读并同意').click()
  await page.getByRole('button', { name: '本机号码一键登录' }).click()
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByText('发布成功，正在审核。').waitFor()
  const posts = await sandbox.requests(POSTS)
  expect(posts).toHaveLength(3)
  expect(posts[2]!.body).toEqual(posts[0]!.body)
})

test.for([EDITOR, '/pages/public/index'])(
  'the back key asks before it closes the editor %s',
  async (editor, { page, sandbox }) => {
    await openEditor(page, sandbox, editor)
    await page.goBack()
    await page.getByRole('button', { name: '继续编辑' }).click()
    await page.getByRole('button', { name: '继续编辑' }).waitFor({ state: 'detached' })
    expect(await page.getByPlaceholder('填写标题').inputValue()).toBe('雾里的湖')
    await page.goBack()
    await page.getByRole('button', { name: '取消发布' }).click()
    // `data-route` has no leading slash, so '/pages/public/index' is looked up as
    // 'pages/public/index'.
    await page.locator(`[data-route="${editor.slice(1)}"]`).waitFor({ state: 'detached' })
  },
)

test('the older editor posts the chosen pictures and the tags in its text', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/dynamicUpload/dynamicUpload')
  await pick(page, await pictures(sandbox, 'dawn', 'day'))
  await page.getByPlaceholder('在这输入有趣的标题...').fill('早')
  // The typed # brings up the tags to choose from. The chosen one replaces it as a link with a #
  // on both sides, and its id goes into `tagIds`.
  await page.getByRole('textbox', { name: '正文' }).pressSequentially('看 #')
  await page.getByRole('button', { name: '#花豹' }).click()
  await page.getByRole('button', { name: '发布', exact: true }).click()
  await page.getByText('内容已发布成功').waitFor()
  const [post] = await sandbox.requests(POSTS)
  expect(post!.body).toMatchObject({
    description: expect.stringMatching(/^<p>看 <a class="tag-tags" .*>#花豹#<\/a> <\/p>$/),
    tagIds: expect.stringMatching(/^\d+$/),
  })
  expect(post!.body).not.toHaveProperty('landmarkId')
})

/*
 * Checks what the app sends and reports when something is shared, disliked, hidden, reported or
 * saved as a poster. Most tests put a single component on a stage with show and hand it the data
 * it would get from a page. They then compare two records: the requests that reached the sandbox,
 * and the events that told lists in the order in which the component raised them. Refusals are
 * steered before the press that meets them, and the sign-in comes before the component is shown.
 */
import { expect, test, type TestSandbox } from './support/app'
import { bodies, button, expectPage } from './support/forms'
import { USER } from './support/records'
import { show, told } from './support/stage'
import { longPress } from './support/touch'

const shareData = {
  href: 'https://morvatell.example/exploreDetail/3/漓江',
  title: '漓江',
  summary: '<style>p {}</style><p>从阳朔顺流而下</p>',
  imageUrl: 'content/scene/dawn-karst-water-7.jpg',
}

/**
 * The body of a share is a list of arguments: the scene first, then the item to be shared.
 */
const shared = async (sandbox: TestSandbox) => (await bodies(sandbox, '/partners/share/shareToWechat')) as unknown[][]
const rewards = (sandbox: TestSandbox) => bodies(sandbox, '/tour/user/incomeIntegral')

test('a page is shared with a small picture, and a logged-in user earns points', async ({ page, sandbox }) => {
  await page.clock.install()
  await sandbox.signIn(page, USER)
  // The path of the picture is completed with the sandbox's own address, so that the app can load
  // it and draw a small copy.
  await show(sandbox, page, 'shareSheet', { shareData: { ...shareData, imageUrl: sandbox.url + shareData.imageUrl } })
  await button(page, '朋友圈').waitFor()
  // The app waits three seconds for the picture, which a busy machine may need longer to draw.
  await page.clock.pauseAt(Date.now() + 60_000)
  // Two quick presses must lead to a single share.
  await button(page, '朋友圈').dblclick()
  await expect.poll(() => shared(sandbox)).toHaveLength(1)
  const [[scene, item] = []] = await shared(sandbox)
  expect(scene).toBe('WXSenceTimeline')
  // The style block goes together with its content, the other tags go but leave their text, and ……
  // is added at the end.
  expect(item).toMatchObject({ kind: 'page', href: shareData.href, title: '漓江', summary: '从阳朔顺流而下……' })
  // The dot after the comma demands at least one character of data, so an empty picture does not
  // pass.
  expect((item as { thumbnail: string }).thumbnail).toMatch(/^data:image\/jpeg;base64,./)
  await expect
    .poll(() => rewards(sandbox))
    .toEqual([{ category: 'integral', number: 3, title: '转发奖励', type: 'share' }])
})

test('a page can be shared although its picture cannot be read', async ({ page, sandbox }) => {
  const imageUrl = `${sandbox.url}/content/nothing.jpg`
  await show(sandbox, page, 'shareSheet', { shareData: { ...shareData, imageUrl, id: 7, type: 'course' } })
  await button(page, '微信好友').click()
  // With nothing to draw, the address of the picture goes out in place of the drawn data.
  await expect.poll(() => shared(sandbox)).toMatchObject([['WXSceneSession', { thumbnail: imageUrl }]])
  // The id was given as the number 7 but travels in a query, where it is text.
  expect(await sandbox.sent('/tour/api/course/setShareWeights')).toMatchObject([{ query: { courseId: '7' } }])
  // Nobody is signed in here, so the share brings no points.
  expect(await rewards(sandbox)).toEqual([])
})

test('a double tap opens the sheet and does not close it again', async ({ page, sandbox }) => {
  await sandbox.open(page, '/pages/explore/exploreDetail?id=1')
  // If the second press closed the sheet, the next click would find no button.
  await button(page, '分享').dblclick()
  await button(page, '微信好友').click()
  await expect.poll(() => shared(sandbox)).toHaveLength(1)
})

test('the share sheet copies links', async ({ page, sandbox }) => {
  // Without these permissions the browser refuses to let the test read the clipboard.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  const copied = () => page.evaluate(() => navigator.clipboard.readText())
  await show(sandbox, page, 'shareSheet', { shareData })
  await button(page, '复制链接').click()
  await page.getByText('链接已复制').waitFor()
  // The sheet copies the encoded address, in which 漓江 reads %E6%BC%93%E6%B1%9F.
  expect(await copied()).toBe(encodeURI(shareData.href))

  await show(sandbox, page, 'moreBtn', { shareData })
  await button(page, '复制链接').click()
  // This component copies the address as it stands. The clipboard still holds the encoded one from
  // before, so the check polls until it has been replaced.
  await expect.poll(copied).toBe(shareData.href)
  await button(page, '取消').click()
  // Closing by 取消 passes null, where a dislike passes its kind.
  await expect.poll(() => told(page)).toContain('closeMoreFun [null]')
})

test('a dislike takes effect once the backend has accepted it', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const path = '/tour/api/dislike/add'
  // The refusal stands in the body of the answer, and it is given once, so the second dislike is
  // accepted.
  await sandbox.steer('answers', { path, body: { status: 500, msg: '系统繁忙', data: null }, times: 1 })
  await show(sandbox, page, 'moreBtn', { sourceId: 9, sourceType: 'moment', userId: 5 })
  await button(page, '不感兴趣').click()
  await page.getByText('系统繁忙').waitFor()
  await button(page, '不喜欢作者').click()
  // The comparison is exact: the refused attempt must have raised no event, and the sheet closes
  // only after the accepted one.
  await expect.poll(() => told(page)).toEqual(['update:show [false]', 'closeMoreFun ["author"]'])
  const dislike = { authorId: 5, contentId: 9, contentType: 'moment', feedbackType: 'author' }
  // The refused attempt went to the same path, so the last body is the one that counts.
  expect((await bodies(sandbox, path)).at(-1)).toEqual(dislike)
})

test('a refused change of visibility is undone', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const refusal = { status: 500, msg: '系统繁忙', data: null }
  await sandbox.steer('answers', { path: '/tour/api/community/isPublic', body: refusal })
  const film = { id: 9, owner: { uid: 10001 }, isPublic: 'privacy' }
  await show(sandbox, page, 'videoMoreBtn', { moreBtnData: film, momentType: 'mySelfMoment' })
  await button(page, '权限设置').click()
  await button(page, '公开可见').click()
  await page.getByText(refusal.msg).waitFor()
  // The film is reported as open first and, after the refusal, as privacy again, so whoever
  // listens ends with the state it had.
  expect(await told(page)).toEqual([
    'update:show [false]',
    'setMorebtn [{"title":"open","id":9}]',
    'setMorebtn [{"title":"privacy","id":9}]',
  ])
})

test('the button 举报 leads to the report page of the film', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await show(sandbox, page, 'videoMoreBtn', { moreBtnData: { id: 9, owner: { uid: 4 } }, curType: 'trendsVideo' })
  await button(page, '举报').click()
  // The kind of source is moment although the film is named momentVideo in type. The curType is
  // passed on as it was given.
  await expectPage(page, 'user/feedback/report?sourceType=moment&sourceId=9&type=momentVideo&curType=trendsVideo')
})

test('a poster can be kept', async ({ page, sandbox }) => {
  await show(sandbox, page, 'videoPoster', { goodId: 75_001, posterType: 'line' })
  const poster = page.getByRole('img', { name: '分享海报' })
  await longPress(poster, button(page, '确定'))
  // The wait begins before the click, since a download that starts at once would otherwise be
  // missed. It is awaited later, because nothing comes before the click.
  const download = page.waitForEvent('download')
  await button(page, '确定').click()
  await download
  await page.getByText('保存成功').waitFor()
  // Saving uses the poster that is already shown and does not ask for it a second time.
  expect(await sandbox.requests('/tour/api/line/poster/75001')).toHaveLength(1)
})

/*
 * Shows dialogs and tabs alone on a stage and checks what they tell their host. For the camera
 * permission, the state of the steered device decides the way: an explanation, the settings, or
 * `changeAuth` at once. The host must hear nothing until the permission is granted.
 */
import { expect, test } from './support/app'
import { button } from './support/forms'
import { show, told } from './support/stage'

const camera = { permissionID: 'CAMERA', type: 'bottom' }
const REASON = 'MorvatellAPP对相机/摄像头权限申请说明'

test('Android tells why the app asks for a permission; a second refusal lasts until a visit to the settings', async ({
  page,
  sandbox,
}) => {
  await sandbox.steer('device', { permissions: { CAMERA: 'undetermined' } })
  await show(sandbox, page, 'permissionExplainPopup', camera)
  for (const isLast of [false, true]) {
    await page.getByText(REASON).waitFor()
    await button(page, '拒绝').click()
    await page.getByText(REASON).waitFor({ state: 'detached' })
    // Both clicks run in one go inside the page, before it can react in between, and must lead to
    // one explanation. After the last refusal the dialog is not opened again, because the way to
    // the settings comes next.
    if (!isLast) await button(page, 'open').evaluate((open: HTMLElement) => (open.click(), open.click()))
  }
  await button(page, '去设置').click()
  await expect.poll(async () => (await sandbox.requests('/partners/settings/open')).length).toBe(1)
  // Two refusals and a visit to the settings are no permission, so the host has heard nothing yet.
  expect(await told(page)).toEqual([])
  await sandbox.steer('device', { permissions: { CAMERA: 'granted' } })
  await button(page, 'open').click()
  await expect.poll(() => told(page)).toEqual(['changeAuth []'])
})

test('a granted permission goes on at once', async ({ page, sandbox }) => {
  await sandbox.steer('device', { permissions: { CAMERA: 'granted' } })
  await show(sandbox, page, 'permissionExplainPopup', camera)
  await expect.poll(() => told(page)).toEqual(['changeAuth []'])
})

test('an iPhone that never asked for the camera leads to the settings', async ({ page, sandbox }) => {
  // `as const` keeps the literal types, such as 'ios' instead of string, when the object is spread
  // into the device's state.
  const iphone = { platform: 'ios', deviceType: 'phone', model: 'iPhone15,2', osVersion: '17.0' } as const
  await sandbox.steer('device', { ...iphone, permissions: { CAMERA: 'undetermined' } })
  await show(sandbox, page, 'permissionExplainPopup', camera)
  await page.getByText('还没有该权限，立即去设置开启？').waitFor()
  await button(page, '取消').click()
  expect(await told(page)).toEqual([])
})

test('a notice stays until its host hides it', async ({ page, sandbox }) => {
  await show(sandbox, page, 'customModal', { visible: true, content: '<b>湖面</b>结冰了' })
  await page.getByText('结冰了').click()
  await button(page, '确定').click()
  // Tapping the text tells the host nothing; only 确定 does. The host leaves `visible` true, so the
  // notice has to remain.
  expect(await told(page)).toEqual(['close []'])
  await page.getByText('结冰了').waitFor()
})

test('tabs show how much is new', async ({ page, sandbox }) => {
  // 100 is above what a tab shows in full and becomes 99+. The second entry has no count at all.
  const list = [{ category: '评论', count: 100 }, { category: '系统' }]
  await show(sandbox, page, 'navUnit', { list })
  await page.getByRole('tab', { name: '评论 99+' }).click()
  expect(await told(page)).toContain('chooseItem [0]')
})

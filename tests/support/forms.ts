import type { Page } from 'playwright-core'
import { expect, type TestSandbox } from './app'

/** These helpers find controls by name, as people do, and fill in forms. */
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })
export const agree = (page: Page) => page.getByRole('checkbox').check()

export async function fillIn(page: Page, values: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(values)) await field(page, name).fill(value)
}

/** Waits until a page is open. `path` has no "/pages/" in front. */
export const expectPage = (page: Page, path: string) =>
  expect.poll(() => page.url().replace(/^.*#\/pages\//, '')).toBe(path)

/** The bodies sent to the paths that begin with `path`, once there are `count` of them. */
export const bodies = async (sandbox: TestSandbox, path: string, count = 0) =>
  (await sandbox.sent(path, count)).map(({ body }) => body)

/** Registers an account with a password. */
export async function haveAccount(sandbox: TestSandbox, phone: string, password: string): Promise<void> {
  const post = (path: string, body: object) =>
    fetch(`${sandbox.url}auth/api/oauth/${path}`, { method: 'POST', body: JSON.stringify(body) })
  await post('register/verify', { phone, type: 'register' })
  const captcha = await sandbox.lastCode(phone)
  await post('register', { account: phone, captcha, password })
}

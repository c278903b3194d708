import type { Page } from 'playwright-core'
import { expect, type TestSandbox } from './app'

/** Finding things as people do, and filling in forms. */
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })
export const agree = (page: Page) => page.getByRole('checkbox').check()

export async function fillIn(page: Page, values: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(values)) await field(page, name).fill(value)
}

/** `path` stands without "/pages/". */
export const expectPage = (page: Page, path: string) =>
  expect.poll(() => page.url().replace(/^.*#\/pages\//, '')).toBe(path)

export const bodies = async (sandbox: TestSandbox, path: string) =>
  (await sandbox.requests(path)).map(({ body }) => body)

/** An account that can be logged in to with its password. */
export async function haveAccount(sandbox: TestSandbox, phone: string, password: string): Promise<void> {
  const post = (path: string, body: object) =>
    fetch(`${sandbox.url}auth/api/oauth/${path}`, { method: 'POST', body: JSON.stringify(body) })
  await post('register/verify', { phone, type: 'register' })
  const captcha = await sandbox.lastCode(phone)
  await post('register', { account: phone, captcha, password })
}

import type { Page } from 'playwright-core'
import type { TestSandbox } from './app'

/** Opens one shared component by itself. */
export const show = (sandbox: TestSandbox, page: Page, name: string, props: object) =>
  sandbox.open(page, `/pages/stage?name=${name}&props=${encodeURIComponent(JSON.stringify(props))}`)

/** The events that the component has sent so far, each with its values. */
export const told = (page: Page) => page.getByRole('log').getByRole('listitem').allTextContents()

import { build } from 'vite'

/** Every run tests the code as it is now, built as it ships: the test runner's environment would make it a trial build. */
export async function setup(): Promise<void> {
  const { NODE_ENV } = process.env
  process.env.NODE_ENV = 'production'
  await build({ logLevel: 'warn' })
  process.env.NODE_ENV = NODE_ENV
}

import { build } from 'vite'

/** Every run tests the code as it is now. */
export async function setup(): Promise<void> {
  await build({ logLevel: 'warn' })
}

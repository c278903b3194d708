import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'
import type { TestProject } from 'vitest/node'

declare module 'vitest' {
  interface ProvidedContext {
    /** The folder of the app that the tests open. */
    built: string
  }
}

/** Builds the present code into a new folder, since other commands may build at the same moment. */
export async function buildApp(pages?: string[]): Promise<string> {
  const folder = mkdtempSync(join(tmpdir(), 'morvatell-'))
  await build({ logLevel: 'warn', build: { outDir: folder, emptyOutDir: false, rolldownOptions: { input: pages } } })
  return folder
}

/** Builds the app as it ships. With the test runner's own `NODE_ENV` this would be a build for development. */
export async function setup({ provide }: TestProject): Promise<() => void> {
  const { NODE_ENV } = process.env
  process.env.NODE_ENV = 'production'
  const folder = await buildApp()
  process.env.NODE_ENV = NODE_ENV
  provide('built', folder)
  return () => rmSync(folder, { recursive: true })
}

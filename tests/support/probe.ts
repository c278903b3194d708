import { fileURLToPath } from 'node:url'
import type { Page } from 'playwright-core'
import { build, type Rollup } from 'vite'

/** Gives a page the exports of a module beside this one, as `probe`. */
export async function addProbe(page: Page, module: string): Promise<void> {
  const entry = fileURLToPath(new URL(`${module}.ts`, import.meta.url))
  const lib = { entry, formats: ['iife' as const], name: 'probe' }
  const [built] = (await build({
    logLevel: 'warn',
    define: { 'process.env.NODE_ENV': '"production"' },
    build: { write: false, lib },
  })) as Rollup.RollupOutput[]
  await page.addScriptTag({ content: built!.output[0].code })
}

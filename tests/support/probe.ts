import { fileURLToPath } from 'node:url'
import type { Page } from 'playwright-core'
import { build, type Rollup } from 'vite'

/** Builds a script that gives a page the exports of a module beside this one, as `probe`. */
export async function buildProbe(module: string): Promise<string> {
  const entry = fileURLToPath(new URL(`${module}.ts`, import.meta.url))
  const lib = { entry, formats: ['iife' as const], name: 'probe' }
  const rolldownOptions = { output: { codeSplitting: false } }
  const [built] = (await build({
    logLevel: 'warn',
    define: { 'process.env.NODE_ENV': '"production"' },
    build: { write: false, lib, rolldownOptions },
  })) as Rollup.RollupOutput[]
  return built!.output[0].code
}

export async function addProbe(page: Page, module: string): Promise<void> {
  await page.addScriptTag({ content: await buildProbe(module) })
}

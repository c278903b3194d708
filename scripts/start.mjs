import { mkdtempSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { installPackages, need } from './install.mjs'

installPackages()

/** Builds the app into a new folder, since other commands may build at the same moment. */
function build() {
  const folder = mkdtempSync(join(tmpdir(), 'morvatell-'))
  need('npx', 'vite', 'build', '--logLevel', 'warn', '--bypass-lock', '--emptyOutDir', '--outDir', folder)
  return folder
}
const built = process.argv.includes('--dev') ? undefined : build()

const { register } = await import('tsx/esm/api')
register()
const { serve } = await import('../sandbox/main.ts')
await serve(built)

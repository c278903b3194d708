import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const root = fileURLToPath(new URL('..', import.meta.url))

/** True when the command went well. */
export const run = (command, ...values) => spawnSync(command, values, { cwd: root, stdio: 'inherit' }).status === 0

export function need(command, ...values) {
  if (run(command, ...values)) return
  console.error(`"${command} ${values.join(' ')}" failed`)
  process.exit(1)
}

/** Packages come when there are none, or when the lock file is newer. */
export function installPackages() {
  const installed = `${root}node_modules/.package-lock.json`
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync(`${root}package-lock.json`).mtimeMs) return
  need('npm', 'ci', '--include=dev')
}

const answers = (shell) => spawnSync('sh', ['-c', shell], { encoding: 'utf8' }).stdout.trim() !== ''

/** A browser for the tests, and letters for it to draw. */
export function installBrowser() {
  const missing = []
  if (!process.env.CHROMIUM && !answers('command -v chromium')) missing.push('chromium')
  if (!answers('fc-list :lang=zh')) missing.push('fonts-noto-cjk')
  if (!missing.length) return
  const admin = process.getuid?.() === 0 ? [] : ['sudo']
  need(...admin, 'apt-get', 'update')
  need(...admin, 'apt-get', 'install', '--yes', '--no-install-recommends', ...missing)
}

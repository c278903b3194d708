import { spawnSync } from 'node:child_process'
import { readFileSync, rmSync, writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const root = fileURLToPath(new URL('..', import.meta.url))

/** Answers true when the command succeeded. */
export const run = (command, ...values) => spawnSync(command, values, { cwd: root, stdio: 'inherit' }).status === 0

export function need(command, ...values) {
  if (run(command, ...values)) return
  console.error(`"${command} ${values.join(' ')}" failed`)
  process.exit(1)
}

const packagesIn = (lockFile) => JSON.parse(readFileSync(`${root}${lockFile}`, 'utf8')).packages

/** Whether each package is installed in the version that the lock file names. Optional ones may belong to other machines. */
function hasPackages() {
  const { '': _app, ...wanted } = packagesIn('package-lock.json')
  try {
    const installed = packagesIn('node_modules/.package-lock.json')
    return Object.entries(wanted).every(([path, { version, optional }]) =>
      installed[path] ? installed[path].version === version : optional,
    )
  } catch {
    return false
  }
}

/** Holds the process id of the command that installs packages. A command that was ended leaves it behind. */
const turn = `${root}.installing`

function isAbandoned() {
  try {
    const holder = Number(readFileSync(turn, 'utf8'))
    return holder === process.pid || !process.kill(holder, 0)
  } catch (failure) {
    return failure.code === 'ESRCH'
  }
}

/** Two commands that install packages at once would delete each other's files, so the second one waits. */
function waitForTurn() {
  while (true) {
    try {
      return writeFileSync(turn, String(process.pid), { flag: 'wx' })
    } catch (failure) {
      if (failure.code !== 'EEXIST') throw failure
    }
    if (isAbandoned()) rmSync(turn, { force: true })
    else spawnSync('sleep', ['1'])
  }
}

/** Installs the packages when there are none, or others than the lock file names. */
export function installPackages() {
  if (hasPackages()) return
  waitForTurn()
  if (!hasPackages()) {
    console.log('Fetching packages')
    // Warnings are left out, since some packages ask for a newer Node.js than they need.
    need('npm', 'ci', '--include=dev', '--loglevel=error')
  }
  rmSync(turn)
}

const answers = (shell) => spawnSync('sh', ['-c', shell], { encoding: 'utf8' }).stdout.trim() !== ''

/**
 * Installs a browser and a Chinese font for the tests. A machine that can't install them may have another Chromium.
 * Another apt may be running: `install` waits for that by itself, `update` does not and is tried again.
 */
export function installBrowser() {
  const missing = []
  if (!process.env.CHROMIUM && !answers('command -v chromium-headless-shell')) missing.push('chromium-headless-shell')
  if (!answers('fc-list :lang=zh')) missing.push('fonts-noto-cjk')
  if (!missing.length || !answers('command -v apt-get')) return
  const admin = process.getuid?.() === 0 ? [] : ['sudo']
  const apt = (...values) => run(...admin, 'apt-get', '-o', 'DPkg::Lock::Timeout=600', ...values)
  for (let tries = 0; tries < 10 && !apt('update'); tries += 1) spawnSync('sleep', ['10'])
  apt('install', '--yes', '--no-install-recommends', ...missing)
}

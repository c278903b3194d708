import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { installBrowser, installPackages, run } from './install.mjs'

installPackages()
installBrowser()

const reports = mkdtempSync(join(tmpdir(), 'morvatell-'))
const total = { passed: 0, failed: 0 }

/** A check that finds something counts as one failure. */
function check(script) {
  if (!run('npm', 'run', '-s', script)) total.failed += 1
}

/** A test file that could not even run counts too. */
function test(script, ...options) {
  const report = join(reports, `${script}.json`)
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile=${report}`]
  const well = run('npm', 'run', '-s', script, '--', ...reporters, ...options)
  let counted = { numPassedTests: 0, numFailedTests: 0 }
  try {
    counted = JSON.parse(readFileSync(report, 'utf8'))
  } catch {
    console.error(`"${script}" ended without a report`)
  }
  total.passed += counted.numPassedTests
  total.failed += counted.numFailedTests || (well ? 0 : 1)
}

check('types')
check('lint')
test('unit')
// A browser can stall on a busy machine. A test that needed its second try is marked "retry" in the output.
test('browser', '--retry=1')

rmSync(reports, { recursive: true })
console.log(`${total.passed} passed, ${total.failed} failed`)
process.exitCode = total.failed ? 1 : 0

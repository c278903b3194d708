import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { PATIENCE } from './support/patience.ts'

/** The app in a real browser against the sandbox; tests of logic stand beside their modules. */
export default defineConfig({
  root: fileURLToPath(new URL('..', import.meta.url)),
  resolve: { alias: { '@': fileURLToPath(new URL('../src', import.meta.url)) } },
  test: {
    include: ['tests/**/*.test.ts'],
    globalSetup: 'tests/support/build.ts',
    // A few browsers side by side keep every core busy; more only make each other late.
    maxWorkers: 3,
    isolate: false,
    // Only what hangs gets this far: a busy machine takes several times as long as an idle one.
    expect: { poll: { timeout: PATIENCE } },
    testTimeout: 4 * PATIENCE,
    hookTimeout: 2 * PATIENCE,
    bail: 20,
    silent: 'passed-only',
  },
})

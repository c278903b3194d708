import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { PATIENCE } from './support/patience.ts'

/** These tests run the app in a real browser against the sandbox. Tests of logic stand beside their modules. */
export default defineConfig({
  root: fileURLToPath(new URL('..', import.meta.url)),
  resolve: { alias: { '@': fileURLToPath(new URL('../src', import.meta.url)) } },
  test: {
    include: ['tests/**/*.test.ts'],
    globalSetup: 'tests/support/build.ts',
    // Three browsers keep every core busy. More would only slow each other down.
    maxWorkers: 3,
    isolate: false,
    // Only a hanging test reaches these limits: a busy machine takes several times as long as an idle one.
    expect: { poll: { timeout: PATIENCE } },
    testTimeout: 4 * PATIENCE,
    hookTimeout: 2 * PATIENCE,
    bail: 20,
    silent: 'passed-only',
  },
})

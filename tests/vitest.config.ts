import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

/** The app in a real browser against the sandbox; tests of logic stand beside their modules. */
export default defineConfig({
  root: fileURLToPath(new URL('..', import.meta.url)),
  resolve: { alias: { '@': fileURLToPath(new URL('../src', import.meta.url)) } },
  test: {
    include: ['tests/**/*.test.ts'],
    globalSetup: 'tests/support/build.ts',
    testTimeout: 30_000,
    hookTimeout: 60_000,
    silent: 'passed-only',
  },
})

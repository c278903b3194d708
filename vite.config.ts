import vue from '@vitejs/plugin-vue'
import { VantResolver } from '@vant/auto-import-resolver'
import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, relative } from 'node:path'
import { fileURLToPath } from 'node:url'
import Components from 'unplugin-vue-components/vite'
import type { Plugin } from 'postcss'
import type { Plugin as VitePlugin } from 'vite'
import { defineConfig } from 'vitest/config'

const folder = fileURLToPath(new URL('.', import.meta.url)).replace(/\/$/, '')

/**
 * Two units of the 750-unit screen width: `rpx` grows with the window, as pictures do;
 * `ux` stops growing on tablets, as text, gaps and controls do.
 */
const screenUnits: Plugin = {
  postcssPlugin: 'screen-units',
  Declaration(declaration) {
    if (!/\d(rpx|ux)\b/.test(declaration.value)) return
    declaration.value = declaration.value
      .replace(/(-?[\d.]+)rpx\b/g, (_, size: string) => `${+(Number(size) / 7.5).toFixed(4)}vw`)
      .replace(/(-?[\d.]+)ux\b/g, 'calc($1 * var(--u))')
  },
}

/** From version 25 on, Node has a `localStorage` of its own, which would hide the one of the tests' window. */
const withoutNodeStorage = ['--no-experimental-webstorage'].filter((flag) =>
  process.allowedNodeEnvironmentFlags.has(flag),
)

/** Five megabytes for postcards, which nobody sends without a connection. */
const HANDWRITING = /\/long-cang-/

/** Tells the keeper, which keeps the app on the phone, what there is to keep. */
const nameFiles: VitePlugin = {
  name: 'name-files',
  writeBundle({ dir = '' }) {
    const entries = readdirSync(dir, { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile())
    const paths = entries.map((entry) => join(entry.parentPath, entry.name)).sort()
    const digest = (content: Buffer | string) => createHash('sha256').update(content).digest('hex')
    const files = Object.fromEntries(paths.map((path) => [`/${relative(dir, path)}`, digest(readFileSync(path))]))
    const build = `morvatell-${digest(JSON.stringify(files)).slice(0, 12)}`
    for (const path of Object.keys(files)) if (HANDWRITING.test(path)) delete files[path]
    const given = `const build = ${JSON.stringify(build)}\nconst files = ${JSON.stringify(files)}\n`
    writeFileSync(join(dir, 'keeper.js'), given + readFileSync(`${folder}/src/platform/keeper.js`, 'utf8'))
  },
}

/** A slow machine is no fault of the build. */
const checks = { bundlerTimings: false }

/** The start takes one file, and what stands below the first screen of the home tab another, instead of one a component. */
const groups = [
  { name: 'index', test: /\/index\.html$/, priority: 1 },
  { name: 'belowFirstScreen', test: /\/belowFirstScreen\.ts$/ },
]

export default defineConfig({
  plugins: [
    vue({ features: { optionsAPI: false } }),
    nameFiles,
    Components({ dirs: [], dts: false, resolvers: [VantResolver()] }),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  css: { postcss: { plugins: [screenUnits] } },
  build: {
    // The oldest phones that run the app. An iPhone needs other prefixes in its styles than Safari on a computer.
    target: ['ios16.4', 'chrome111'],
    assetsInlineLimit: 1024,
    chunkSizeWarningLimit: 1200,
    rolldownOptions: { checks, output: { codeSplitting: { groups } } },
  },
  worker: { rolldownOptions: { checks } },
  test: {
    environment: 'happy-dom',
    execArgv: withoutNodeStorage,
    include: ['{src,sandbox}/**/*.test.ts'],
    restoreMocks: true,
    // Its modules import their styles, which Node can't read.
    server: { deps: { inline: ['vant'] } },
    // Only what hangs gets this far, however busy the machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
})

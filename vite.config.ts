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

const entryPage = '/src/pages/newHome/newHome.vue'

interface ChunkingContext {
  getModuleInfo(id: string): { importedIds: string[] } | null
}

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

/** The entry page's code and styles load together with the app's own, not after them. */
const loadEntryPage: VitePlugin = {
  name: 'load-entry-page',
  transformIndexHtml(_, { bundle = {} }) {
    const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
    const page = chunks.find(({ moduleIds }) => moduleIds.includes(`${folder}${entryPage}`))
    if (!page) return []
    const link = (rel: string, file: string) => ({
      tag: 'link',
      attrs: { rel, crossorigin: true, href: `/${file}` },
      injectTo: 'head' as const,
    })
    const styles = [...(page.viteMetadata?.importedCss ?? [])]
    return [link('modulepreload', page.fileName), ...styles.map((file) => link('stylesheet', file))]
  },
}

/** Tells the keeper, which keeps the app on the phone, what there is to keep. */
const nameFiles: VitePlugin = {
  name: 'name-files',
  writeBundle({ dir = '' }) {
    const entries = readdirSync(dir, { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile())
    const paths = entries.map((entry) => join(entry.parentPath, entry.name)).sort()
    const hash = createHash('sha256')
    for (const path of paths) hash.update(readFileSync(path))
    const build = `morvatell-${hash.digest('hex').slice(0, 12)}`
    const files = paths.map((path) => `/${relative(dir, path)}`)
    const given = `const build = ${JSON.stringify(build)}\nconst files = ${JSON.stringify(files)}\n`
    writeFileSync(join(dir, 'keeper.js'), given + readFileSync(`${folder}/src/platform/keeper.js`, 'utf8'))
  },
}

/**
 * What the app's entry needs is one file, what the entry page needs beyond it a second one:
 * each file costs a slow phone a few milliseconds. All else is split page by page.
 */
const firstFiles: [name: string, root: string][] = [
  ['app', '/src/main.ts'],
  ['home', entryPage],
]
const imported = new Map<string, Set<string>>()

function importedBy(root: string, context: ChunkingContext): Set<string> {
  const known = imported.get(root)
  if (known) return known
  const found = new Set([root])
  for (const id of found) for (const other of context.getModuleInfo(id)?.importedIds ?? []) found.add(other)
  imported.set(root, found)
  return found
}

const fileOf = (id: string, context: ChunkingContext): string | null =>
  firstFiles.find(([, root]) => importedBy(`${folder}${root}`, context).has(id))?.[0] ?? null

export default defineConfig({
  plugins: [vue(), loadEntryPage, nameFiles, Components({ dirs: [], dts: false, resolvers: [VantResolver()] })],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  css: { postcss: { plugins: [screenUnits] } },
  build: {
    target: 'es2022',
    assetsInlineLimit: 1024,
    chunkSizeWarningLimit: 1200,
    rolldownOptions: {
      output: { codeSplitting: { groups: [{ name: fileOf, debugName: 'first files' }] } },
      // A slow machine is no fault of the build.
      checks: { bundlerTimings: false },
    },
  },
  test: {
    environment: 'happy-dom',
    include: ['{src,sandbox}/**/*.test.ts'],
    restoreMocks: true,
    // Only what hangs gets this far, however busy the machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
})

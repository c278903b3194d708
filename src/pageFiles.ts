import type { Component } from 'vue'

type PageFile = () => Promise<{ default: Component }>

/** The file of each page. Files with a capital letter are parts of pages and do not count. */
const files: Record<string, PageFile> = {
  ...import.meta.glob<{ default: Component }>(['./pages/**/[a-z]*.vue', '!./pages/newHome/newHome.vue']),
  // The page for trying out single components exists only where every server is the sandbox.
  ...(!import.meta.env.VITE_API_BASE_URL && { './pages/stage.vue': () => import('./stage/stage.vue') }),
}

export async function loadPageFile(path: string): Promise<Component> {
  const load = files[`./${path}.vue`] ?? (() => import('./components/EmptyPage.vue'))
  return (await load()).default
}

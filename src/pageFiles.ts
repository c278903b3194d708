import type { Component } from 'vue'

type PageFile = () => Promise<{ default: Component }>

/** Where the code of each page is. Parts of pages have capital letters and are no pages. */
const files: Record<string, PageFile> = {
  ...import.meta.glob<{ default: Component }>(['./pages/**/[a-z]*.vue', '!./pages/newHome/newHome.vue']),
  // Single components, where every server is the sandbox
  ...(!import.meta.env.VITE_API_BASE_URL && { './pages/stage.vue': () => import('./stage/stage.vue') }),
}

export async function loadPageFile(path: string): Promise<Component> {
  const load = files[`./${path}.vue`] ?? (() => import('./components/EmptyPage.vue'))
  return (await load()).default
}

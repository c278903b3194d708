import { createApp, type Component } from 'vue'
import App from './App.vue'
import Titles from './components/Titles.vue'
import { platformSettings } from './config/settings'
import { pageTable } from './pages'
import EntryPage from './pages/newHome/newHome.vue'
import { firstStartConsent, onAppQuit } from './platform/app'
import { loadDevice } from './platform/device'
import { startNavigation } from './platform/navigation'
import { keepAppOnPhone } from './platform/offline'
import { configurePlatform } from './platform/settings'
import { consent } from './config/consent'
import { prepareApp } from './services/launch'
import './styles/base.css'

const files: Record<string, () => Promise<{ default: Component }>> = {
  ...import.meta.glob<{ default: Component }>(['./pages/**/[a-z]*.vue', '!./pages/newHome/newHome.vue']),
  // Single components, where every server is the sandbox
  ...(!import.meta.env.VITE_API_BASE_URL && { './pages/stage.vue': () => import('./stage/stage.vue') }),
}

/**
 * The entry page's code comes with the app, that of others when they are first opened. Parts of pages have capital
 * letters and are no pages.
 */
async function loadPage(path: string): Promise<Component> {
  if (path === pageTable.entry) return EntryPage
  const load = files[`./${path}.vue`] ?? (() => import('./components/EmptyPage.vue'))
  return (await load()).default
}

/** No await stands outside of it: files that come later import this one and would wait for it in turn. */
async function start(): Promise<void> {
  await loadDevice()
  await firstStartConsent(consent)
  prepareApp()
  startNavigation(pageTable, loadPage)
  const app = createApp(App).component('Titles', Titles)
  onAppQuit(() => app.unmount())
  app.mount('#app')
  await keepAppOnPhone()
}

configurePlatform(platformSettings)
void start()

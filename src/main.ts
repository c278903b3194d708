import { createApp, type Component } from 'vue'
import App from './App.vue'
import Titles from './components/Titles.vue'
import { platformSettings } from './config/settings'
import { pageTable } from './pages'
import { firstStartConsent, onAppQuit } from './platform/app'
import { loadDevice } from './platform/device'
import { startNavigation } from './platform/navigation'
import { keepAppOnPhone } from './platform/offline'
import { configurePlatform } from './platform/settings'
import { consent } from './config/consent'
import { prepareApp } from './services/launch'
import './styles/base.css'

const files: Record<string, () => Promise<{ default: Component }>> = {
  ...import.meta.glob<{ default: Component }>('./pages/**/[a-z]*.vue'),
  // Single components, where every server is the sandbox
  ...(!import.meta.env.VITE_API_BASE_URL && { './pages/stage.vue': () => import('./stage/stage.vue') }),
}

/** A page's code comes when it is first opened. Parts of pages have capital letters and are no pages. */
async function loadPage(path: string): Promise<Component> {
  const load = files[`./${path}.vue`] ?? (() => import('./components/UnbuiltPage.vue'))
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

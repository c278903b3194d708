import { createApp, type Component } from 'vue'
import App from './App.vue'
import Titles from './components/Titles.vue'
import { platformSettings } from './config/settings'
import { pageTable } from './pages'
import EntryPage from './pages/newHome/newHome.vue'
import { firstStartConsent, onAppQuit } from './platform/app'
import { loadDevice } from './platform/device'
import { listenForBackKey, startNavigation } from './platform/navigation'
import { keepAppOnPhone } from './platform/offline'
import { configurePlatform } from './platform/settings'
import { consent } from './config/consent'
import { prepareApp } from './services/launch'
import './styles/base.css'

/** The one component that needs no import. */
declare module 'vue' {
  interface GlobalComponents {
    Titles: typeof Titles
  }
}

/** The entry page's code comes with the app; that of others, and the long list of their files, when one is opened. */
async function loadPage(path: string): Promise<Component> {
  if (path === pageTable.entry) return EntryPage
  const { loadPageFile } = await import('./pageFiles')
  return loadPageFile(path)
}

/** No await stands outside of it: files that come later import this one and would wait for it in turn. */
async function start(): Promise<void> {
  await loadDevice()
  listenForBackKey()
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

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
import { startSecondTries } from './platform/secondTry'
import { configurePlatform } from './platform/settings'
import { consent } from './config/consent'
import { prepareApp } from './services/launch'
import './styles/base.css'

/** `Titles` is registered for the whole app, so components use it without an import. */
declare module 'vue' {
  interface GlobalComponents {
    Titles: typeof Titles
  }
}

/** The start file holds the entry page's code. The other pages, and the list of their files, load on demand. */
async function loadPage(path: string): Promise<Component> {
  if (path === pageTable.entry) return EntryPage
  const { loadPageFile } = await import('./pageFiles')
  return loadPageFile(path)
}

/** All awaits stand in this function. One at the top level would block later files that import this one. */
async function start(): Promise<void> {
  startSecondTries()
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

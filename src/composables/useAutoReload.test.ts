/*
 * Mounts a component under a page scope made by hand and counts the loads after each event. The
 * steps build on each other: network state and `isMissing` carry over, so their order matters.
 */
import { createApp, nextTick } from 'vue'
import { expect, test, vi } from 'vitest'
import { PageScope, pageScopeKey } from '@/platform/lifecycle'
import { useAppStore } from '@/store'
import { useAutoReload } from './useAutoReload'

test('missing content loads when the page shows, the network returns or a user logs in, never without a network', async () => {
  const store = useAppStore()
  const page = new PageScope({ id: 1, route: '', query: {}, view: null })
  const load = vi.fn()
  let isMissing = false
  const setup = () => {
    useAutoReload(() => isMissing, load)
    return () => null
  }
  createApp({ setup }).provide(pageScopeKey, page).mount(document.createElement('div'))
  const loadsAfter = async (event: () => unknown) => {
    load.mockClear()
    event()
    // Watchers run after the event, so the count is read one tick later.
    await nextTick()
    return load.mock.calls.length
  }
  const show = () => page.emit('show')
  const network = (networkType: string) => () => store.setNetworkStatus({ networkType })

  expect(await loadsAfter(network('wifi'))).toBe(0)
  isMissing = true
  expect(await loadsAfter(network('none'))).toBe(0)
  // The network is still "none" from the step before, which holds back this load.
  expect(await loadsAfter(show)).toBe(0)
  expect(await loadsAfter(network('4g'))).toBe(1)
  expect(await loadsAfter(show)).toBe(1)
  expect(await loadsAfter(() => store.setUserInfo({ uid: 1 }))).toBe(1)
  // Logging out leaves no uid, and only a new uid starts a load.
  expect(await loadsAfter(() => store.logout())).toBe(0)
})

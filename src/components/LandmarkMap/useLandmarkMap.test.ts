/*
 * Drives the map composable on fake timers against mocked API calls, without mounting a component.
 * `mapOf` gives it a stub page and a stub map handle whose moves last as long as they are told to,
 * so a test decides which answer or flight ends first by advancing the clock. Points and records
 * take 100 ms each unless `delays` says otherwise. A landmark can be placed only once the points
 * are loaded, which is why tests call `showTheme(null)` and let 100 ms pass before they open one.
 */
import { createApp } from 'vue'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import * as goodsApi from '@/api/goodsApi'
import * as landmarkApi from '@/api/landmarkApi'
import type { Page } from '@/composables/usePage'
import { useAppStore } from '@/store'
import { DEFAULT_VIEW } from './camera'
import { useLandmarkMap } from './useLandmarkMap'
import { exploreTab, landmarkMap, themeMap, type MapVariant } from './variants'

const points = [
  { id: 1, toponym: '青海湖', latitude: 37, longitude: 100, scale: 5, scaleBar: 8 },
  { id: 5, toponym: '涠洲岛', latitude: 21, longitude: 109, scale: 5, scaleBar: 9 },
]
const envelope = <T>(data: T) => ({ status: 200, msg: '', data })
/**
 * The promise is typed as never so that it fits the return type of whichever API function is
 * mocked.
 */
const after = <T>(ms: number, data: T) =>
  new Promise<never>((resolve) => setTimeout(() => resolve(envelope(data) as never), ms))

/** How long each landmark's record takes, in ms. */
let delays: Record<number, number>

beforeEach(() => {
  vi.useFakeTimers()
  delays = {}
  vi.spyOn(landmarkApi, 'getLandmarkPoints').mockImplementation(() => after(100, points))
  vi.spyOn(landmarkApi, 'getLandmarkOne').mockImplementation(() => after(100, null))
  vi.spyOn(goodsApi, 'getExperienceByLandmarkId').mockImplementation(() => after(100, []))
  vi.spyOn(landmarkApi, 'getLandmarkById').mockImplementation((asked) => {
    const { id } = asked as { id: number }
    // An id that isn't among the points gives a record with nothing but `isCollect`. Without a
    // login only landmark 5 counts as collected.
    return after(delays[id] ?? 100, { ...points.find((point) => point.id === id), isCollect: id === 5 })
  })
})
afterEach(() => void vi.useRealTimers())

function mapOf(variant: MapVariant) {
  const later = (ms: number, run: () => void) => {
    const timer = setTimeout(run, ms)
    return () => clearTimeout(timer)
  }
  const page = { store: useAppStore(), forView: <T>(answer: Promise<T>) => answer, later } as unknown as Page
  // `runWithContext` sets the current app, so `inject()` works inside the callback although no
  // component is set up.
  const map = createApp({}).runWithContext(() => useLandmarkMap(page, variant))
  // The mock records the arguments as passed, not the default for `ms`. A jump therefore shows up
  // with one argument and a flight with two, and the assertions tell them apart by that.
  const moveTo = vi.fn((_to: object, ms = 0) => new Promise<void>((resolve) => setTimeout(resolve, ms)))
  // A copy that tests may change to act as the user zooming by hand. The stub doesn't update it
  // when `moveTo` is called.
  const seen = { ...DEFAULT_VIEW }
  map.camera.ready({ view: () => seen, moveTo })
  return { map, moveTo, seen }
}

it('shows the landmark that was opened last, and flies there when the one before it had not come yet', async () => {
  const { map, moveTo } = mapOf(exploreTab)
  map.showTheme(null)
  await vi.advanceTimersByTimeAsync(100)
  // Landmark 1 now answers 400 ms after landmark 5, when another opening has taken its place, so
  // `load` must drop its record.
  delays[1] = 500
  void map.openLandmark(1)
  void map.openLandmark(5)
  await vi.advanceTimersByTimeAsync(100)
  // A single call proves that landmark 1 never moved the map. The sheet is still closed, because
  // `flyTo` opens it only after the flight.
  expect(moveTo).toHaveBeenCalledExactlyOnceWith({ latitude: 21, longitude: 109, scale: 9 }, expect.any(Number))
  expect(map.isSheetOpen.value).toBe(false)
  await vi.advanceTimersByTimeAsync(2000)
  expect([map.isSheetOpen.value, map.landmark.value?.id, map.marked.value]).toEqual([true, 5, 5])
  expect([map.isCollected.value, useAppStore().mapLikeId]).toEqual([true, 5])
})

it('keeps the user’s zoom when a card of the strip is opened', async () => {
  const { map, moveTo, seen } = mapOf(exploreTab)
  map.showTheme(null)
  await vi.advanceTimersByTimeAsync(100)
  // `openPick` takes the scale from `camera.seen()`, so 6.5 must survive instead of the 9 that a
  // marker would zoom to.
  seen.scale = 6.5
  map.openPick(points[1]!)
  expect(moveTo).toHaveBeenCalledExactlyOnceWith({ latitude: 21, longitude: 109, scale: 6.5 })
})

it('stays where a reset has brought it, although a flight was under way', async () => {
  const { map } = mapOf(exploreTab)
  map.showTheme(null)
  await vi.advanceTimersByTimeAsync(100)
  void map.openLandmark(1)
  void map.openLandmark(5)
  // The record comes at 100 ms, so at 200 ms the flight is under way. `reset` raises the camera's
  // count of moves, and the flight, when it ends, no longer matches it and leaves the view alone.
  await vi.advanceTimersByTimeAsync(200)
  map.reset()
  await vi.advanceTimersByTimeAsync(2000)
  expect([map.camera.view.value, map.isSheetOpen.value]).toEqual([DEFAULT_VIEW, false])
})

it('waits for the points before it goes to a landmark, and stays there when points come late', async () => {
  const { map } = mapOf(landmarkMap)
  map.showTheme(null)
  delays[5] = 10
  void map.openLandmark(5)
  // At 50 ms the record is there (10 ms) but the points are not (100 ms). The opening waits as
  // "unplaced" until `showPoints` finds its point and moves the map.
  await vi.advanceTimersByTimeAsync(50)
  expect(map.camera.view.value).toEqual(DEFAULT_VIEW)
  await vi.advanceTimersByTimeAsync(300)
  expect([map.isSheetOpen.value, map.camera.view.value.scale]).toEqual([true, 9])

  // The points are loaded again while a landmark is being opened. The landmark's place, latitude
  // 37, has to win over the default view that a reload may set.
  map.showTheme(null)
  void map.openLandmark(1)
  await vi.advanceTimersByTimeAsync(400)
  expect(map.camera.view.value.latitude).toBe(37)
  // Choosing all themes leaves the opened landmark first, so this reload ends at the default view.
  map.chooseTheme({ id: null, simplifiedName: '全部主题' })
  await vi.advanceTimersByTimeAsync(400)
  expect(map.camera.view.value).toEqual(DEFAULT_VIEW)
})

it('brings the strip back when a landmark does not come or is not on the map', async () => {
  const { map } = mapOf(exploreTab)
  map.showTheme(null)
  await vi.advanceTimersByTimeAsync(100)
  // The record comes, but no point has the id 7, so `reach` stops the opening as "unplaced" and
  // the strip returns.
  vi.mocked(landmarkApi.getLandmarkById).mockImplementationOnce(() => after(100, { id: 7, toponym: '无处' }))
  void map.openLandmark(7)
  expect(map.isStripVisible.value).toBe(false)
  await vi.advanceTimersByTimeAsync(100)
  expect([map.isStripVisible.value, map.isSheetOpen.value]).toEqual([true, false])
  expect(map.notice.value).toMatchObject({ text: '地图上没有无处' })
  vi.mocked(landmarkApi.getLandmarkById).mockRejectedValueOnce(new Error('No network'))
  // The rejection needs no timer, so this call can be awaited without advancing the clock.
  await map.openLandmark(1)
  expect(map.isStripVisible.value).toBe(true)
})

it('drops a landmark that is still loading when the map is reset', async () => {
  const { map, moveTo } = mapOf(landmarkMap)
  map.showTheme(null)
  await vi.advanceTimersByTimeAsync(100)
  void map.openLandmark(5)
  // The reset comes before the record. The late record must neither open the sheet nor add a
  // second move to the one back to the default view.
  map.reset()
  await vi.advanceTimersByTimeAsync(1000)
  expect([map.isSheetOpen.value, map.landmark.value]).toEqual([false, null])
  expect(moveTo).toHaveBeenCalledExactlyOnceWith(DEFAULT_VIEW)
})

it('reports a landmark that did not come only while the user waits for it', async () => {
  vi.mocked(landmarkApi.getLandmarkById).mockImplementation(() => after(100, null))
  const { map } = mapOf(exploreTab)
  map.showTheme(null)
  await vi.advanceTimersByTimeAsync(100)
  void map.openLandmark(1)
  // The record isn't there yet, so the name in the notice comes from the landmark's point.
  expect(map.notice.value).toEqual({ kind: 'loading', text: '正在加载青海湖' })
  await vi.advanceTimersByTimeAsync(100)
  expect(map.notice.value).toMatchObject({ kind: 'failed', text: '青海湖加载失败' })
  void map.openLandmark(5)
  map.reset()
  await vi.advanceTimersByTimeAsync(100)
  expect(map.notice.value).toBe(null)

  const { map: ofTheme } = mapOf(themeMap)
  // With the points at hand, the theme map jumps at once and opens its sheet although the record
  // comes back null. The sheet tells of the failure itself, so the notice stays null.
  ofTheme.points.value = map.points.value
  void ofTheme.openLandmark(1)
  await vi.advanceTimersByTimeAsync(500)
  expect(ofTheme.isSheetOpen.value).toBe(true)
  // Closing a sheet that has no landmark leaves the opening, so nothing may open it again later.
  ofTheme.isSheetOpen.value = false
  await vi.advanceTimersByTimeAsync(1000)
  expect([ofTheme.notice.value, ofTheme.isSheetOpen.value]).toEqual([null, false])
})

it('asks once for a landmark that is tapped twice, and does not fly to it', async () => {
  const { map, moveTo } = mapOf(exploreTab)
  map.showTheme(null)
  await vi.advanceTimersByTimeAsync(100)
  vi.mocked(landmarkApi.getLandmarkById).mockClear()
  void map.openLandmark(5)
  await vi.advanceTimersByTimeAsync(150)
  // The second tap comes 50 ms after the record. `openLandmark` has to return at its `isUnderWay`
  // check instead of starting over as a flight.
  void map.openLandmark(5)
  await vi.advanceTimersByTimeAsync(150)
  expect(landmarkApi.getLandmarkById).toHaveBeenCalledOnce()
  expect([moveTo.mock.lastCall, map.isSheetOpen.value]).toEqual([[{ latitude: 21, longitude: 109, scale: 9 }], true])
})

it('shows each user their own heart, also when a landmark comes only after the logout', async () => {
  const { map } = mapOf(exploreTab)
  const store = useAppStore()
  // The same landmark is collected for the logged-in user and not for a visitor, so the heart
  // shows whose answer is in use.
  vi.spyOn(landmarkApi, 'getLoginLandmarkById').mockImplementation(() => after(100, { ...points[0], isCollect: true }))
  map.showTheme(null)
  await vi.advanceTimersByTimeAsync(100)
  void map.openLandmark(1)
  await vi.advanceTimersByTimeAsync(300)
  const hearts = [map.isCollected.value]
  store.login('heron')
  store.setUserInfo({ uid: 1 })
  await vi.advanceTimersByTimeAsync(100)
  hearts.push(map.isCollected.value)
  // The record is asked for before the logout and comes after it, so its heart must not appear.
  void map.openLandmark(1)
  store.logout()
  await vi.advanceTimersByTimeAsync(0)
  hearts.push(map.isCollected.value)
  await vi.advanceTimersByTimeAsync(300)
  hearts.push(map.isCollected.value)
  // In order: before the login, after it, right after the logout, and once the late record has
  // come.
  expect(hearts).toEqual([false, true, false, false])
})

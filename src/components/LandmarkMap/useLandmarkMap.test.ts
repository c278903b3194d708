import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import * as goodsApi from '@/api/goodsApi'
import * as landmarkApi from '@/api/landmarkApi'
import type { Page } from '@/composables/usePage'
import { useAppStore } from '@/store'
import { DEFAULT_VIEW } from './camera'
import { useLandmarkMap } from './useLandmarkMap'
import { exploreTab, landmarkMap, type MapVariant } from './variants'

const points = [
  { id: 1, toponym: '青海湖', latitude: 37, longitude: 100, scale: 5, scaleBar: 8 },
  { id: 5, toponym: '涠洲岛', latitude: 21, longitude: 109, scale: 5, scaleBar: 9 },
]
const envelope = <T>(data: T) => ({ status: 200, msg: '', data })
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
  const map = useLandmarkMap(page, variant)
  const moveTo = vi.fn((_to: object, ms = 0) => new Promise<void>((resolve) => setTimeout(resolve, ms)))
  map.camera.ready({ view: () => DEFAULT_VIEW, moveTo })
  return { map, moveTo }
}

it('shows the landmark asked for last, and flies there when it overtook another', async () => {
  const { map, moveTo } = mapOf(exploreTab)
  void map.showAll()
  await vi.advanceTimersByTimeAsync(100)
  delays[1] = 500
  void map.openLandmark(1)
  void map.openLandmark(5)
  await vi.advanceTimersByTimeAsync(100)
  expect(moveTo).toHaveBeenCalledExactlyOnceWith({ latitude: 21, longitude: 109, scale: 9 }, expect.any(Number))
  expect(map.isSheetOpen.value).toBe(false)
  await vi.advanceTimersByTimeAsync(2000)
  expect([map.isSheetOpen.value, map.landmark.value?.id, map.marked.value]).toEqual([true, 5, 5])
  expect([map.isCollected.value, useAppStore().mapLikeId]).toEqual([true, 5])
})

it('stays where a reset brought it although a flight was under way', async () => {
  const { map } = mapOf(exploreTab)
  void map.showAll()
  await vi.advanceTimersByTimeAsync(100)
  void map.openLandmark(1)
  void map.openLandmark(5)
  await vi.advanceTimersByTimeAsync(200)
  map.reset()
  await vi.advanceTimersByTimeAsync(2000)
  expect([map.camera.view.value, map.isSheetOpen.value]).toEqual([DEFAULT_VIEW, false])
})

it('waits for the points of a landmark that another page asked for, and stays there', async () => {
  const { map } = mapOf(landmarkMap)
  void map.showAll()
  delays[5] = 10
  void map.openLandmark(5, true)
  await vi.advanceTimersByTimeAsync(50)
  expect(map.camera.view.value).toEqual(DEFAULT_VIEW)
  await vi.advanceTimersByTimeAsync(300)
  expect([map.isSheetOpen.value, map.camera.view.value.scale]).toEqual([true, 9])

  void map.showAll()
  void map.openLandmark(1)
  await vi.advanceTimersByTimeAsync(400)
  expect(map.camera.view.value.latitude).toBe(37)
  map.chooseTheme({ id: null, simplifiedName: '全部主题' })
  await vi.advanceTimersByTimeAsync(400)
  expect(map.camera.view.value).toEqual(DEFAULT_VIEW)
})

it('brings the strip back when a landmark does not come or is not on the map', async () => {
  const { map } = mapOf(exploreTab)
  void map.showAll()
  await vi.advanceTimersByTimeAsync(100)
  void map.openLandmark(7)
  expect(map.isStripVisible.value).toBe(false)
  await vi.advanceTimersByTimeAsync(100)
  expect([map.isStripVisible.value, map.isSheetOpen.value]).toEqual([true, false])
  vi.mocked(landmarkApi.getLandmarkById).mockRejectedValueOnce(new Error('No network'))
  await map.openLandmark(1)
  expect(map.isStripVisible.value).toBe(true)
})

it('forgets a landmark on its way when the map is reset', async () => {
  const { map, moveTo } = mapOf(landmarkMap)
  void map.showAll()
  await vi.advanceTimersByTimeAsync(100)
  void map.openLandmark(5)
  map.reset()
  await vi.advanceTimersByTimeAsync(1000)
  expect([map.isSheetOpen.value, map.landmark.value]).toEqual([false, null])
  expect(moveTo).toHaveBeenCalledExactlyOnceWith(DEFAULT_VIEW)
})

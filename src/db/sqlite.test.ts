/*
 * Runs the database module against the real SQL engine, with a Map standing in for the browser's
 * storage. Each call of `start` loads the modules afresh, so the database instances share nothing
 * but that Map. Two calls therefore act as two runs of the app or as two open windows. The storage
 * functions are spies, which lets a test make one read or save fail, delay a save or count the
 * saves.
 */
import { readFileSync } from 'node:fs'
import { beforeEach, expect, test, vi } from 'vitest'

/** What the browser keeps between two starts. */
const { images } = vi.hoisted(() => ({ images: new Map<string, Uint8Array>() }))
const read = vi.fn(async (name: string) => images.get(name))
const saved = vi.fn(async (name: string, image: Uint8Array): Promise<void> => void images.set(name, image))
// `update` passes the image stored at that moment to `change` and saves the result. A save that
// rejects leaves the Map as it was.
vi.mock('idb-keyval', () => ({
  createStore: () => null,
  get: (name: string) => read(name),
  update: (name: string, change: (image?: Uint8Array) => Uint8Array) => saved(name, change(images.get(name))),
}))
// The engine's binary is embedded as a data URL, so it loads without a server.
vi.mock('sql.js/dist/sql-wasm-browser.wasm?url', () => ({
  default: `data:application/wasm;base64,${readFileSync('node_modules/sql.js/dist/sql-wasm-browser.wasm', 'base64')}`,
}))
vi.mock('@/platform/lifecycle', () => ({ quietMoment: async () => {} }))

/**
 * The ten values stand in the order of the table's columns, because `addTabItem` inserts by
 * position. The id is a text, and the time grows with it.
 */
const message = (id: number, { user = '7', title = '' } = {}) => [
  ...[String(id), '系统通知', '1', 1_700_000_000_000 + id, '', '', '', title, '0', user],
]

/** A start of the app, with its message table. */
async function start() {
  // Both imports must follow this reset. Otherwise they would return the modules of the previous
  // start, with its database still open.
  vi.resetModules()
  const db = await import('./sqlite')
  const { openMessageDatabase } = await import('@/services/messageDatabase')
  const opened = openMessageDatabase()
  await vi.waitFor(() => expect(db.isOpen()).toBe(true))
  // Moving the clock before `opened` is awaited lets timers within the opening run out without a
  // real wait.
  await vi.advanceTimersByTimeAsync(1500)
  await opened
  return db
}

beforeEach(() => {
  images.clear()
  vi.useFakeTimers({ shouldAdvanceTime: true })
  // Vitest runs a function returned from `beforeEach` after the test.
  return () => vi.useRealTimers()
})

test('messages outlive the app, and values never become part of a statement', async () => {
  const first = await start()
  // Pasted into a statement, this title would end the string and drop the table. Bound to a "?",
  // it stays plain text.
  const title = `'); drop table messageDatabase; --`
  await first.addTabItem('messageDatabase', message(1, { title }))
  await first.updateSQL('update messageDatabase set isRead = ? where userId = ?', [1, '7'])

  const second = await start()
  expect(await second.selectDataList('messageDatabase', { title })).toMatchObject([{ id: '1', title, isRead: '1' }])
  expect(await second.getCount('messageDatabase', 'where isRead = ?', [0])).toBe(0)
})

test('a browser that keeps nothing holds messages until the app ends', async () => {
  // Just the first read fails, which is the one during the start.
  read.mockRejectedValueOnce(new Error('denied'))
  // Earlier tests have saved through the same spy, so its calls are cleared before the check at
  // the end.
  saved.mockClear()
  const db = await start()
  await Promise.all([1, 2].map((id) => db.addTabItem('messageDatabase', message(id))))
  await db.addTabItem('messageDatabase', message(3))
  expect(await db.getCount('messageDatabase')).toBe(3)
  expect(saved).not.toHaveBeenCalled()
})

test('without connection at the start the messages wait for it', async () => {
  vi.resetModules()
  const db = await import('./sqlite')
  const { openMessageDatabase } = await import('@/services/messageDatabase')
  vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Failed to fetch'))
  // The promise resolves although the download failed, so only `isOpen` tells that there is no
  // database yet.
  await openMessageDatabase()
  expect(db.isOpen()).toBe(false)
  void openMessageDatabase()
  await vi.waitFor(() => expect(db.isOpen()).toBe(true))
})

test('two windows of the app keep and read the messages of each other', async () => {
  // Both windows open before anything is written, so neither finds the other's message at its
  // start.
  const [one, other] = [await start(), await start()]
  await one.addTabItem('messageDatabase', message(1))
  await other.addTabItem('messageDatabase', message(2))
  for (const window of [one, other, await start()]) expect(await window.getCount('messageDatabase')).toBe(2)
})

test('a change is done once it is stored, and changes of one moment share one save', async () => {
  const db = await start()
  saved.mockClear()
  let store = () => {}
  // This save hangs until the test calls `store`, which makes the time between change and storage
  // visible.
  saved.mockImplementationOnce(async (name, image) => {
    await new Promise<void>((resolve) => (store = resolve))
    images.set(name, image)
  })
  let done = 0
  const changes = [1, 2, 3].map((id) => db.addTabItem('messageDatabase', message(id)).then(() => (done += 1)))
  await vi.waitFor(() => expect(saved).toHaveBeenCalledTimes(1))
  expect(done).toBe(0)
  store()
  await Promise.all(changes)

  // The failed save also takes its row back: the count below stays 3 instead of 4.
  saved.mockRejectedValueOnce(new Error('QuotaExceededError'))
  await expect(db.addTabItem('messageDatabase', message(4))).rejects.toThrow('Quota')
  expect(await db.getCount('messageDatabase')).toBe(3)
  await expect(db.updateSQL('insert into nowhere values (1)')).rejects.toThrow('no such table: nowhere')
})

test('lists come in pages, newest first, up to one page beyond the last', async () => {
  const db = await start()
  const rows = Array.from({ length: 25 }, (_, index) => message(index + 1))
  await Promise.all([...rows, message(99, { user: '8' })].map((row) => db.addTabItem('messageDatabase', row)))
  // The ids are texts, so without the cast "9" would sort above "25".
  const page = (number: number, user = '7') =>
    db
      .getDataList<{ id: string }>('messageDatabase', number, 10, 'CAST(id AS INTEGER)', 'desc', 'where userId = ?', [
        user,
      ])
      .then((list) => list.map(({ id }) => Number(id)))
  expect(await page(1)).toEqual([25, 24, 23, 22, 21, 20, 19, 18, 17, 16])
  expect(await page(3)).toEqual([5, 4, 3, 2, 1])
  expect(await page(4)).toEqual([])
  // User 7 has 25 rows, which make 3 pages of 10. Page 4 is still allowed, but page 5 is refused
  // with a plain string, hence `toBe` and not `toThrow`.
  await expect(page(5)).rejects.toBe('无数据')
  expect(await page(1, 'nobody')).toEqual([])

  const category = { id: 1 }
  expect(await db.getSortCount('messageDatabase', 'where userId = ?', ['7'], category)).toBe(category)
  expect(category).toEqual({ id: 1, count: 25 })
})

test('tables and indexes of other shapes', async () => {
  const db = await start()
  await db.createTab('notes', 'create table notes (id text unique, tags text)')
  await db.createIndex('notes', 'byTags', 'tags')
  expect(await db.existsIndex('notes', 'byTags')).toEqual([{ num: 1 }])
  // The first record sets the columns id and tags, and the others are read by name, so key order
  // does not matter. The third repeats id 1 and is ignored because the column is unique.
  await db.mergeSql('notes', [{ id: 1, tags: ['鸟'] }, { tags: null, id: '2' }, { id: 1 }])
  expect(await db.selectDataList('notes', {}, 'id', 'desc')).toEqual([
    { id: '2', tags: 'null' },
    { id: '1', tags: '["鸟"]' },
  ])
  expect(await db.existsField('select id from notes where id = ?', ['3'], 'kept')).toEqual({
    exist: false,
    data: 'kept',
  })
  await expect(db.mergeSql('notes', [])).rejects.toBe('错误')
  await expect(db.selectDataList('')).rejects.toBe('错误')
  // Without a name the answer is a plain `false`, not a promise.
  expect(db.dropTab('')).toBe(false)
  await db.dropTab('notes')
  expect(await db.isTable('notes')).toBe(false)
})

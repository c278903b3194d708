// @vitest-environment node
import 'fake-indexeddb/auto'
import { expect, test, vi } from 'vitest'
import { clearFiles, download, fileUrl, findFile, readFile, writeFile } from './files'

const MB = new Blob([new Uint8Array(1024 * 1024)])
/**
 * The parts repeat one blob, so even 80 MB need only a single 1 MB array here.
 */
const ofSize = (megabytes: number) => new Blob(Array.from({ length: megabytes }, () => MB))

test('names end in the true extension, and files written at the same moment keep apart', async () => {
  // The content's type wins over `.HEIC`, and each run of other characters becomes one underscore:
  // the stem `风景 1` turns into `_1`. Only the counter in the path surely separates the three.
  const photo = (text: string) => writeFile(new Blob([text], { type: 'image/jpeg' }), '风景 1.HEIC')
  const paths = await Promise.all(['a', 'b', 'c'].map(photo))
  expect(await Promise.all(paths.map(async (path) => (await readFile(path)).text()))).toEqual(['a', 'b', 'c'])
  expect(paths[0]).toMatch(/^_tmp\/[\w-]+\.jpg$/)
  expect(await readFile(paths[0]!)).toMatchObject({ size: 1, type: 'image/jpeg' })
})

test('a download is a file only when the answer is 200', async () => {
  const fetch = vi.spyOn(globalThis, 'fetch')
  fetch.mockResolvedValueOnce(new Response('gone', { status: 404 }))
  // The path comes back even though nothing was stored there.
  expect(await download('https://content.test/a.png', '_doc/a')).toEqual({ status: 404, path: '_doc/a' })
  expect(await findFile('_doc/a')).toBeNull()

  fetch.mockResolvedValueOnce(new Response('cut', { headers: { 'Content-Type': 'image/webp' } }))
  // The query has slashes too, so it must be cut before the last slash is sought: that leaves
  // `b.png`, and the type then makes it `.webp`.
  const { path } = await download('https://content.test/b.png?imageView2/2/w/80/format/webp')
  expect(path).toMatch(/-b\.webp$/)

  fetch.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  await expect(download('https://content.test/c.png')).rejects.toThrow('could not be fetched')
})

test('a kept file lives on under a new content, one that is gone rejects', async () => {
  const path = await writeFile(new Blob(['first']), '_doc/a.txt')
  const url = await fileUrl(path)
  expect(await fileUrl(path)).toBe(url)
  await writeFile(new Blob(['second']), path)
  expect(await fileUrl(path)).not.toBe(url)
  expect(await (await readFile(path)).text()).toBe('second')

  await clearFiles()
  expect(await findFile(path)).toBeNull()
  await expect(fileUrl(path)).rejects.toThrow('gone')
  expect(await fileUrl('https://content.test/a.png')).toBe('https://content.test/a.png')
})

const deny = () => {
  throw new DOMException('denied')
}

test.for([
  ['nothing', () => vi.spyOn(indexedDB, 'open').mockImplementation(deny)],
  ['no files', () => vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(deny)],
] as const)('a browser that stores %s holds files until the app ends', async ([, refuse]) => {
  // The module remembers whether the browser keeps files, so each case needs a fresh copy that
  // asks again.
  vi.resetModules()
  refuse()
  const files = await import('./files')
  const path = await files.writeFile(new Blob(['held']), '_doc/held')
  expect(await (await files.readFile(path)).text()).toBe('held')
  await files.clearFiles()
  expect(await files.findFile(path)).toBeNull()
})

test('kept files share 200 MB: the longest unused go first', async () => {
  const clock = vi.spyOn(Date, 'now')
  const keep = (name: string, at: number, megabytes = 80) => {
    // The write reads this time only after several waits, so each call must be awaited before the
    // clock moves on.
    clock.mockReturnValue(at)
    return writeFile(ofSize(megabytes), `_doc/${name}`)
  }
  await keep('old', 1)
  await keep('used', 2)
  await keep('new', 3, 10)
  clock.mockReturnValue(4)
  // Finding a file counts as a use: `old` now has time 4, and `used`, with 2, is the longest
  // unused.
  await findFile('_doc/old')
  // Counted from the newest: 80 for `last`, 160 with `old`, 170 with `new`, 250 with `used`. Only
  // `used` passes 200 and goes.
  await keep('last', 5)
  expect(await Promise.all(['old', 'used', 'new', 'last'].map((name) => findFile(`_doc/${name}`)))).toEqual([
    '_doc/old',
    null,
    '_doc/new',
    '_doc/last',
  ])
})

import { clear, createStore, del, entries, get, set, type UseStore } from 'idb-keyval'
import { PlatformError } from './port'

/** A name that can be stored: "_tmp/…" lasts until the app ends, "_doc/…" for good. */
export type LocalPath = string

interface Use {
  size: number
  usedAt: number
}

const KEPT_BYTES = 200 * 1024 * 1024
const temporary = new Map<LocalPath, Blob>()
const urls = new Map<LocalPath, string>()

/** The time of a file's last use is kept apart from the file, so that finding the oldest reads no contents. */
let stores: Record<'contents' | 'uses', UseStore> | undefined
const kept = () =>
  (stores ??= {
    contents: createStore('morvatell-files', 'files'),
    uses: createStore('morvatell-file-uses', 'uses'),
  })

/** A private window of an iPhone stores everything except files, so this stores one. */
async function canKeep(): Promise<boolean> {
  try {
    await set('', new Blob(), kept().contents)
    await del('', kept().contents)
    return true
  } catch {
    return false
  }
}

/** In a browser that keeps nothing every file lasts until the app ends. */
let keepsFiles: Promise<boolean> | undefined
const isKept = async (path: LocalPath): Promise<boolean> => path.startsWith('_doc/') && (keepsFiles ??= canKeep())

export const isLocalPath = (path: string): boolean => path.startsWith('_tmp/') || path.startsWith('_doc/')

const extensions: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
  'image/gif': 'gif',
  'image/svg+xml': 'svg',
  'video/mp4': 'mp4',
  'video/quicktime': 'mov',
  'video/webm': 'webm',
  'audio/mpeg': 'mp3',
}

const bareType = (type: string) => type.split(';')[0]?.trim() ?? ''

let lastFile = 0

function newPath(name: string, type: string): LocalPath {
  const stem = name.replace(/\.[^.]*$/, '') || 'file'
  const extension = extensions[bareType(type)] ?? /\.(\w+)$/.exec(name)?.[1] ?? 'bin'
  return `_tmp/${Date.now()}-${++lastFile}-${stem.replace(/[^\w-]+/g, '_')}.${extension}`
}

function forgetUrl(path: LocalPath): void {
  URL.revokeObjectURL(urls.get(path) ?? '')
  urls.delete(path)
}

async function put(path: LocalPath, content: Blob): Promise<void> {
  forgetUrl(path)
  if (!(await isKept(path))) return void temporary.set(path, content)
  await makeRoom(path, content.size)
  await set(path, { size: content.size, usedAt: Date.now() } satisfies Use, kept().uses)
  await set(path, content, kept().contents)
}

/** Deletes files until there is room, those first that were unused for longest. */
async function makeRoom(path: LocalPath, size: number): Promise<void> {
  const others = (await entries<LocalPath, Use>(kept().uses)).filter(([other]) => other !== path)
  let total = size
  for (const [other, use] of others.sort(([, one], [, next]) => next.usedAt - one.usedAt)) {
    total += use.size
    if (total <= KEPT_BYTES) continue
    forgetUrl(other)
    await del(other, kept().contents)
    await del(other, kept().uses)
  }
}

async function find(path: LocalPath): Promise<Blob | undefined> {
  if (!(await isKept(path))) return temporary.get(path)
  const content = await get<Blob>(path, kept().contents)
  if (content) void set(path, { size: content.size, usedAt: Date.now() } satisfies Use, kept().uses).catch(() => {})
  return content
}

/** Resolves with any HTTP status. The file is kept only when the status is 200. */
export async function download(url: string, to?: LocalPath): Promise<{ status: number; path: LocalPath }> {
  const { status, content } = await fetchFile(url).catch(() => {
    throw new PlatformError('The file could not be fetched')
  })
  const path = to ?? newPath(url.replace(/[?#].*$/, '').replace(/^.*\//, ''), content.type)
  if (status === 200) await put(path, content)
  return { status, path }
}

async function fetchFile(url: string): Promise<{ status: number; content: Blob }> {
  const response = await fetch(url, { credentials: 'omit' })
  return { status: response.status, content: await response.blob() }
}

export const findFile = (path: LocalPath): Promise<LocalPath | null> =>
  find(path).then(
    (content) => (content ? path : null),
    () => null,
  )

export async function readFile(path: LocalPath): Promise<Blob> {
  const content = await find(path)
  if (!content) throw new PlatformError(`${path} is gone`)
  return content
}

/** A plain name gets a path of its own; at a path, an older file is overwritten. */
export async function writeFile(content: Blob, name: string): Promise<LocalPath> {
  const path = isLocalPath(name) ? name : newPath(name, content.type)
  await put(path, content)
  return path
}

/** An address for an element; a web address comes back unchanged. */
export async function fileUrl(path: string): Promise<string> {
  if (!isLocalPath(path)) return path
  const known = urls.get(path)
  if (known) return known
  const url = URL.createObjectURL(await readFile(path))
  urls.set(path, url)
  return url
}

/** An address that other apps can read: a local file becomes a `data:` address. */
export async function sharedUrl(path: string): Promise<string> {
  if (!isLocalPath(path)) return path
  const reader = new FileReader()
  reader.readAsDataURL(await readFile(path))
  return new Promise((resolve, reject) => {
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(new PlatformError(`${path} could not be read`))
  })
}

export async function clearFiles(): Promise<void> {
  for (const url of urls.values()) URL.revokeObjectURL(url)
  urls.clear()
  temporary.clear()
  if (!(await isKept('_doc/'))) return
  await clear(kept().contents)
  await clear(kept().uses)
}

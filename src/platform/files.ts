import { createStore, del, get, keys, set, type UseStore } from 'idb-keyval'
import { PlatformError } from './port'

/** A name that can be stored: "_tmp/…" lasts until the app ends, "_doc/…" for good. */
export type LocalPath = string

interface KeptFile {
  content: Blob
  usedAt: number
}

const KEPT_BYTES = 200 * 1024 * 1024
const temporary = new Map<LocalPath, Blob>()
const urls = new Map<LocalPath, string>()
let store: UseStore | undefined
const kept = () => (store ??= createStore('morvatell-files', 'files'))

const isLocal = (path: string) => path.startsWith('_tmp/') || path.startsWith('_doc/')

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

function newName(name: string, type: string): string {
  const stem = name.replace(/\.[^.]*$/, '') || 'file'
  const extension = extensions[bareType(type)] ?? /\.([^.]+)$/.exec(name)?.[1] ?? 'bin'
  return `${Date.now()}${Math.floor(Math.random() * 1000)}-${stem.replace(/[^\w-]+/g, '_')}.${extension}`
}

async function put(path: LocalPath, content: Blob): Promise<void> {
  const url = urls.get(path)
  if (url) URL.revokeObjectURL(url)
  urls.delete(path)
  if (path.startsWith('_doc/')) {
    await set(path, { content, usedAt: Date.now() } satisfies KeptFile, kept())
    await makeRoom()
  } else {
    temporary.set(path, content)
  }
}

/** The longest unused files go first. */
async function makeRoom(): Promise<void> {
  const paths = (await keys(kept())) as LocalPath[]
  const files = await Promise.all(paths.map(async (path) => ({ path, file: await get<KeptFile>(path, kept()) })))
  let total = files.reduce((sum, { file }) => sum + (file?.content.size ?? 0), 0)
  for (const { path, file } of files.sort((a, b) => (a.file?.usedAt ?? 0) - (b.file?.usedAt ?? 0))) {
    if (total <= KEPT_BYTES) return
    total -= file?.content.size ?? 0
    await del(path, kept())
  }
}

async function find(path: LocalPath): Promise<Blob | null> {
  if (temporary.has(path)) return temporary.get(path) ?? null
  if (!path.startsWith('_doc/')) return null
  const file = await get<KeptFile>(path, kept())
  if (!file) return null
  void set(path, { ...file, usedAt: Date.now() }, kept()).catch(() => {})
  return file.content
}

/** Resolves with any HTTP status; a file is there only when it is 200. */
export async function download(url: string, to?: LocalPath): Promise<{ status: number; path: LocalPath }> {
  const response = await fetch(url, { credentials: 'omit' })
  const content = await response.blob()
  const path = to ?? `_tmp/${newName(new URL(url, location.href).pathname.split('/').pop() ?? '', content.type)}`
  if (response.status === 200) await put(path, content)
  return { status: response.status, path }
}

export async function keepFile(path: LocalPath): Promise<LocalPath> {
  const content = await readFile(path)
  const target = path.startsWith('_doc/') ? path : path.replace(/^_tmp\//, '_doc/')
  await put(target, content)
  return target
}

export const findFile = (path: LocalPath): Promise<LocalPath | null> =>
  find(path).then(
    (content) => content && path,
    () => null,
  )

export async function fileInfo(path: LocalPath): Promise<{ name: string; size: number; type: string }> {
  const { size, type } = await readFile(path)
  return { name: path.split('/').pop() ?? '', size, type }
}

export async function readFile(path: LocalPath): Promise<Blob> {
  const content = await find(path)
  if (!content) throw new PlatformError(`${path} is gone`)
  return content
}

export async function writeFile(content: Blob, name: string): Promise<LocalPath> {
  const path = `_tmp/${newName(name, content.type)}`
  await put(path, content)
  return path
}

/** An address for an element; a web address comes back unchanged. */
export async function fileUrl(path: string): Promise<string> {
  if (!isLocal(path)) return path
  const known = urls.get(path)
  if (known) return known
  const url = URL.createObjectURL(await readFile(path))
  urls.set(path, url)
  return url
}

export async function clearFiles(): Promise<void> {
  for (const url of urls.values()) URL.revokeObjectURL(url)
  urls.clear()
  temporary.clear()
  for (const path of await keys(kept())) await del(path, kept())
}

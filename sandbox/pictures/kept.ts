import { createHash, randomUUID } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import { mkdir, readdir, readFile, rename, rm, stat, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'

type Make = () => Promise<Buffer>

const AT_HAND = 300
const latest = new Map<string, Promise<Buffer>>()

/** Makes a picture only once, even when several requests ask for it at the same time. */
export function once(name: string, make: Make): Promise<Buffer> {
  const known = latest.get(name)
  if (known) return known
  const coming = make()
  latest.set(name, coming)
  coming.catch(() => latest.delete(name))
  const [oldest = name] = latest.keys()
  if (latest.size > AT_HAND) latest.delete(oldest)
  return coming
}

const here = fileURLToPath(new URL('.', import.meta.url))
const folder = join(here, '../../node_modules/.cache/pictures')
const KEPT_BYTES = 100_000_000

/** A hash of the code that draws. It is part of each file's name, so that pictures of older code are not used. */
const drawingCode = createHash('sha1')
for (const file of [...readdirSync(here), '../../package-lock.json']) drawingCode.update(readFileSync(join(here, file)))

/** Makes a picture, or reads it if an earlier run has made it and kept it on the disk. */
export async function kept(name: string, make: Make): Promise<Buffer> {
  const file = join(folder, drawingCode.copy().update(name).digest('hex'))
  const known = await readFile(file).catch(() => null)
  if (known?.length) return known
  const picture = await make()
  // If the file cannot be written, the next run makes the picture again.
  keep(file, picture).catch(() => {})
  return picture
}

/** Other sandboxes use the same folder, so a file gets its final name only once it is whole. */
async function keep(file: string, picture: Buffer): Promise<void> {
  const draft = `${file}-${randomUUID()}`
  await mkdir(folder, { recursive: true })
  await writeFile(draft, picture)
  await rename(draft, file)
  await makeRoom(picture.length)
}

let written = KEPT_BYTES

/** Deletes the oldest pictures. It checks the folder at a run's first picture, and then from time to time. */
async function makeRoom(bytes: number): Promise<void> {
  written += bytes
  if (written < KEPT_BYTES / 10) return
  written = 0
  const names = await readdir(folder)
  const files = await Promise.all(names.map(async (name) => ({ name, ...(await stat(join(folder, name))) })))
  let total = 0
  for (const { name, size } of files.sort((one, other) => other.mtimeMs - one.mtimeMs)) {
    total += size
    if (total > KEPT_BYTES) await rm(join(folder, name), { force: true })
  }
}

import { createHash, randomUUID } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import { mkdir, readdir, readFile, rename, rm, stat, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'

type Make = () => Promise<Buffer>

const AT_HAND = 300
const latest = new Map<string, Promise<Buffer>>()

/** Makes a picture once, however many ask for it. */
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

/** All that decides how a picture looks: what another code drew is never found again. */
const drawingCode = createHash('sha1')
for (const file of [...readdirSync(here), '../../package-lock.json']) drawingCode.update(readFileSync(join(here, file)))

/** Also keeps it for the next runs. */
export async function kept(name: string, make: Make): Promise<Buffer> {
  const file = join(folder, drawingCode.copy().update(name).digest('hex'))
  const known = await readFile(file).catch(() => null)
  if (known?.length) return known
  const picture = await make()
  // Where nothing can be written, the next run makes it again.
  keep(file, picture).catch(() => {})
  return picture
}

/** Other sandboxes write and read here too: a picture has its name only once it is whole. */
async function keep(file: string, picture: Buffer): Promise<void> {
  const draft = `${file}-${randomUUID()}`
  await mkdir(folder, { recursive: true })
  await writeFile(draft, picture)
  await rename(draft, file)
  await makeRoom(picture.length)
}

let written = KEPT_BYTES

/** Looks at the folder with a run's first picture, and then from time to time. The oldest pictures go. */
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

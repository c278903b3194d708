import { createStore, get, update, type UseStore } from 'idb-keyval'
import type { Database, SqlJsStatic } from 'sql.js'
import { quietMoment } from './lifecycle'
import { PlatformError } from './port'

export type SqlValue = string | number | null

interface OpenDatabase {
  sqlite: SqlJsStatic
  /** False in a browser that stores nothing: then the image stays in memory, until the app ends. */
  isKept: boolean
  image?: Uint8Array
  /** Changes that are asked for at the same moment are saved together. */
  changes: Change[]
  saved?: Promise<void>
}

interface Change {
  sql: string
  values: SqlValue[]
  failure?: unknown
}

const databases = new Map<string, Promise<OpenDatabase>>()
const open = new Set<string>()
let store: UseStore | undefined
const images = () => (store ??= createStore('morvatell-databases', 'images'))

export const isDatabaseOpen = (name: string): boolean => open.has(name)

export async function openDatabase(name: string): Promise<void> {
  let database = databases.get(name)
  if (!database) {
    database = load(name)
    databases.set(name, database)
  }
  try {
    await database
    open.add(name)
  } catch (error) {
    databases.delete(name)
    throw error
  }
}

async function load(name: string): Promise<OpenDatabase> {
  // SQLite is large, so its file is fetched after all that the first screen needs.
  await quietMoment()
  const [{ default: initSqlJs }, wasmBinary, isKept] = await Promise.all([
    import('sql.js'),
    fetchWasm(),
    storedImage(name).then(
      () => true,
      () => false,
    ),
  ])
  return { sqlite: await initSqlJs({ wasmBinary }), isKept, changes: [] }
}

/** SQLite would fetch it by itself, but only once: without connection then, it never starts. */
async function fetchWasm(): Promise<ArrayBuffer> {
  const { default: address } = await import('sql.js/dist/sql-wasm-browser.wasm?url')
  const answer = await fetch(address)
  if (!answer.ok) throw new PlatformError('SQLite did not come')
  return answer.arrayBuffer()
}

const storedImage = async (name: string) => get<Uint8Array>(name, images())

/** Waits for a database that is being opened. */
async function opened(name: string): Promise<OpenDatabase> {
  const database = await databases.get(name)
  if (!database) throw new PlatformError(`The database ${name} is not open`)
  return database
}

/** Reads after all changes that were asked for before, also those of the app's other windows. */
export async function select<T>(name: string, sql: string, values: SqlValue[] = []): Promise<T[]> {
  const database = await opened(name)
  await database.saved
  const copy = new database.sqlite.Database(database.isKept ? await storedImage(name) : database.image)
  try {
    const statement = copy.prepare(sql, values)
    const rows: T[] = []
    while (statement.step()) rows.push(statement.getAsObject() as T)
    return rows
  } finally {
    copy.close()
  }
}

/** Resolves when the change is stored for good. */
export async function execute(name: string, sql: string, values: SqlValue[] = []): Promise<void> {
  const database = await opened(name)
  const change: Change = { sql, values }
  if (database.changes.push(change) === 1) database.saved = save(name, database)
  await database.saved
  if (change.failure) throw change.failure
}

async function save(name: string, database: OpenDatabase): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve))
  const changes = database.changes.splice(0)
  const change = (image?: Uint8Array) => changed(new database.sqlite.Database(image), changes)
  try {
    if (database.isKept) await update(name, change, images())
    else database.image = change(database.image)
  } catch (error) {
    for (const change of changes) change.failure = error
  }
}

/** Answers the image after all changes. A change that fails does not stop the others. */
function changed(database: Database, changes: Change[]): Uint8Array {
  for (const change of changes) {
    try {
      database.run(change.sql, change.values)
    } catch (error) {
      change.failure = error
    }
  }
  const image = database.export()
  database.close()
  return image
}

import { createStore, get, set, type UseStore } from 'idb-keyval'
import type { Database } from 'sql.js'
import { watch } from 'vue'
import { pageStack } from './navigation'
import { PlatformError } from './port'

export type SqlValue = string | number | null

const LATEST = 3000

const databases = new Map<string, Promise<Database>>()
const open = new Set<string>()
const saves = new Map<string, Promise<void>>()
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

async function load(name: string): Promise<Database> {
  await quietMoment()
  const [{ default: initSqlJs }, { default: wasm }, image] = await Promise.all([
    import('sql.js'),
    import('sql.js/dist/sql-wasm-browser.wasm?url'),
    get<Uint8Array>(name, images()),
  ])
  const { Database } = await initSqlJs({ locateFile: () => wasm })
  return new Database(image)
}

/** SQLite is large: it comes after the first screen, once the browser has nothing better to do. */
async function quietMoment(): Promise<void> {
  const latest = new Promise((resolve) => setTimeout(resolve, LATEST))
  await firstScreen()
  await Promise.race([new Promise((resolve) => globalThis.requestIdleCallback?.(resolve)), latest])
}

async function firstScreen(): Promise<void> {
  if (pageStack().length) return
  await new Promise<void>((resolve) => watch(pageStack, () => resolve(), { once: true }))
}

/** Waits for a database that is being opened. */
export async function select<T>(name: string, sql: string, values: SqlValue[] = []): Promise<T[]> {
  const database = await databases.get(name)
  if (!database) throw new PlatformError(`The database ${name} is not open`)
  const statement = database.prepare(sql, values)
  try {
    const rows: T[] = []
    while (statement.step()) rows.push(statement.getAsObject() as T)
    return rows
  } finally {
    statement.free()
  }
}

/** Resolves when the change is stored for good. */
export async function execute(name: string, sql: string, values: SqlValue[] = []): Promise<void> {
  await select(name, sql, values)
  await save(name)
}

/** Changes of one moment share one save. */
function save(name: string): Promise<void> {
  const next = saves.get(name) ?? saveSoon(name)
  saves.set(name, next)
  return next
}

async function saveSoon(name: string): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve))
  const database = await databases.get(name)
  saves.delete(name)
  await set(name, database?.export(), images())
}

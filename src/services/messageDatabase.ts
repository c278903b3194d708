import { createTab, openDb } from '@/db/sqlite'

const TABLE = 'messageDatabase'
const TABLE_DELAY = 1500

/** The messages of the message centre; the writer keeps one row per message and user. */
const columns = `
  id text, cateName text, categoryId text, createTime INT(50), msg text,
  uniappUrl text, pic text, title text, isRead text, userId text`

async function openTable(): Promise<void> {
  await openDb()
  await new Promise((resolve) => setTimeout(resolve, TABLE_DELAY))
  await createTab(TABLE, `create table if not exists ${TABLE} (${columns})`)
}

let table: Promise<void> | undefined

/** Resolves when the table is there. After a failure, as in a gap of the network, the next call tries again. */
export function openMessageDatabase(): Promise<void> {
  table ??= openTable().catch((error: unknown) => {
    table = undefined
    console.warn('The message table is not there', error)
  })
  return table
}

import { createTab, isOpen, isTable, openDb } from '@/db/sqlite'

const TABLE = 'messageDatabase'
const TABLE_DELAY = 1500

/** The messages of the message centre; the writer keeps one row per message and user. */
const columns = `
  id text, cateName text, categoryId text, createTime INT(50), msg text,
  uniappUrl text, pic text, title text, isRead text, userId text`

let tellReady = () => {}
/** Resolves a little after the start, when the table is there or could not be made. */
export const messageTable = new Promise<void>((resolve) => (tellReady = resolve))

export async function openMessageDatabase(): Promise<void> {
  try {
    if (!isOpen()) {
      await openDb()
      setTimeout(createTable, TABLE_DELAY)
    } else if (!(await isTable(TABLE))) {
      await createTable()
    } else {
      tellReady()
    }
  } catch (error) {
    console.warn('The message database did not open', error)
    tellReady()
  }
}

async function createTable(): Promise<void> {
  try {
    await createTab(TABLE, `create table if not exists ${TABLE} (${columns})`)
  } catch (error) {
    console.warn('The message table was not created', error)
  }
  tellReady()
}

import { execute, isDatabaseOpen, openDatabase, select, type SqlValue } from '@/platform/database'

const DATABASE = 'morvatellDB'

/**
 * Tables, columns and conditions are the app's own texts. A condition begins with "where" and has
 * a "?" for each of its values; an empty one selects every row.
 */
const ordered = (column?: string, direction?: string) => (column && direction ? ` order by ${column} ${direction}` : '')

export const isOpen = (): boolean => isDatabaseOpen(DATABASE)
export const openDb = (): Promise<void> => openDatabase(DATABASE)

export const selectBySQL = <T>(sql: string, values: SqlValue[] = []): Promise<T[]> => select<T>(DATABASE, sql, values)
export const updateSQL = (sql: string, values: SqlValue[] = []): Promise<void> => execute(DATABASE, sql, values)

export async function isTable(table: string): Promise<boolean> {
  return (await getCount('sqlite_master', "where type = 'table' and name = ?", [table])) > 0
}

export async function getCount(table: string, condition = '', values: SqlValue[] = []): Promise<number> {
  const [row] = await selectBySQL<{ num: number }>(`select count(*) as num from ${table} ${condition}`, values)
  return row?.num ?? 0
}

/** Counts the rows and writes the number into the record. */
export async function getSortCount<T extends object>(
  table: string,
  condition: string,
  values: SqlValue[],
  record: T,
): Promise<T & { count: number }> {
  return Object.assign(record, { count: await getCount(table, condition, values) })
}

/** Pages count from 1. The page after the last one is empty, any beyond it is refused. */
export async function getDataList<T>(
  table: string,
  page: number,
  size: number,
  column = '',
  direction = '',
  condition = '',
  values: SqlValue[] = [],
): Promise<T[]> {
  const pages = Math.ceil((await getCount(table, condition, values)) / size)
  if (pages < page - 1) throw '无数据'
  const sql = `select * from ${table} ${condition}${ordered(column, direction)} limit ?, ?`
  return selectBySQL<T>(sql, [...values, (page - 1) * size, size])
}

export async function selectDataList<T>(
  table: string,
  match: Record<string, SqlValue> = {},
  column = '',
  direction = '',
): Promise<T[]> {
  if (!table) throw '错误'
  const keys = Object.keys(match)
  const condition = keys.length ? ` where ${keys.map((key) => `${key} = ?`).join(' and ')}` : ''
  return selectBySQL<T>(`select * from ${table}${condition}${ordered(column, direction)}`, Object.values(match))
}

export async function existsField<D>(sql: string, values: SqlValue[], data: D): Promise<{ exist: boolean; data: D }> {
  return { exist: (await selectBySQL(sql, values)).length > 0, data }
}

/** Adds a row, if the condition holds: one value for each column, in the table's order. */
export const addTabItem = (table: string, row: SqlValue[], condition = '', values: SqlValue[] = []): Promise<void> =>
  updateSQL(`INSERT INTO ${table} SELECT ${row.map(() => '?').join()} ${condition}`, [...row, ...values])

/** Every value is stored as a text; the first record names the columns. */
export async function mergeSql(table: string, records: Record<string, unknown>[]): Promise<void> {
  if (!records?.length) throw '错误'
  const columns = Object.keys(records[0]!)
  const texts = records.flatMap((record) => columns.map((column) => asText(record[column])))
  const row = `(${columns.map(() => '?').join()})`
  await updateSQL(`insert or ignore into ${table} (${columns.join()}) values ${records.map(() => row).join()}`, texts)
}

const asText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value ?? null))

export const createTab = (_table: string, sql: string): Promise<void> => updateSQL(sql)

export const dropTab = (table: string): Promise<void> | false => Boolean(table) && updateSQL(`DROP TABLE ${table}`)

export const createIndex = (table: string, index: string, columns: string): Promise<void> =>
  updateSQL(`CREATE INDEX ${index} ON ${table} (${columns})`)

export const existsIndex = (table: string, index: string): Promise<{ num: number }[]> =>
  selectBySQL("select count(*) as num from sqlite_master where type = 'index' and name = ? and tbl_name = ?", [
    index,
    table,
  ])

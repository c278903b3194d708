import { getMsgNotificationsAdminMsg } from '@/api/userApi'
import { getDataList, updateSQL } from '@/db/sqlite'
import { recount } from '@/services/inbox'
import { openMessageDatabase } from '@/services/messageDatabase'
import { dataFormat } from '@/utils/dates'
import { listOf } from '@/utils/listOf'

/** A message as its list shows it, whether the backend or the phone stores it. */
export interface ShownMessage {
  id?: string
  title: string
  msg: string
  date: string
  uniappUrl?: string
  isRead: boolean
}

const TABLE = 'messageDatabase'

interface Row {
  id: string
  title: string
  msg: string
  createTime: number | string
  uniappUrl: string
  isRead: string
}

/** Writes a time as "2026-04-18 08:30". A text stays as it is. */
function dateText(date: number | string | undefined): string {
  const at = Number(date)
  return at ? dataFormat(at) : String(date ?? '')
}

/** The backend stores the system notices. */
export async function noticesOf(page: number, limit: number): Promise<ShownMessage[]> {
  const { data } = await getMsgNotificationsAdminMsg({ page, limit })
  return listOf(data?.content).map(({ title, msg, effectiveDate, createTime, uniappUrl }) => ({
    title,
    msg,
    uniappUrl,
    isRead: true,
    date: dateText(effectiveDate || createTime),
  }))
}

/** The phone stores all other messages. The newest come first. */
export async function storedOf(category: string, user: string, page: number, limit: number): Promise<ShownMessage[]> {
  await openMessageDatabase()
  const condition = 'where categoryId = ? and userId = ?'
  const order = ['CAST(id AS INTEGER)', 'desc'] as const
  const rows = await getDataList<Row>(TABLE, page, limit, ...order, condition, [category, user])
  return rows.map(({ createTime, isRead, ...row }) => ({ ...row, date: dateText(createTime), isRead: isRead !== '0' }))
}

export async function markRead(id: string, user: string): Promise<void> {
  await updateSQL(`update ${TABLE} set isRead = '1' where id = ? and userId = ?`, [id, user])
  await recount()
}
export async function markAllRead(user: string): Promise<void> {
  await updateSQL(`update ${TABLE} set isRead = '1' where userId = ?`, [user])
  await recount()
}

import { effectScope, reactive, watch } from 'vue'
import type { Id } from '@/api/records/common'
import type { PendingMessage } from '@/api/records/messages'
import { delMsgNotifications, getAdminAllMsgCount, getMsgNotifications } from '@/api/userApi'
import { socketUrl } from '@/config/settings'
import { addTabItem, getCount, selectBySQL } from '@/db/sqlite'
import { openSocket } from '@/platform/network'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { listOf } from '@/utils/listOf'
import { openMessageDatabase } from './messageDatabase'
import { messageDot } from './messageDot'

/**
 * The messages of the user who is logged in. The backend holds them until the phone has stored them; official ones
 * also come at once over a socket.
 */
export const inbox = reactive({
  /** Unread messages and all of them, system notices included. */
  unread: 0,
  total: 0,
  /** False until the notices and the messages are both counted. Then `total` may lack some. */
  isCounted: false,
})

const TABLE = 'messageDatabase'
const MOST = 1000
const DELETES = 4

let owner: Id | undefined
/** Whether this user has logged out since. */
const isOver = (user: string) => user !== String(owner)
let notices: { unreadMsgCount: number; allCount: number } | undefined
/** The number of messages that the backend holds and the phone has not stored yet. */
let waiting: number | undefined

type Job = (user: string) => Promise<void>
/** Two fetches at once would store a message twice, so the next jobs wait for the end of the earlier ones. */
let turn = Promise.resolve()
function inTurn(...jobs: Job[]): Promise<void> {
  const user = owner
  const run = (job: Job) =>
    job(String(user)).catch((failure: unknown) => console.warn('The messages stay as they are', failure))
  turn = turn.then(async () => {
    if (user === undefined || user !== owner) return
    await openMessageDatabase()
    await Promise.all(jobs.map(run))
  })
  return turn
}

async function count(user: string): Promise<void> {
  const [unread, all] = await Promise.all([
    getCount(TABLE, "where isRead = '0' and userId = ?", [user]),
    getCount(TABLE, 'where userId = ?', [user]),
  ])
  if (isOver(user)) return
  inbox.unread = (notices?.unreadMsgCount ?? 0) + unread + (waiting ?? 0)
  inbox.total = (notices?.allCount ?? 0) + all + (waiting ?? 0)
  inbox.isCounted = notices !== undefined && waiting !== undefined
  storage.set('msgCount', inbox.unread)
}

const rowOf = (message: PendingMessage, user: string) => [
  String(message.id),
  message.cateName ?? '',
  String(message.categoryId ?? ''),
  message.effctveDate || message.createTime || '',
  message.msg ?? '',
  message.uniappUrl || '',
  message.pic || '',
  message.title ?? '',
  String(message.isRead || '0'),
  user,
]

/** Another window of the app may store the same message at the same time. */
const IF_NEW = `where not exists (select 1 from ${TABLE} where id = ? and userId = ?)`

/** Answers how many messages were stored. The others stay on the backend. */
async function store(messages: PendingMessage[], user: string): Promise<number> {
  const rows = await selectBySQL<{ id: string }>(`select id from ${TABLE} where userId = ?`, [user])
  const known = new Set(rows.map(({ id }) => id))
  const fresh = new Map(messages.map((message) => [String(message.id), message]))
  for (const id of known) fresh.delete(id)
  const stores = [...fresh].map(async ([id, message]) => {
    await addTabItem(TABLE, rowOf(message, user), IF_NEW, [id, user])
    return id
  })
  const stored = (await Promise.allSettled(stores)).flatMap((one) => (one.status === 'fulfilled' ? one.value : []))
  void removeStored([...stored], user)
  return stored.length + messages.filter(({ id }) => known.has(String(id))).length
}

/** Removes a few at a time, since a thousand requests would hold up all others, and stops when the user logs out. */
async function removeStored(ids: string[], user: string): Promise<void> {
  const next = async (): Promise<void> => {
    const id = ids.pop()
    if (id === undefined || isOver(user)) return
    await delMsgNotifications({ id }).catch(() => {})
    return next()
  }
  await Promise.all(Array.from({ length: DELETES }, next))
}

async function fetchMessages(user: string): Promise<void> {
  const { data } = await getMsgNotifications({ page: 1, limit: MOST })
  const messages = listOf(data?.content)
  const total = Math.max(Number(data?.totalElements) || 0, messages.length)
  waiting = total - (await store(messages, user))
  await count(user)
}

async function countNotices(user: string): Promise<void> {
  const { data } = await getAdminAllMsgCount()
  const { unreadMsgCount, allCount } = data ?? {}
  notices = { unreadMsgCount: Math.max(0, Number(unreadMsgCount) || 0), allCount: Math.max(0, Number(allCount) || 0) }
  storage.set('sysMsgCount', notices.unreadMsgCount)
  await count(user)
}

/** Stores an official message. Any other text is ignored. */
function receive(text: string): void {
  try {
    const frame = JSON.parse(text) as { from?: string; text?: string }
    if (frame.from !== '官方') return
    const message = JSON.parse(frame.text ?? '') as PendingMessage
    if (!message?.id) return
    messageDot.show()
    void inTurn(async (user) => {
      await store([message], user)
      await count(user)
    })
  } catch {
    console.debug('A message could not be read')
  }
}

interface Socket {
  close(): void
}
let socket: Socket | null = null
async function connect(): Promise<void> {
  if (socket || owner === undefined) return
  // Stands in for the socket until it is open.
  let own: Socket = { close() {} }
  socket = own
  const closed = () => void (socket === own && (socket = null))
  try {
    const opened = await openSocket(`${socketUrl}/webSocket/${owner}`, { message: receive, close: closed })
    if (socket === own) socket = own = opened
    else opened.close()
  } catch {
    closed()
  }
}

function changeOwner(uid: Id | undefined): void {
  if (uid === owner) return
  socket?.close()
  socket = null
  owner = uid
  notices = waiting = undefined
  Object.assign(inbox, { unread: 0, total: 0, isCounted: false })
  messageDot.hide()
  void refreshInbox()
}

let hasStarted = false
/** From now on the inbox belongs to whoever is logged in, also when the page that has asked for it is closed. */
function start(): void {
  if (hasStarted) return
  hasStarted = true
  const appStore = useAppStore()
  const user = () => (appStore.isLogin ? appStore.userInfo.uid : undefined)
  owner = user()
  // A login makes pages anew, which ask for the messages at once. The inbox has to know the user before they do.
  effectScope(true).run(() => watch(user, changeOwner, { flush: 'sync' }))
}

/**
 * Each page with messages calls this when it shows. Resolves when the phone has stored the messages that the backend
 * held, or when they can't come now.
 */
export function refreshInbox(): Promise<void> {
  start()
  void connect()
  return inTurn(fetchMessages, countNotices)
}

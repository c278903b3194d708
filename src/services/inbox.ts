import { computed, effectScope, reactive, watch } from 'vue'
import type { Id } from '@/api/records/common'
import type { PendingMessage } from '@/api/records/messages'
import { delMsgNotifications, getAdminAllMsgCount, getMsgNotifications, readAdminMsg } from '@/api/userApi'
import { socketUrl } from '@/config/settings'
import { addTabItem, selectBySQL } from '@/db/sqlite'
import { openSocket } from '@/platform/network'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { listOf } from '@/utils/listOf'
import { openMessageDatabase } from './messageDatabase'
import { messageDot } from './messageDot'

interface Counts {
  unread: number
  total: number
}

/** What is counted so far. */
const counts = reactive({
  /** The system notices, which stay on the backend. */
  notices: undefined as Counts | undefined,
  /** The messages that the phone has stored, by category. */
  stored: undefined as Record<string, Counts> | undefined,
  /** The number of messages that the backend holds and the phone has not stored yet. */
  waiting: undefined as number | undefined,
})

const sum = (field: keyof Counts) =>
  [counts.notices, ...Object.values(counts.stored ?? {})].reduce(
    (total, one) => total + (one?.[field] ?? 0),
    counts.waiting ?? 0,
  )

/**
 * The messages of the user who is logged in. The backend holds them until the phone has stored them; official ones
 * also come at once over a socket.
 */
export const inbox = reactive({
  /** Unread messages and all of them, system notices included. */
  unread: computed(() => sum('unread')),
  total: computed(() => sum('total')),
  /** False until the notices and the messages are both counted. Then `total` may lack some. */
  isCounted: computed(() => counts.notices !== undefined && counts.waiting !== undefined),
  /** Whether the phone has fetched and stored the messages that waited when a page last asked for them. */
  arrival: 'coming' as 'coming' | 'there' | 'failed',
})

/** The category of the system notices. */
export const NOTICES = '1'
/** Undefined until the messages of the category are counted. */
export function countsIn(category: Id): Counts | undefined {
  if (String(category) === NOTICES) return counts.notices
  return counts.stored && (counts.stored[String(category)] ?? { unread: 0, total: 0 })
}

const TABLE = 'messageDatabase'
const MOST = 1000
const DELETES = 4

/** '' while nobody is logged in. */
let owner = ''
/** Whether this user has logged out since. */
const isOver = (user: string) => user !== owner

/** Answers whether the job has succeeded. */
async function run(job: (user: string) => Promise<void>): Promise<boolean> {
  if (!owner) return false
  try {
    await job(owner)
    return true
  } catch (failure) {
    console.warn('The messages stay as they are', failure)
    return false
  }
}

function count(changes: Partial<typeof counts>): void {
  Object.assign(counts, changes)
  storage.set('msgCount', inbox.unread)
}

async function countStored(user: string): Promise<void> {
  await openMessageDatabase()
  const rows = await selectBySQL<Counts & { categoryId: string }>(
    `select categoryId, count(*) as total, sum(isRead = '0') as unread from ${TABLE} where userId = ? group by categoryId`,
    [user],
  )
  if (!isOver(user)) count({ stored: Object.fromEntries(rows.map(({ categoryId, ...one }) => [categoryId, one])) })
}
/** Counts the messages again after a change of their table. */
export const recount = (): Promise<boolean> => run(countStored)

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

/** Another fetch, also one in another window of the app, may store the same message at the same time. */
const IF_NEW = `where not exists (select 1 from ${TABLE} where id = ? and userId = ?)`

/** Answers how many messages were stored. The others stay on the backend. */
async function store(messages: PendingMessage[], user: string): Promise<number> {
  await openMessageDatabase()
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
  const waiting = total - (await store(messages, user))
  await countStored(user)
  if (!isOver(user)) count({ waiting })
}

function countNotices(unread: number, total: number): void {
  count({ notices: { unread, total } })
  storage.set('sysMsgCount', unread)
}

/** The latest question about the notices, until they are read. Answers to others no longer count. */
let question: ReturnType<typeof getAdminAllMsgCount> | undefined
async function askForNotices(user: string): Promise<void> {
  const own = (question = getAdminAllMsgCount())
  const { data } = await own
  if (isOver(user) || own !== question) return
  countNotices(Math.max(0, Number(data?.unreadMsgCount) || 0), Math.max(0, Number(data?.allCount) || 0))
}

/** The backend marks only as many notices as read as it is told, so this waits until they are counted. */
export const readNotices = (): Promise<boolean> =>
  run(async (user) => {
    await question
    await readAdminMsg({ readAdminMsgCount: Number(storage.get('sysMsgCount')) || 0 })
    if (isOver(user)) return
    question = undefined
    countNotices(0, counts.notices?.total ?? 0)
  })

/** Stores an official message. Any other text is ignored. */
function receive(text: string): void {
  try {
    const frame = JSON.parse(text) as { from?: string; text?: string }
    if (frame.from !== '官方') return
    const message = JSON.parse(frame.text ?? '') as PendingMessage
    if (!message?.id) return
    messageDot.show()
    void run(async (user) => {
      await store([message], user)
      await countStored(user)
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
  if (socket || !owner) return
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

function changeOwner(user: string): void {
  socket?.close()
  socket = null
  owner = user
  Object.assign(counts, { notices: undefined, stored: undefined, waiting: undefined })
  messageDot.hide()
  void refreshInbox()
}

let hasStarted = false
/** From now on the inbox belongs to whoever is logged in, also when the page that has asked for it is closed. */
function start(): void {
  if (hasStarted) return
  hasStarted = true
  const user = () => useAppStore().reader
  owner = user()
  // A login makes pages anew, which ask for the messages at once. The inbox has to know the user before they do.
  effectScope(true).run(() => watch(user, changeOwner, { flush: 'sync' }))
}

let latest: Promise<boolean>

/** Each page with messages calls this when it shows. Answers whether the phone has the messages that waited for it. */
export async function refreshInbox(): Promise<boolean> {
  start()
  void connect()
  void run(askForNotices)
  void run(countStored)
  inbox.arrival = 'coming'
  const own = (latest = run(fetchMessages))
  const hasCome = await own
  if (own === latest) inbox.arrival = hasCome ? 'there' : 'failed'
  return hasCome
}

/*
 * Keeps each user's waiting messages and unread notice count in memory. A user's list is built
 * from the `personal` table on first access, and add and remove both go through `of`, so they work
 * on that list too. The notices are the same for everybody.
 */
import type { MessageCategory, PendingMessage, SystemNotice } from '../../src/api/records/messages'
import { dataFormat } from '../../src/utils/dates'
import { authors } from './authors'

const DAY = 86_400_000

export const messageCategories: MessageCategory[] = [
  { id: 1, category: '系统通知' },
  { id: 2, category: '用户与积分' },
  { id: 3, category: '订单信息' },
]

const notices: [title: string, msg: string, daysAgo: number, uniappUrl?: string][] = [
  ['本月话题换新了', '这一期讲天鹅落脚的湖，还有沙漠里的驼铃。', 1, '/pages/newKnowledge/newKnowledge'],
  ['地图新增二十个地标', '高原和海岸都有。打开探索，缩小一点看。', 6, '/pages/explore/explore'],
  ['给第一次用的你', '选几个喜欢的主题，首页会为你换上相近的内容。', 20, '/pages/newHome/newHome'],
]

/**
 * Each category must be an id in messageCategories, because `of` reads the name of the match
 * without a check.
 */
const personal: [category: number, title: string, msg: string, daysAgo: number, uniappUrl?: string][] = [
  [3, '订单已发出', '你的观察手册和茶壶正在路上，大约一天到。', 0.9, '/pages/order/MyOrder/index'],
  [2, '签到积分已到账', '获得2积分。连续签到七天，第七天有10积分。', 2, '/pages/user/signIn/Integral/index'],
  [2, '陆小满关注了你', '去看看她最近拍的动态吧。', 3.2, `/pages/blogger/blogger?id=${authors.luXiaoman!.id}`],
  [2, '欢迎来到Morvatell', '从地图上挑一个近的地方，这个周末就能去。', 65],
]

/** Messages that wait on the server until a phone has stored them, and the notices that stay there. */
export class Messages {
  private readonly pending = new Map<number, PendingMessage[]>()
  private readonly unreadNotices = new Map<number, number>()

  of(uid: number): PendingMessage[] {
    const known = this.pending.get(uid)
    // An emptied list is still truthy, so removed messages don't come back.
    if (known) return known
    // Rows run from newest to oldest while ids count down: uid 7 gets 704, 703, 702, 701.
    const first = personal.map(([categoryId, title, msg, daysAgo, uniappUrl = ''], place) => ({
      id: uid * 100 + personal.length - place,
      categoryId,
      title,
      msg,
      uniappUrl,
      cateName: messageCategories.find(({ id }) => id === categoryId)!.category,
      createTime: Date.now() - daysAgo * DAY,
    }))
    this.pending.set(uid, first)
    return first
  }

  /** Adds an official message, which waits here until the phone has stored it. */
  add(uid: number, message: PendingMessage): void {
    // Builds a new array, so a list handed out earlier doesn't change.
    this.pending.set(uid, [...this.of(uid), message])
  }

  remove(uid: number, id: number): void {
    this.pending.set(
      uid,
      this.of(uid).filter((message) => Number(message.id) !== id),
    )
  }

  notices = (): SystemNotice[] =>
    notices.map(([title, msg, daysAgo, uniappUrl]) => ({
      title,
      msg,
      uniappUrl,
      effectiveDate: dataFormat(Date.now() - daysAgo * DAY),
    }))

  /**
   * Without an entry, all notices count as unread.
   */
  unread = (uid: number): number => this.unreadNotices.get(uid) ?? notices.length
  read(uid: number, count: number): void {
    // Stops at zero: reading 5 of 3 leaves 0.
    this.unreadNotices.set(uid, Math.max(0, this.unread(uid) - count))
  }
}

import type { Id } from './common'

/** A message that waits on the server until the phone has stored it. */
export interface PendingMessage {
  id: Id
  cateName: string
  categoryId: Id
  createTime: number | string
  /** Replaces `createTime` when it is there. */
  effctveDate?: number | string
  msg: string
  uniappUrl?: string
  pic?: string
  title: string
  isRead?: number | string
}

export interface SystemNotice {
  title: string
  msg: string
  /** Replaces `createTime` when it is there. */
  effectiveDate?: number | string
  createTime?: number | string
  uniappUrl?: string
}

export interface MessageCategory {
  id: Id
  category: string
}

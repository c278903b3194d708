import type {
  delMsgNotifications,
  getAdminAllMsgCount,
  getMsgCategory,
  getMsgNotifications,
  getMsgNotificationsAdminMsg,
  readAdminMsg,
} from '../../src/api/userApi'
import { answer, signedIn, type Call, type RouteTable } from '../route'
import { messageCategories } from '../world/messages'

const uidOf = (call: Call) => signedIn(call).info.uid

function pageOf<T>(list: T[], { page, limit }: Record<string, string>): { content: T[]; totalElements: number } {
  const [number, size] = [Number(page) || 1, Number(limit) || 10]
  return { content: list.slice((number - 1) * size, number * size), totalElements: list.length }
}

export const messageRoutes: RouteTable = {
  'GET /tour/api/msgNotifications': answer<typeof getMsgNotifications>((call) =>
    pageOf(call.world.messages.of(uidOf(call)), call.query),
  ),
  'GET /tour/api/msgNotifications/del': answer<typeof delMsgNotifications>((call) =>
    call.world.messages.remove(uidOf(call), Number(call.query.id)),
  ),
  'GET /tour/api/msgNotifications/getAdminAllMsgCount': answer<typeof getAdminAllMsgCount>((call) => ({
    unreadMsgCount: call.world.messages.unread(uidOf(call)),
    allCount: call.world.messages.notices().length,
  })),
  'GET /tour/api/msgNotifications/category': answer<typeof getMsgCategory>(() => messageCategories),
  'GET /tour/api/msgNotifications/adminMsg': answer<typeof getMsgNotificationsAdminMsg>((call) =>
    pageOf(call.world.messages.notices(), call.query),
  ),
  'GET /tour/api/msgNotifications/readAdminMsg': answer<typeof readAdminMsg>((call) =>
    call.world.messages.read(uidOf(call), Number(call.query.readAdminMsgCount) || 0),
  ),
}

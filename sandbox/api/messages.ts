/*
 * Answers the requests about a user's notifications and the notices meant for everybody. The
 * user's own messages are kept per uid, while the notices are one shared list, for which the world
 * keeps an unread count per user. Removing and marking as read change that state in the world, so
 * later counts depend on them.
 */
import type {
  delMsgNotifications,
  getAdminAllMsgCount,
  getMsgCategory,
  getMsgNotifications,
  getMsgNotificationsAdminMsg,
  readAdminMsg,
} from '../../src/api/userApi'
import { pageOf } from '../records/pageOf'
import { answer, signedIn, type Call, type RouteTable } from '../route'
import { messageCategories } from '../world/messages'

const uidOf = (call: Call) => signedIn(call).info.uid

/**
 * The total is the length of the whole list and not of the page: 25 messages give 25 on each page.
 */
const countedPage = <T>(list: T[], query: Call['query']) => ({
  content: pageOf(list, query),
  totalElements: list.length,
})

/**
 * A missing or unreadable readAdminMsgCount becomes NaN, which the fallback turns into 0.
 */
export const messageRoutes: RouteTable = {
  'GET /tour/api/msgNotifications': answer<typeof getMsgNotifications>((call) =>
    countedPage(call.world.messages.of(uidOf(call)), call.query),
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
    countedPage(call.world.messages.notices(), call.query),
  ),
  'GET /tour/api/msgNotifications/readAdminMsg': answer<typeof readAdminMsg>((call) =>
    call.world.messages.read(uidOf(call), Number(call.query.readAdminMsgCount) || 0),
  ),
}

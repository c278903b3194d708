import { getUniDeviceNew, uniDeviceNew } from '@/api/homeApi'
import type { UserInfo } from '@/api/records/account'
import { getUserInfo, updateCid } from '@/api/userApi'
import { callObject } from '@/platform/cloud'
import { device } from '@/platform/device'
import { askAboveAll } from '@/platform/feedback'
import { goBack, pageStack, type OpenPage } from '@/platform/navigation'
import { pushClientId } from '@/platform/push'
import { isCarrierLoginOpen } from '@/platform/signIn'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { errorText } from '@/utils/errors'

const LOGIN_PAGES = /^pages\/user\/(newLogin|Login|setPassword)\//

/** Whether a login is open, by one tap or by a form. */
export const isLoggingIn = (): boolean =>
  isCarrierLoginOpen() || pageStack().some(({ route }) => LOGIN_PAGES.test(route))

/** The cloud keeps a register of the users who are active. */
export function addUser({ phone, username }: UserInfo): void {
  callObject('add-user', 'addUser', { mobile: phone, nickname: username }).catch(() =>
    console.warn('添加活跃用户失败了'),
  )
}

/**
 * After a new login was stored: fetches the user, makes the user known wherever that is needed,
 * and closes the page that asked for it. `asking` is missing when no page is to close.
 * Answers false when the login ended on the way.
 */
export async function handleGetUserInfo(asking?: OpenPage): Promise<boolean> {
  const store = useAppStore()
  const cid = pushClientId()
  if (cid) updateCid({ cid }).catch(() => {})

  const user = await fetchUser()
  if (!user) return false
  void linkDevice(user)
  storage.set('uid', user.uid)
  storage.set('userInterest', user.interest ?? '')
  storage.set('userInfo', user)
  addUser(user)
  store.setUserInfo(user)
  closeLogin(asking)
  return true
}

/** Fetches the user's record, without which no login works. Users who don't want to try again are logged out. */
async function fetchUser(): Promise<UserInfo | null> {
  const store = useAppStore()
  const { loginCount } = store
  const isOver = () => store.loginCount !== loginCount
  while (!isOver()) {
    try {
      const { data } = await getUserInfo()
      if (data) return data
      throw new Error('The answer brings no user')
    } catch (failure) {
      if (isOver()) return null
      const again = await askAboveAll({ title: '登录未完成', content: errorText(failure), confirmText: '重试' })
      if (!again && !isOver()) store.logout()
    }
  }
  return null
}

/** The first user on a device becomes its owner. */
async function linkDevice({ uid }: UserInfo): Promise<void> {
  const id = storage.get('deviceUniqueId')
  if (!id) return
  try {
    const { data: record } = await getUniDeviceNew({ id })
    if (!record || Number(record.userId)) return
    await uniDeviceNew({ ...record, userId: uid, registerAppVersion: device().appVersion })
  } catch {
    console.warn('The device was not linked to the user')
  }
}

/** Closes the page that asked for the login, all pages above it, and the login pages directly below it. */
function closeLogin(asking: OpenPage | undefined): void {
  const pages = pageStack()
  let lowest = pages.findIndex(({ id }) => id === asking?.id)
  if (lowest < 0) return
  while (LOGIN_PAGES.test(pages[lowest - 1]?.route ?? '')) lowest -= 1
  void goBack(pages.length - lowest)
}

import { updatePhoneStep2, updatePhoneStep4 } from '@/api/userApi'
import { openPage } from '@/platform/navigation'
import { useAppStore } from '@/store'
import type { Page } from './usePage'

/** A new number for the account of the signed-in user. */
export function useBoundPhone({ forView }: Page) {
  /**
   * `captcha` is the code that was sent to the number. Answers true once the number is the account's; when it has a
   * holder, the page opens that asks whether to move it.
   */
  async function bindPhone(phone: string, captcha: string): Promise<boolean> {
    const { data: holder } = await forView(updatePhoneStep2({ phone }))
    if (holder) {
      const { avatar, nickname: username, createTime } = holder
      const query = { phone: holder.phone, avatar, captcha, username, createTime }
      await openPage('/pages/user/accountAndSecurity/changeBind', query)
      return false
    }
    await updatePhoneStep4({ captcha, phone })
    useAppStore().updateUser({ phone })
    return true
  }

  return { bindPhone }
}

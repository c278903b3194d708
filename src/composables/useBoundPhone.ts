import { updatePhoneStep2, updatePhoneStep4 } from '@/api/userApi'
import { toast } from '@/platform/feedback'
import { closeForms } from '@/services/accountForms'
import { offerToMove } from '@/services/phoneBinding'
import { useAppStore } from '@/store'
import { useAccountOwner } from './useAccountOwner'
import type { Page } from './usePage'

/** The number, and the code that was sent to it. */
interface Proof {
  phone: string
  captcha: string
}

/** A new number for the account of the signed-in user. */
export function useBoundPhone(page: Page) {
  const store = useAppStore()
  const { isSameAccount } = useAccountOwner(page)

  /** Tells when the user has the number already, or has typed it as the `old` one. */
  function isNew(phone: string, old?: string): boolean {
    const known = phone === old || phone === store.userInfo.phone
    if (known) void toast('该手机号与当前绑定的手机号相同', { ms: 2000 })
    return !known
  }

  async function isBound(phone: string): Promise<boolean> {
    await store.getUser()
    return store.userInfo.phone === phone
  }

  /** Binds the number, which another user may lose by that. Answers false when somebody else has logged in. */
  async function takePhone(proof: Proof & { id?: string }): Promise<boolean> {
    if (!(await isSameAccount())) return false
    try {
      await updatePhoneStep4(proof)
    } catch (failure) {
      // The number may be bound although the answer was lost.
      if (!(await isBound(proof.phone).catch(() => false))) throw failure
    }
    store.updateUser({ phone: proof.phone })
    return true
  }

  /** Answers true once the number is the user's. When it has a holder, the page opens that asks whether to move it. */
  async function bindPhone({ phone, captcha }: Proof): Promise<boolean> {
    const { data: holder } = await page.forView(updatePhoneStep2({ phone }))
    if (holder && !(await page.forView(isBound(phone)))) {
      await offerToMove(page.self, holder, captcha)
      return false
    }
    const isTaken = await takePhone({ captcha, phone })
    if (isTaken) await closeForms(page.self)
    return isTaken
  }

  return { isNew, takePhone, bindPhone }
}

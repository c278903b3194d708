/*
 * Carries a pending sign-in through the binding of a phone number. The carrier's screen yields a
 * grant, the grant is exchanged for the number, and the number is sent to be bound. If it already
 * belongs to an account, the user may go on to the page for other numbers, which callers can also
 * open directly. The open screen is shared state, so the steps and the end of the page can close
 * it.
 */
import type { RecordStep } from '@/composables/useLoginChain'
import type { Page } from '@/composables/usePage'
import { useSubmit } from '@/composables/useSubmit'
import { bindingScreen } from '@/config/carrierScreen'
import { askUser } from '@/platform/feedback'
import { onPageUnload } from '@/platform/lifecycle'
import { openPage } from '@/platform/navigation'
import type { CarrierGrant } from '@/platform/phoneShell'
import { openCarrierLogin } from '@/platform/signIn'
import { sendBinding, settleBinding } from '@/services/phoneBinding'
import { FREE_AFTER, logMilestone, ownPhoneNumber } from '@/services/signIn'
import { useAppStore, type PendingSignIn } from '@/store'
import { handleErrorMessage } from '@/utils/errors'
import { bindingSteps, type BindingStep } from './steps'

/** Binds this phone's own number on the carrier's screen. When that fails, a page for other numbers opens. */
export function useOneClickBinding(page: Page, step: RecordStep<BindingStep>) {
  // Stays undefined until `openScreen` runs, so closing uses `?.`. That also covers a page that
  // ends without having opened the screen.
  let screen: { close(): void } | undefined
  onPageUnload(() => screen?.close())

  function openScreen(signIn: PendingSignIn): void {
    screen = openCarrierLogin(bindingScreen, {
      confirmed: (grant) => binding.submit(signIn, grant),
      failed: () => screen?.close(),
    })
  }

  const binding = useSubmit(async (signIn: PendingSignIn, grant: CarrierGrant): Promise<void> => {
    logMilestone('preLogin')
    // A failure here closes the screen and leaves `phone` undefined, which ends the attempt at the
    // next check. A failure of the binding itself is handled further down and keeps the screen.
    const phone = await binding.latest(ownPhoneNumber(grant)).catch((failure) => {
      screen?.close()
      handleErrorMessage(failure)
    })
    if (!phone) return
    logMilestone('bind')
    try {
      const answer = await binding.latest(sendBinding(signIn, phone))
      const holder = await page.forView(settleBinding(signIn, answer, page.self))
      if (!holder) return
      screen?.close()
      // Has to come before the question, because `bindElsewhere` hands this same object to the
      // store, and the holder's id goes along with it.
      signIn.record.id = holder.id
      // Not awaited, so the submit can finish while the question is still open.
      void offerOtherNumber(signIn)
    } catch (failure) {
      // The screen stays open, so that the user can confirm again.
      handleErrorMessage(failure)
    }
  }, FREE_AFTER)

  async function offerOtherNumber(signIn: PendingSignIn): Promise<void> {
    const content = '当前手机号已被使用，是否绑定新手机号'
    if (await askUser({ title: '绑定失败！', content })) await bindElsewhere(signIn, 'bind_phone_retry')
  }

  async function bindElsewhere(signIn: PendingSignIn, reason: BindingStep): Promise<void> {
    const { type } = signIn
    // Only the type and `chainRef` travel in the page's query. The sign-in itself goes through the
    // store and so has to be there before the page opens.
    useAppStore().setPendingSignIn(signIn)
    await openPage('/pages/user/newLogin/bingPhone', { type, chainRef: step(reason, bindingSteps[type][reason]) })
  }

  return { openScreen, bindElsewhere }
}

import { ref } from 'vue'
import { showLoadingIfSlow } from './feedback'
import { keepShown } from './lifecycle'
import type { CarrierGrant } from './phoneShell'
import { definePort, PlatformError } from './port'

export interface CarrierScreen {
  buttonText: string
  showOtherButton: boolean
  color: string
  terms: { prefix: string; suffix: string; items: { title: string; url: string }[] }
}
export interface CarrierEvents {
  /**
   * May come several times: a later step can fail, and the user confirms again. The button is busy
   * until what this returns has settled.
   */
  confirmed(grant: CarrierGrant): void | Promise<void>
  failed(error: PlatformError): void
}

const OTHER_BUTTON = 30002
const CLOSED_BY_USER = 30003
const CANNOT = 30005
const PATIENCE = 5000

const signIn = definePort('signIn')

/** Resolves when this phone and network allow a login by one tap. Rejects when the carrier answers too late. */
export const carrierCheck = (): Promise<void> => Promise.race([signIn.call.carrierCheck(), silence()])

const silence = () =>
  new Promise<never>((_, reject) =>
    setTimeout(() => reject(new PlatformError('The carrier does not answer')), PATIENCE),
  )

export const wechatCode = (): Promise<{ code: string }> => keepShown(signIn.call.wechatCode())
export const appleIdentity = (): Promise<{ identityToken: string }> => keepShown(signIn.call.appleIdentity())

const openScreens = ref(0)
export const isCarrierLoginOpen = (): boolean => openScreens.value > 0

/** Covers the app until `close` is called or the user taps the screen's own close button. */
export function openCarrierLogin(screen: CarrierScreen, on: CarrierEvents): { close(): void } {
  let open = true
  openScreens.value += 1
  let removeLayer = () => {}
  const close = () => {
    if (open) openScreens.value -= 1
    open = false
    removeLayer()
  }
  const fail = (error: PlatformError) => {
    if (!open) return
    if (Number(error.code) === CLOSED_BY_USER) close()
    on.failed(error)
  }

  const actions = {
    confirm: () =>
      keepShown(signIn.call.openCarrierLogin()).then((grant) => (open ? on.confirmed(grant) : undefined), fail),
    other: () => fail(new PlatformError('The user chose another login', OTHER_BUTTON)),
    leave: () => fail(new PlatformError('The user closed the login', CLOSED_BY_USER)),
  }
  showLoadingIfSlow(import('./carrierLayer')).then(
    ({ showCarrierLayer }) => {
      if (open) removeLayer = showCarrierLayer(screen, actions)
    },
    () => fail(new PlatformError('The login screen could not be loaded', CANNOT)),
  )
  return { close }
}

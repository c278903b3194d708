/*
 * Answers the calls that the app makes to partners such as sign-in, payment and push. `askPartner`
 * looks for a steered rule first and otherwise takes the usual answer from a table keyed
 * 'port/method'. A successful answer of either kind then runs its effect on the world, so a
 * steered success counts like a usual one. Usual answers report a refusal by throwing
 * `PartnerFailure`, which is turned into an `error` for the app.
 */
import type { Sandbox } from '../sandbox'
import { ownNumber } from '../world/users'

interface PartnerError {
  code: string | number
  message: string
}

/** A partner's answer from now on, or for the next `times` times. Without result or error it is the usual one. */
export interface PartnerRule {
  port: string
  method: string
  result?: unknown
  error?: PartnerError
  times?: number
}

type PartnerAnswer = { result: unknown } | { error: PartnerError }
type Usual = (sandbox: Sandbox, ...given: unknown[]) => unknown

const CARRIER_CANNOT = 30005

class PartnerFailure extends Error {
  constructor(readonly error: PartnerError) {
    super(error.message)
  }
}

const nothing = () => null

function carrierCheck({ profile }: Sandbox): null {
  // A tablet, or a phone without network, can't use the carrier's login, so changing the device
  // profile is enough to make this fail.
  const mobile = profile.deviceType === 'phone' && profile.networkType !== 'none'
  if (!mobile) throw new PartnerFailure({ code: CARRIER_CANNOT, message: '当前环境不支持一键登录' })
  return null
}

function pushClient({ profile }: Sandbox): { cid: string } {
  if (!profile.pushClientId) throw new PartnerFailure({ code: 'unknown', message: 'No push client id yet' })
  return { cid: profile.pushClientId }
}

const inHalfAnHour = () => Math.floor(Date.now() / 1000) + 1800

const usual: Record<string, Usual> = {
  'app/closeSplash': nothing,
  'appStore/adsAttributionToken': () => 'sandbox-attribution',
  'appStore/askForReview': nothing,
  'cloud/add-user.addUser': () => ({ code: 0 }),
  'cloud/addNewDevice': ({ world }, device) => {
    // Each start is added even for a known device. `cloud/getNewDevice` counts the entries, so it
    // answers 1 after the first start and 2 after the second.
    world.starts.push((device as { imei: string }).imei)
    return { affectedDocs: 1 }
  },
  'cloud/addPushData': () => ({ affectedDocs: 1 }),
  'cloud/cloudDevice.addPushClientid': () => ({ code: 0 }),
  'cloud/cloudDevice.updateByDeviceId': () => ({ code: 0 }),
  'cloud/getNewDevice': ({ world }, asked) => ({
    affectedDocs: world.starts.filter((imei) => imei === (asked as { imei: string }).imei).length,
  }),
  'cloud/getPhoneNumber': () => ({ data: { phoneNumber: ownNumber } }),
  'cloud/tencentcloud-plugin': (_, asked) => ({ url: `/content/${String((asked as { key?: string }).key)}` }),
  'objectStorage/ticket': () => ({
    TmpSecretId: 'sandbox-id',
    TmpSecretKey: 'sandbox-key',
    SecurityToken: 'sandbox-token',
    StartTime: Math.floor(Date.now() / 1000),
    ExpiredTime: inHalfAnHour(),
  }),
  'payment/askSubscription': (_, ids) => Object.fromEntries((ids as string[]).map((id) => [id, 'accept'])),
  'payment/openPayPage': nothing,
  'payment/payInWechatBrowser': nothing,
  'payment/payWithWechat': nothing,
  'push/clearNotifications': nothing,
  'push/requestPushClientId': pushClient,
  'push/setBadge': nothing,
  'settings/open': nothing,
  'share/offer': nothing,
  'share/shareToWechat': nothing,
  'signIn/appleIdentity': () => ({ identityToken: 'sandbox-apple-identity' }),
  'signIn/carrierCheck': carrierCheck,
  'signIn/openCarrierLogin': () => ({ access_token: 'sandbox-carrier-grant', openid: 'sandbox-carrier-openid' }),
  'signIn/wechatCode': () => ({ code: 'sandbox-wechat-code' }),
}

function paid({ world }: Sandbox, _: unknown, [order]: unknown[]): void {
  // The order comes from the arguments of the call, not from the result, so a steered result still
  // pays the order the app asked for.
  world.shop.paidByWechat(world.users, String((order as { prepayid?: unknown } | undefined)?.prepayid))
}

/** The effects that an answer has on the world, whether it is the usual one or a steered one. */
const effects: Record<string, (sandbox: Sandbox, result: unknown, given: unknown[]) => void> = {
  'cloud/getPhoneNumber': ({ world }, result) => {
    const phone = (result as { data?: { phoneNumber?: unknown } } | null)?.data?.phoneNumber
    // A steered answer can name another number, and that one is noted. An answer without a number
    // notes nothing.
    if (phone) world.lookedUpPhones.set(String(phone), Date.now())
  },
  'payment/payWithWechat': paid,
  'payment/payInWechatBrowser': paid,
}

export function addPartnerRule({ partnerRules }: Sandbox, rule: PartnerRule): void {
  // New rules go to the front, so that `find` meets the latest one first.
  partnerRules.unshift(rule)
}

function ruleFor({ partnerRules }: Sandbox, name: string): PartnerRule | undefined {
  const rule = partnerRules.find(({ port, method }) => `${port}/${method}` === name)
  // With `times` 2 the first call leaves 1, and the second reaches 0 and removes the rule but
  // still gets its answer. A rule without `times` stays.
  if (rule?.times && --rule.times === 0) partnerRules.splice(partnerRules.indexOf(rule), 1)
  return rule
}

/** `name` is the port, a slash and the method; `given` the list of its arguments. */
export function askPartner(sandbox: Sandbox, name: string, given: unknown): PartnerAnswer {
  const rule = ruleFor(sandbox, name)
  // A steered error returns before the effects, so a payment that fails this way leaves its order
  // unpaid.
  if (rule?.error) return { error: rule.error }
  const values = Array.isArray(given) ? given : []
  try {
    // The test is for the key, not its value, so a steered null counts as a result. A rule with
    // neither result nor error gives the usual answer and hides older rules for the same method.
    const result = rule && 'result' in rule ? rule.result : usualResult(sandbox, name, values)
    effects[name]?.(sandbox, result, values)
    return { result }
  } catch (failure) {
    // Other errors are faults of the sandbox itself and travel up to `startSandbox`, which logs
    // them and answers 500.
    if (failure instanceof PartnerFailure) return { error: failure.error }
    throw failure
  }
}

function usualResult(sandbox: Sandbox, name: string, given: unknown[]): unknown {
  const answer = usual[name]
  // A method missing from the table can still be steered, since this point is reached only without
  // a steered result.
  if (!answer) throw new PartnerFailure({ code: 'unavailable', message: `${name} is not available here` })
  return answer(sandbox, ...given)
}

/*
 * Signs users in by phone, by password or through a partner, registers them, and looks them up by
 * token afterwards. The world holds the shared state: the codes that were sent, the times at which
 * phones were looked up or proven, and the sign-ins that wait. For a partner's new user the order
 * matters: a code is sent, the first step records the phone as proven, and only then does the
 * partner sign-in accept that phone.
 */
import { randomUUID } from 'node:crypto'
import type { updateInterest } from '../../src/api/goodsApi'
import type { silentLogin, verifyToken } from '../../src/api/homeApi'
import type { appleLogin, phoneLogin } from '../../src/api/profileApi'
import type { PartnerSignIn } from '../../src/api/records/account'
import type {
  getLogout,
  getUserInfo,
  login,
  register,
  registerVerify,
  updateCid,
  updateVxPhoneStep3,
  verifyPhone,
} from '../../src/api/userApi'
import { formatDateTime } from '../../src/utils/dates'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import type { World } from '../world'
import { holderOf, loginOf, userByPhone, userByToken } from '../world/users'

/**
 * Ten minutes in milliseconds.
 */
const PROOF_VALID_FOR = 10 * 60_000
const NEEDS_PHONE = 1
const PHONE_TAKEN = 2

/**
 * A missing body becomes an empty object, so callers can take fields out at once. The type is only
 * a claim: nothing checks that the values are strings.
 */
export const fieldsOf = ({ body }: Call) => (body ?? {}) as Partial<Record<string, string>>
/**
 * A phone without a recorded time counts as 0, the start of 1970, and so is never recent. A proof
 * from 9 minutes ago passes (540000 < 600000), and one from exactly 10 minutes ago does not.
 */
const isRecent = (at = 0) => Date.now() - at < PROOF_VALID_FOR

export function checkCode({ codes }: World, phone = '', captcha = ''): void {
  if (!codes.accepts(phone, captcha)) throw new Refusal('验证码错误或已失效')
}

/** `person` is the user's id at the partner. Without a phone number only known users can sign in. */
function signInByPartner(world: World, person = '', phone = ''): PartnerSignIn {
  if (!person) throw new Refusal('授权已失效，请重新登录')
  const known = world.users.find(({ partnerIds }) => partnerIds.has(person))
  // A known person needs no phone, so one that was sent along is ignored.
  if (known) return { state: 0, ...loginOf(known) }
  if (!phone) return { state: NEEDS_PHONE }
  // Either proof is enough: a phone that was looked up, or one confirmed by code in the first
  // step.
  if (!isRecent(world.lookedUpPhones.get(phone)) && !isRecent(world.provenPhones.get(phone))) {
    throw new Refusal('请先验证手机号码')
  }
  const holder = holderOf(world, phone)
  // The phone already has a user, so the person is not joined to it here. The attempt is stored
  // under the phone with a token of its own, and the login in the reply is made from this attempt,
  // not from the holder.
  if (holder) {
    const { uid, avatar, nickname } = holder.info
    const waiting = { person, token: randomUUID() }
    world.waitingSignIns.set(phone, waiting)
    const createTime = formatDateTime(holder.createdAt)
    return { state: PHONE_TAKEN, id: uid, avatar, nickname, createTime, ...loginOf(waiting) }
  }
  const user = userByPhone(world, phone)
  // From now on the check for known persons above finds this user without a phone.
  user.partnerIds.add(person)
  return { state: 0, ...loginOf(user) }
}

/** Signing in, registration, and the requests that follow every login. */
export const signInRoutes: RouteTable = {
  'POST /auth/api/oauth/phoneLogin': answer<typeof phoneLogin>((call) => {
    const { phone = '' } = fieldsOf(call)
    if (!isRecent(call.world.lookedUpPhones.get(phone))) throw new Refusal('本机号码验证失败，请重试')
    return loginOf(userByPhone(call.world, phone))
  }),

  'POST /auth/api/oauth/login': answer<typeof login>((call) => {
    const { username, password } = fieldsOf(call)
    // Without the test for `username`, a missing one would match a user whose phone or username is
    // undefined.
    const user = call.world.users.find(({ info }) => username && [info.phone, info.username].includes(username))
    // A user without a password is refused outright. Otherwise a request without a password would
    // compare undefined with undefined and pass.
    if (!user?.password || user.password !== password) throw new Refusal('账号或密码错误')
    return loginOf(user)
  }),

  'POST /auth/api/oauth/register': answer<typeof register>((call) => {
    const { account = '', captcha, password } = fieldsOf(call)
    if (!account || !password) throw new Refusal('请填写手机号码和密码')
    checkCode(call.world, account, captcha)
    // userByPhone below must not meet an existing user, whose password would then be replaced.
    if (holderOf(call.world, account)) throw new Refusal('该手机号码已注册，请直接登录')
    const user = userByPhone(call.world, account)
    user.password = password
    Object.assign(user.info, { hasPassword: true, pwdState: 1 })
    return null
  }),

  'POST /auth/api/oauth/register/verify': answer<typeof registerVerify>((call) => {
    const { phone = '' } = fieldsOf(call)
    // Eleven digits that start with 1 and then 3 to 9, so a number starting with 12 is refused.
    if (!/^1[3-9]\d{9}$/.test(phone)) throw new Refusal('手机号码不正确')
    call.world.codes.send(phone)
    call.msg = '验证码已发送'
    return null
  }),

  'POST /auth/api/oauth/wxLogin/v2': answer<typeof updateVxPhoneStep3>((call) => {
    const { openid, phone } = fieldsOf(call)
    return signInByPartner(call.world, openid, phone)
  }),

  'POST /auth/api/oauth/appleLogin/v2': answer<typeof appleLogin>((call) => {
    const { identityToken, phone } = fieldsOf(call)
    return signInByPartner(call.world, identityToken, phone)
  }),

  'POST /tour/user/ios/updatePhone/step1': answer<typeof verifyPhone>((call) => {
    const { phone = '', captcha } = fieldsOf(call)
    checkCode(call.world, phone, captcha)
    // Starts the ten minutes in which signInByPartner accepts this phone.
    call.world.provenPhones.set(phone, Date.now())
    return null
  }),

  'GET /auth/api/oauth/check': answer<typeof verifyToken>(({ world, query }) =>
    Boolean(userByToken(world, query.token)),
  ),

  'GET /auth/api/oauth/silentLogin': answer<typeof silentLogin>(({ world, query }) => {
    const user = userByToken(world, query.token)
    // The check request answers false for an unknown token, while this one refuses.
    if (!user) throw new Refusal('登录已失效', 401, 401)
    return loginOf(user)
  }),

  'POST /auth/token/appLogout': answer<typeof getLogout>((call) => {
    // The user gets a new token that is not sent back, so the old one no longer leads to this
    // user.
    signedIn(call).token = randomUUID()
  }),

  'GET /tour/userinfo': answer<typeof getUserInfo>((call) => signedIn(call).info),

  'GET /tour/user/updateCid': answer<typeof updateCid>((call) => void signedIn(call)),

  'GET /tour/user/updateInterest': answer<typeof updateInterest>((call) => {
    // Replaces the whole choice, and a missing value clears it. A text such as "3,7" is later read
    // in settings as the interests 3 and 7.
    signedIn(call).info.interest = call.query.interest ?? ''
  }),
}

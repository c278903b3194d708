/*
 * Answers the requests that change a user's phone number or password, or close the account. The
 * routes work directly on the user objects in `world`, so a change shows in the next request.
 * Their usual path is to find the user, check the code sent to a number, and only then write. The
 * result of checkCode is not used, so it stops a route by throwing, as the refusals here do.
 */
import type { logOff } from '../../src/api/profileApi'
import type {
  checkPhoneAndPassword,
  registerReset,
  resetPwd,
  setPwd,
  updateApplePhone,
  updateNoLoginPhoneStep2,
  updatePhoneStep1,
  updatePhoneStep2,
  updatePhoneStep3,
  updatePhoneStep4,
} from '../../src/api/userApi'
import { formatDateTime } from '../../src/utils/dates'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import type { SandboxUser, World } from '../world'
import { closeAccount, holderOf, userByPhone } from '../world/users'
import { checkCode, fieldsOf } from './signIn'

function setPassword(user: SandboxUser, password = ''): void {
  // Lengths 8 and 16 both pass. A missing password counts as length 0 and is refused.
  if (password.length < 8 || password.length > 16) throw new Refusal('密码须为8到16个字符')
  user.password = password
  Object.assign(user.info, { hasPassword: true, pwdState: 1 })
}

/** The account that holds a number, as strangers may see it. */
function ownerOf(world: World, phone = '') {
  const holder = holderOf(world, phone)
  // Null tells the caller that the number is free.
  if (!holder) return null
  const { avatar, nickname } = holder.info
  return { phone, avatar, nickname, createTime: formatDateTime(holder.createdAt) }
}

/** Gives the number to the user who has proved it. Its former holder is left without one. */
function movePhone(world: World, phone: string, user: SandboxUser): void {
  const holder = holderOf(world, phone)
  // The order matters when the user already holds this number: holder and user are then the same
  // object, and clearing it last would leave them without a number.
  if (holder) holder.info.phone = ''
  user.info.phone = phone
}

const endAccount = (call: Call): void => {
  const user = signedIn(call)
  const { account = '', captcha, reason } = fieldsOf(call)
  // The code is checked only if the request names an account, while the reason is required in any
  // case.
  if (account) checkCode(call.world, account, captcha)
  if (!reason) throw new Refusal('请选择注销原因')
  closeAccount(call.world, user)
}

/** The phone number, the password, and the end of an account. */
export const accountRoutes: RouteTable = {
  'POST /tour/user/updatePhone/step1': answer<typeof updatePhoneStep1>((call) => {
    const { phone, captcha } = fieldsOf(call)
    if (signedIn(call).info.phone !== phone) throw new Refusal('这不是当前绑定的手机号')
    checkCode(call.world, phone, captcha)
    call.msg = '验证成功'
  }),

  'GET /tour/user/updatePhone/step2': answer<typeof updatePhoneStep2 & typeof updateNoLoginPhoneStep2>(
    ({ world, query }) => ownerOf(world, query.phone),
  ),

  'POST /tour/user/updatePhone/step3': answer<typeof updatePhoneStep3>((call) => {
    // Proves both numbers but moves nothing. The number changes hands in step 4, which asks for a
    // code again.
    const { newCaptcha, newPhone, oldCaptcha, oldPhone } = fieldsOf(call)
    signedIn(call)
    checkCode(call.world, oldPhone, oldCaptcha)
    checkCode(call.world, newPhone, newCaptcha)
    return 200
  }),

  'POST /tour/user/updatePhone/step4': answer<typeof updatePhoneStep4>((call) => {
    const user = signedIn(call)
    const { phone = '', captcha } = fieldsOf(call)
    checkCode(call.world, phone, captcha)
    movePhone(call.world, phone, user)
  }),

  /** Ends a sign-in at WeChat or Apple that waits for the number. `id` is the uid of the number's holder. */
  'POST /tour/user/updateApplePhone/step3': answer<typeof updateApplePhone>((call) => {
    const { phone = '', captcha, id } = fieldsOf(call)
    const { world } = call
    checkCode(world, phone, captcha)
    const waiting = world.waitingSignIns.get(phone)
    const holder = holderOf(world, phone)
    // A missing holder gives undefined, which equals no number, so this also refuses a phone that
    // nobody holds. Past this line `holder` is known to exist.
    if (!waiting || holder?.info.uid !== Number(id)) throw new Refusal('登录已失效，请重新登录')
    world.waitingSignIns.delete(phone)
    // The number is taken from its holder before userByPhone looks it up, so that the lookup does
    // not come upon the former holder.
    holder.info.phone = ''
    const user = userByPhone(world, phone)
    // The user takes over the token of the waiting sign-in, so the session that was begun at the
    // partner now belongs to this account.
    user.token = waiting.token
    user.partnerIds.add(waiting.person)
  }),

  'GET /tour/user/checkPhoneAndPassword': answer<typeof checkPhoneAndPassword>((call) => {
    const { phone, password } = call.query
    const user = signedIn(call)
    // Without the first test, a user with no password would match a request that sends none, since
    // both would be undefined.
    return Boolean(user.password) && user.password === password && user.info.phone === phone
  }),

  'POST /auth/api/oauth/setPwd': answer<typeof setPwd>((call) => setPassword(signedIn(call), fieldsOf(call).password)),

  'POST /auth/api/oauth/resetPwd': answer<typeof resetPwd>((call) => {
    const user = signedIn(call)
    const { passwordNew, passwordOld } = fieldsOf(call)
    // A user without a password cannot pass here, even if the old one is left out. Such a user
    // gets a first password through setPwd.
    if (!user.password || user.password !== passwordOld) throw new Refusal('原密码不正确')
    setPassword(user, passwordNew)
  }),

  'POST /auth/api/oauth/forget': answer<typeof registerReset>((call) => {
    const { account = '', captcha, password } = fieldsOf(call)
    checkCode(call.world, account, captcha)
    const user = holderOf(call.world, account)
    if (!user) throw new Refusal('该手机号码尚未注册')
    setPassword(user, password)
    call.msg = '密码已修改'
  }),

  'POST /tour/logOff': answer<typeof logOff>(endAccount),
  'POST /tour/wx/logOff': answer<typeof logOff>(endAccount),
}

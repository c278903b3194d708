import { alpha_num, alpha_pws, chs_phone, range, required } from './validationRules'

/** The rules that the account forms share. They are tested in this order. */
export const phoneRules = [required(required.message('手机号码')), chs_phone(chs_phone.message())]

export const codeRules = [required(required.message('验证码')), alpha_num(alpha_num.message('验证码'))]

export const accountRules = [
  required(required.message('账号')),
  range([5, 16], range.message('账号')),
  alpha_num(alpha_num.message('账号')),
]

/** `shortest` only changes the message for a short password: eight characters are needed anyway. */
export const passwordRules = (label = '密码', shortest = 8) => [
  required(required.message(label)),
  range([shortest, 16], range.message(label)),
  alpha_pws(alpha_pws.message(label)),
]

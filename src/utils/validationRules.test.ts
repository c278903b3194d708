/*
 * Runs the rules through `$validator`, so that they are checked together with the library that
 * applies them. The table holds values that pass and values that break each rule; the last test
 * checks which message the user gets.
 */
import { expect, test } from 'vitest'
import * as rules from './validationRules'
import { $validator } from './validator'

/**
 * These two take more than a message, so the table's call does not fit them.
 */
type Name = Exclude<keyof typeof rules, 'pattern' | 'range'>

// Fifteen letters and a digit make 16 characters, the longest password allowed; the row below has
// one more and fails.
test.each<[Name, unknown[], unknown[]]>([
  ['required', ['0', 5], ['', undefined]],
  ['url', ['https://morvatell.com/a?b=1'], ['', 'morvatell']],
  ['email', ['a@b.cn'], ['', 'a@b']],
  ['alpha', ['aZ_9'], ['', 'a-b', 'a b', '字']],
  ['alpha_dash', ['a-_9'], ['a.b']],
  ['alpha_num', ['aZ_9'], ['', 'a-b']],
  ['alpha_pws', ['abcd1234', 'ABCDefgh', '(1234567', 'a'.repeat(15) + '1'], ['12345678', 'abcdefgh', 'ABCDEFGH']],
  ['alpha_pws', ['中文密码abcd'], ['!!!!!!!!', 'abc1234', 'a'.repeat(16) + '1']],
  ['num', ['0', '0.5', '10.25', 7], ['', '01', '1.234', '1.']],
  ['chs', ['自然'], ['自然a', '']],
  ['chs_alpha', ['自然a_1'], ['自 然']],
  ['chs_alpha_num', ['自然a1'], ['自-然']],
  ['chs_dash', ['自-然_a1'], ['自.然']],
  ['chs_idCard', ['1'.repeat(15), '1'.repeat(18), '1'.repeat(17) + 'x'], ['1'.repeat(16), '1'.repeat(17) + 'y']],
  ['chs_phone', ['13800000000', '19900000000'], ['12800000000', '138000000001', '1380000000']],
])('%s', async (name, good, bad) => {
  const form = $validator({ field: rules[name]('wrong') })
  for (const field of good) await expect(form.validate({ field }), String(field)).resolves.toBeUndefined()
  // `toMatchObject` compares the length of arrays too, so there must be exactly one error.
  for (const field of bad)
    await expect(form.validate({ field }), String(field)).rejects.toMatchObject({ errors: [{ message: 'wrong' }] })
})

test('the message comes from the first broken rule and names the label and the bounds', async () => {
  const { required, range, alpha_num, chs_phone, pattern } = rules
  const form = $validator({
    phone: [required(required.message('手机号码')), chs_phone(chs_phone.message('手机号码'))],
    account: [range([5, 16], range.message('账号')), alpha_num(alpha_num.message())],
    even: pattern(/^[02468]+$/, '请输入偶数'),
  })
  const good = { phone: '13800000000', account: 'a2345', even: '24' }
  // When phone and account are both wrong, only the phone is reported, since checking stops at the
  // first broken rule. 'a-234' has 5 characters, so it passes the range and fails at the next
  // rule.
  const wrong: [object, string][] = [
    [{ phone: '', account: '' }, '请输入手机号码'],
    [{ phone: '1', account: '' }, '请输入正确的手机号码'],
    [{ account: 'a234' }, '账号长度须为5到16个字符'],
    [{ account: 'a'.repeat(17) }, '账号长度须为5到16个字符'],
    [{ account: 'a-234' }, '只能包含字母、数字'],
    [{ even: '21' }, '请输入偶数'],
  ]
  await form.validate(good)
  for (const [change, message] of wrong)
    await expect(form.validate({ ...good, ...change })).rejects.toMatchObject({ errors: [{ message }] })
})

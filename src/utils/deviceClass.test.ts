/*
 * Checks how user agents are sorted into phone, tablet and computer, where Android decides before
 * the tablet signs: SM-X710 lacks "Mobile" but is still a 手机.
 */
import { expect, test } from 'vitest'
import { deviceClass } from './deviceClass'

test.each([
  ['Linux; Android 14; ALN-AL00) Mobile Safari', '手机'],
  ['Linux; Android 14; SM-X710) Safari', '手机'],
  ['iPhone; CPU iPhone OS 17_0 like Mac OS X) Mobile', '手机'],
  ['iPad; CPU OS 17_0 like Mac OS X) Mobile', '平板'],
  ['PlayBook; U; RIM Tablet OS', '平板'],
  ['Tablet; rv:109.0) Gecko Firefox/115', '平板'],
  ['Macintosh; Intel Mac OS X 10_15_7) Safari', '电脑'],
])('%s is a %s', (userAgent, kind) => {
  expect(deviceClass(`Mozilla/5.0 (${userAgent}`)).toBe(kind)
})

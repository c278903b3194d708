import { json, type Received, type Reply } from '../http'
import type { Sandbox } from '../sandbox'
import { answerBackend } from './backend'
import { answerBucket } from './bucket'
import { answerContent } from './content'
import { askPartner } from './partners'

type Service = (received: Received, sandbox: Sandbox) => Reply | Promise<Reply>

/** By the beginning of the path; the first that fits answers. */
const services: [string, Service][] = [
  ['/bucket/', answerBucket],
  ['/content/', answerContent],
  ['/static/', answerContent],
  ['/logstores/', () => json({})],
  ['/usage', () => json({})],
  ['/public-ip', () => json({ ip: '203.0.113.21' })],
  ['/wechat-exchange', () => json({ access_token: 'sandbox-wechat-access', openid: 'sandbox-wechat-openid' })],
  [
    '/shop-api/sys/qiNiuContent/getToken',
    () => json({ code: 200, data: { visitPrefix: '/content/', token: 'sandbox-upload' } }),
  ],
  [
    '/partners/',
    ({ path, body }, sandbox) =>
      json(askPartner(sandbox, path.slice('/partners/'.length), Array.isArray(body) ? body : [])),
  ],
  ['/', answerBackend],
]

export async function answerUsually(received: Received, sandbox: Sandbox): Promise<Reply> {
  // The storage's client may ask for its open uploads at the root.
  if ('uploads' in received.query) return answerBucket(received, sandbox)
  const [, service] = services.find(([beginning]) => received.path.startsWith(beginning))!
  return service(received, sandbox)
}

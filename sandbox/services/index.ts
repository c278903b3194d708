/*
 * Chooses who gives the usual answer to a request, that is, the one without a steering rule. The
 * path is tried against a list of patterns, and whatever fits none goes to the backend, which also
 * words the 404 for unknown paths. Services that need no state answer right here with fixed data.
 */
import { addressed, json, redirect, type Received, type Reply } from '../http'
import type { Sandbox } from '../sandbox'
import { answerBackend } from './backend'
import { answerBucket } from './bucket'
import { answerContent } from './content'
import { answerFormUpload } from './formUpload'
import { creatorsPage } from './creatorsPage'
import { askPartner } from './partners'

type Service = (received: Received, sandbox: Sandbox) => Reply | Promise<Reply>

const wechatGrant = { access_token: 'sandbox-wechat-access', openid: 'sandbox-wechat-openid' }
/**
 * The prefix matches the path under which `answerContent` finds stored objects.
 */
const shopTicket = { visitPrefix: '/content/', token: 'sandbox-upload' }

const agreement = (name: string) => () => redirect(`/agreements/${name}.html`)

/** Services by path. The first that fits answers, and the backend answers all other paths. */
const services: [RegExp, Service][] = [
  [/^\/bucket\//, answerBucket],
  [/^\/(content|static)\//, answerContent],
  [/^\/logstores\/\w+\/track$/, () => json({})],
  [/^\/partners\//, ({ path, body }, sandbox) => json(askPartner(sandbox, path.slice('/partners/'.length), body))],
  [/^\/privacyPolicy$/, agreement('privacy')],
  [/^\/public-ip$/, () => json({ ip: '203.0.113.21' })],
  [/^\/settle$/, () => creatorsPage],
  [/^\/shop-api\/sys\/qiNiuContent\/getToken$/, () => json({ code: 200, data: shopTicket })],
  [/^\/sys\/upload$/, answerFormUpload],
  [/^\/usage$/, () => json({})],
  [/^\/userPrivacy$/, agreement('user')],
  [/^\/wechat-exchange\b/, () => json(wechatGrant)],
]

export async function answerUsually(received: Received, sandbox: Sandbox): Promise<Reply> {
  // The storage's client may ask for its open uploads at the root.
  if ('uploads' in received.query) return answerBucket(received, sandbox)
  // The patterns carry no `g` flag, so `test` keeps no position between requests and they can be
  // shared.
  const service = services.find(([path]) => path.test(received.path))?.[1] ?? answerBackend
  // Services may answer with bare paths such as '/content/...'. They pass through `addressed`
  // together with the request before they leave.
  return addressed(await service(received, sandbox), received)
}

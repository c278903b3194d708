/*
 * Maps steering requests under `/_sandbox/` to changes of the running sandbox or reads of its
 * state. `steer` picks a handler by method and path, hands it the query of a GET or the body of
 * another request, and awaits it before answering with the result as JSON. The handlers share the
 * one `Sandbox` they are given. `need` rejects missing fields with a `BadCall`, which `steer`
 * turns into a 400, while other failures go on to its caller.
 */
import type { PendingMessage } from '../../src/api/records/messages'
import { addressed, json, type Received, type Reply } from '../http'
import { resetSandbox, type Sandbox } from '../sandbox'
import { addPartnerRule, type PartnerRule } from '../services/partners'
import { loginOf, userByPhone } from '../world/users'
import type { AnswerRule } from './answers'
import { changedProfile, type Profile } from './device'

type Given = Record<string, unknown>
type SteeringCall = (sandbox: Sandbox, given: Given) => unknown

const calls: Record<string, SteeringCall> = {
  'GET requests': ({ requests }, { path = '' }) =>
    requests.filter((request) => request.path.startsWith(String(path))).sort((one, other) => one.at - other.at),

  'POST answers': ({ answers }, rule) => {
    need(rule, 'path')
    // `Answers.take` counts `times` down on this copy, not on the given record.
    answers.add({ ...rule } as unknown as AnswerRule)
  },

  'POST session': ({ world }, given) => {
    const user = userByPhone(world, need(given, 'phone'))
    const { info } = user
    const { token, expires_time } = loginOf(user)
    return {
      login_status: token,
      login_status_expire_time: expires_time,
      token,
      expires_time,
      userInfo: info,
      uid: info.uid,
      userInterest: info.interest ?? '',
    }
  },

  'GET sms': ({ world }, given) => ({ code: world.codes.lastSentTo(need(given, 'phone')) }),

  'GET device': ({ profile }) => profile,
  'POST device': async (sandbox, changes) => {
    sandbox.profile = changedProfile(sandbox.profile, changes as Partial<Profile>)
    // The key alone decides, so a `networkType` of null is told to the app too.
    if ('networkType' in changes) await sandbox.app.tell('network', { networkType: changes.networkType })
  },

  'POST partners': (sandbox, rule) => {
    need(rule, 'port')
    need(rule, 'method')
    addPartnerRule(sandbox, { ...rule } as unknown as PartnerRule)
  },

  'POST app': async ({ app }, { state, launchArguments }) => {
    if (state !== 'hidden' && state !== 'shown') throw new BadCall('"state" is "hidden" or "shown"')
    // `tell` reaches only apps that are connected already, so without this wait an app just being
    // opened would miss the event.
    await app.started()
    await app.tell('app', { state, launchArguments })
  },

  'POST push': ({ app, profile }, { title = '', content = '', payload = {}, tap }) => {
    // On Android a record such as {a: 1} goes out as the text '{"a":1}', and a missing payload as
    // '{}'.
    const asText = profile.platform === 'android' && typeof payload !== 'string'
    const data = { title, content, payload: asText ? JSON.stringify(payload) : payload }
    return app.push({ type: tap ? 'click' : 'receive', data })
  },

  'POST socket': ({ messages, world }, given) => {
    const { from = '', text = '' } = given
    if (from === '官方' && text && typeof text === 'object')
      world.messages.add(Number(given.uid), text as PendingMessage)
    // A record as `text` is encoded twice: here by itself, then as a string within the message.
    const message = { from, text: typeof text === 'string' ? text : JSON.stringify(text) }
    return messages.send(need(given, 'uid'), JSON.stringify(message))
  },

  'POST reset': resetSandbox,
}

class BadCall extends Error {}

function need(given: Given, field: string): string {
  const value = given[field]
  // Only absent, null and empty values count as missing: 0 passes as "0" and false as "false".
  if (value === undefined || value === null || value === '') throw new BadCall(`"${field}" is missing`)
  return String(value)
}

/** Answers once the call has taken effect. */
export async function steer(received: Received, sandbox: Sandbox): Promise<Reply> {
  const { method, path, query, body } = received
  const call = calls[`${method} ${path.replace('/_sandbox/', '')}`]
  if (!call) return json({ error: `No steering call ${method} ${path}` }, 404)
  // A call without a body gets an empty record, so `POST reset` needs none.
  const given = method === 'GET' ? query : body || {}
  if (typeof given !== 'object' || Array.isArray(given)) return json({ error: 'The body is no JSON record' }, 400)
  try {
    // The `await` inside the `try` lets the `catch` see failures of async handlers too. Handlers
    // without a result answer {}.
    const reply = json((await call(sandbox, given as Given)) ?? {})
    return path === '/_sandbox/session' ? addressed(reply, received) : reply
  } catch (failure) {
    if (failure instanceof BadCall) return json({ error: failure.message }, 400)
    throw failure
  }
}

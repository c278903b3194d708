/*
 * Answers the backend's paths by turning the route table into patterns once, at load, and trying
 * them in order for each request. The first match runs its handler with a `Call`, and the result
 * is wrapped in the envelope. A thrown `Refusal` becomes an envelope with its own status, while
 * any other error is logged and becomes a plain 500.
 */
import { decodeText } from '../../src/platform/address'
import { routes } from '../api'
import { json, type Received, type Reply } from '../http'
import { Refusal, type Call, type Handler } from '../route'
import type { Sandbox } from '../sandbox'
import { userByToken } from '../world/users'
import { pictureInfo } from './content'

interface Route {
  handler: Handler
  names: string[]
  pattern: RegExp
}

/** Fixed paths come before paths with values in them. */
const table: Route[] = Object.entries(routes)
  .map(([route, handler]) => {
    const names = [...route.matchAll(/:(\w+)/g)].map(([, name = '']) => name)
    const literal = route.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
    // 'GET /tour/address/detail/:id' becomes ^GET /tour/address/detail/([^/]*)$. The escaping
    // above leaves colons alone, so the names are still found here.
    return { handler, names, pattern: new RegExp(`^${literal.replace(/:\w+/g, '([^/]*)')}$`) }
  })
  .sort((one, other) => one.names.length - other.names.length)

const refuse = ({ message, status, httpStatus }: Refusal) => json({ status, msg: message, data: null }, httpStatus)

/** Answers with the envelope that every backend path has. */
export async function answerBackend(received: Received, sandbox: Sandbox): Promise<Reply> {
  const { world } = sandbox
  const { method, path, query, body, headers } = received
  for (const { handler, names, pattern } of table) {
    const values = pattern.exec(`${method} ${path}`)?.slice(1)
    if (!values) continue
    // Values are decoded after the match, so an encoded slash stays part of its value.
    const params = Object.fromEntries(names.map((name, index) => [name, decodeText(values[index] ?? '')]))
    const user = userByToken(world, headers.authorization)
    try {
      const call: Call = {
        method: method as Call['method'],
        path,
        query,
        params,
        body,
        headers,
        user,
        world,
        pictureInfo: (address) => pictureInfo(address, sandbox),
        msg: '操作成功',
      }
      const data = await handler(call)
      // `msg` is read after the handler has run, because the handler may change it. JSON would
      // leave out an undefined `data`, hence the null.
      return json({ status: 200, msg: call.msg, data: data ?? null })
    } catch (failure) {
      if (failure instanceof Refusal) return refuse(failure)
      console.error(`${method} ${path} failed`, failure)
      return refuse(new Refusal('服务器内部错误', 500, 500))
    }
  }
  console.warn(`No answer for ${method} ${path}`)
  return refuse(new Refusal(`没有这个接口：${method} ${path}`, 404, 404))
}

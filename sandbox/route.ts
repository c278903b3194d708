import type { Envelope } from '../src/api/apiClient'
import type { SandboxUser, World } from './world'

/** One request to the backend, as the handlers see it. */
export interface Call {
  method: 'GET' | 'POST'
  path: string
  query: Record<string, string>
  /** The values that stand in the place of `:name` in the route. */
  params: Record<string, string>
  /** The body, parsed whenever its text is JSON. */
  body: unknown
  headers: Record<string, string>
  /** The user whose token the request carries. */
  user: SandboxUser | null
  world: World
  /** The size of a picture in the storage. */
  pictureInfo(address: string): Promise<{ width: number; height: number } | null>
  /** The envelope's `msg`, which the user may read after a success. */
  msg: string
}

type Endpoint = (...given: never[]) => Promise<Envelope<unknown>>
type DataOf<F extends Endpoint> = F extends (...given: never[]) => Promise<Envelope<infer T>> ? T : never

export type Handler = (call: Call) => unknown
/** Handlers by route, such as 'GET /tour/address/detail/:id'. Their results become the envelope's `data`. */
export type RouteTable = Record<`${'GET' | 'POST'} /${string}`, Handler>

/** Ties a handler to the endpoint function that reads its result, so that a wrong shape does not compile. */
export const answer = <F extends Endpoint>(handler: (call: Call) => DataOf<F> | Promise<DataOf<F>>): Handler => handler

/** A refusal as the backend words it: HTTP 200 with another envelope status, or an HTTP error. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly status = 500,
    readonly httpStatus = 200,
  ) {
    super(message)
  }
}

/** The signed-in user, for routes that need a login. */
export function signedIn({ user }: Call): SandboxUser {
  if (!user) throw new Refusal('登录已失效', 401, 401)
  return user
}

export type Query = Record<string, string>
export type QueryInput = Record<string, string | number | boolean | object | null | undefined>

/** Encodes each value, writes objects as JSON and leaves out what is absent. */
export function buildUrl(path: string, query: QueryInput = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([key, value]) => `${key}=${encodeURIComponent(asText(value))}`)
  if (!pairs.length) return path
  return `${path}${path.includes('?') ? '&' : '?'}${pairs.join('&')}`
}

const asText = (value: unknown) => (typeof value === 'object' ? JSON.stringify(value) : String(value))

/** Ids may come in a list, "3,4", which stays as it is. */
const asPart = (value: unknown) => encodeURIComponent(String(value)).replaceAll('%2C', ',')

/** Puts values from outside into a path. Each stays one part of the path, even when it holds a slash. */
export const path = (texts: TemplateStringsArray, ...values: unknown[]): string =>
  String.raw({ raw: texts }, ...values.map(asPart))

/** The one place where a query is decoded; a value that cannot be decoded stays as it is. */
export function splitUrl(url: string): { path: string; query: Query } {
  const start = url.indexOf('?')
  if (start < 0) return { path: url, query: {} }
  const query: Query = {}
  for (const pair of url.slice(start + 1).split('&')) {
    const at = pair.indexOf('=')
    const key = at < 0 ? pair : pair.slice(0, at)
    if (key) query[key] = at < 0 ? '' : decodeText(pair.slice(at + 1))
  }
  return { path: url.slice(0, start), query }
}

/** Decodes a text such as "%E5%AF%BC". A text that can't be decoded, such as "100%", stays as it is. */
export function decodeText(value: string): string {
  try {
    return decodeURIComponent(value)
  } catch {
    return value
  }
}

const withoutCodes = ({ captcha: _captcha, code: _code, ...others }: Query): Query => others

/** Leaves out the user's journey, which would grow too long, and one-time codes, which are secret. */
export function pageAddress(route: string, { chainRef: _journey, ...shown }: Query): string {
  return buildUrl(route, withoutCodes(shown))
}

/**
 * The route and the query of the page to open. One-time codes are taken from `input` only. If a link could bring one,
 * a user who taps it would confirm a stranger's phone number.
 */
export function routeAndQuery(url: string, input: QueryInput): { route: string; query: Query } {
  const { path, query } = splitUrl(url)
  return { route: routeOf(path), query: { ...withoutCodes(query), ...splitUrl(buildUrl('', input)).query } }
}

export const routeOf = (path: string): string => path.replace(/^\/+/, '')

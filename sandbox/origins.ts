import type { IncomingMessage } from 'node:http'
import { isIP } from 'node:net'

/**
 * A foreign web site can make its own name lead to this machine, and browsers then take its pages for the app's. So
 * only addresses, names of a local network and the name that the sandbox was given are answered.
 */
export function isAskedByOwnName({ headers: { host = '' } }: IncomingMessage, name: string): boolean {
  const asked = host.replace(/:\d+$/, '').toLowerCase()
  const isAddress = isIP(asked.replace(/^\[|\]$/g, '')) > 0
  return isAddress || !asked.includes('.') || /\.(local|localhost)$/.test(asked) || asked === name
}

/** True when a page of another origin asks. Some browsers send only one of the two headers, programs send neither. */
export function isForeign({ headers }: IncomingMessage): boolean {
  const { origin, host, 'sec-fetch-site': site } = headers
  if (site) return site !== 'same-origin' && site !== 'none'
  return origin !== undefined && origin.replace(/^\w+:\/\//, '') !== host
}

/*
 * Tells what kind of network the phone has, reports its changes, probes the backend and opens
 * sockets. The type comes from the first source that knows it: the last message of the port, then
 * the device profile, then the browser.
 */
import { deviceProfile } from './device'
import type { NetworkType } from './phoneShell'
import { definePort } from './port'
import { settings } from './settings'

const changes = definePort('network')
/**
 * Set by the listeners of `onNetworkChange` alone, so it stays undefined until someone has
 * subscribed and the port has reported a change.
 */
let told: NetworkType | undefined

interface Connection {
  type?: string
  effectiveType?: string
}

function reported(): NetworkType {
  if (!navigator.onLine) return 'none'
  const { type, effectiveType } = (navigator as Navigator & { connection?: Connection }).connection ?? {}
  if (type === 'wifi') return 'wifi'
  // `slow-2g` becomes `2g`, while `4g` stays as it is. A browser without `connection` ends at
  // `unknown`, which counts as connected.
  if (type === 'cellular' && effectiveType) return effectiveType.replace('slow-', '') as NetworkType
  return 'unknown'
}

const current = (): NetworkType => told ?? (deviceProfile().networkType as NetworkType | undefined) ?? reported()

export const networkStatus = async (): Promise<{ networkType: NetworkType }> => ({ networkType: current() })

export function onNetworkChange(run: (change: { isConnected: boolean; networkType: NetworkType }) => void): () => void {
  const tell = () => run({ isConnected: current() !== 'none', networkType: current() })
  const stopPort = changes.on(({ networkType }) => {
    // Must be set before `tell`, which reads it through `current`.
    told = networkType
    tell()
  })
  addEventListener('online', tell)
  addEventListener('offline', tell)
  return () => {
    stopPort()
    removeEventListener('online', tell)
    removeEventListener('offline', tell)
  }
}

const PATIENCE = 10_000
/** Rejects in a gap of the network, which phones often don't report. Any answer will do, also a refusal. */
export const reachBackend = (): Promise<unknown> =>
  fetch(settings.backendUrl, { method: 'HEAD', mode: 'no-cors', signal: AbortSignal.timeout(PATIENCE) })

export interface SocketEvents {
  message(text: string): void
  open?(): void
  close?(): void
  error?(): void
}

/** Resolves when open; never reconnects by itself. */
export function openSocket(url: string, on: SocketEvents, timeout = 60_000): Promise<{ close(): void }> {
  return new Promise((resolve, reject) => {
    const socket = new WebSocket(url.replace(/^http/, 'ws'))
    let opened = false
    // Closing a socket that is still connecting fires `onclose` with `opened` false, and that
    // rejects the promise.
    const timer = setTimeout(() => socket.close(), timeout)
    socket.onopen = () => {
      clearTimeout(timer)
      opened = true
      on.open?.()
      resolve({ close: () => socket.close() })
    }
    socket.onmessage = ({ data }) => on.message(String(data))
    // An error before the opening is not passed on, because the close that follows it rejects.
    socket.onerror = () => opened && on.error?.()
    socket.onclose = () => {
      clearTimeout(timer)
      if (opened) on.close?.()
      else reject(new Error('The socket could not be opened'))
    }
  })
}

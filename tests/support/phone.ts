import { vi } from 'vitest'
import { startApiClient } from '@/api/apiClient'
import { loadDevice } from '@/platform/device'
import type { DeviceProfile } from '@/platform/phoneShell'
import { tellFirstScreenDrawn } from '@/platform/lifecycle'
import { configurePlatform } from '@/platform/settings'
import { session } from '@/services/session'
import { useAppStore } from '@/store'

type Sent = [path: string, data: unknown]
/** In ms, a little more than a frame takes. */
const FRAME = 20

/**
 * A phone for tests of services: they find this device, an empty storage, and servers that answer by path.
 * A server without an answer answers an empty record; an `Error` is a failed call.
 */
export async function testPhone(profile: DeviceProfile, answers: Record<string, unknown> = {}) {
  const sent: Sent[] = []
  vi.stubGlobal('fetch', async (address: string, { body }: { body?: string } = {}) => {
    const { pathname: path, searchParams } = new URL(address, 'http://phone')
    if (path === '/device') return Response.json(profile)
    sent.push([path, body ? JSON.parse(body) : Object.fromEntries(searchParams)])
    const data = path in answers ? answers[path] : {}
    if (data instanceof Error) return Response.json({ status: 500, error: { code: 'failed', ...data } })
    return Response.json({ status: 200, data, result: data })
  })
  localStorage.clear()
  useAppStore().logout()
  configurePlatform({ partnersUrl: '/partners', deviceProfileUrl: '/device' })
  await loadDevice()
  await startApiClient(session)
  const drawn = tellFirstScreenDrawn()
  if (vi.isFakeTimers()) await vi.advanceTimersByTimeAsync(FRAME)
  await drawn

  const settled = () => vi.advanceTimersByTimeAsync(0)
  return {
    sent,
    settled,
    /** The contents of the requests to a path. */
    sentTo: (path: string) => sent.filter(([to]) => to === path).map(([, data]) => data),
    /** The behaviour records that have been written, once they are due. */
    async log(): Promise<Record<string, string>[]> {
      await vi.advanceTimersByTimeAsync(10_000)
      const batches = sent.filter(([to]) => to.startsWith('/logstores/behavior'))
      return batches.flatMap(([, data]) => (data as { __logs__: Record<string, string>[] }).__logs__)
    },
  }
}

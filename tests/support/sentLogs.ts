import { vi } from 'vitest'

export type SentRecord = Record<string, string>
interface LogRequest {
  url: string
  records: SentRecord[]
}

/** Collects the requests to the log service from now on. The clock stands still until the test winds it on. */
export function listenToLogs(): LogRequest[] {
  vi.useFakeTimers()
  vi.spyOn(console, 'debug').mockReturnValue()
  const requests: LogRequest[] = []
  vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
    requests.push({ url, records: (JSON.parse(body) as { __logs__: SentRecord[] }).__logs__ })
    return new Response()
  })
  return requests
}

/** The records that a step of the test writes. */
export function recordsOf(step: () => unknown): SentRecord[] {
  const requests = listenToLogs()
  step()
  vi.advanceTimersByTime(10_000)
  return requests.flatMap(({ records }) => records)
}

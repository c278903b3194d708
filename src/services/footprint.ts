import { setDeviceFoot, setLoginDeviceFoot } from '@/api/courseApi'
import type { Id } from '@/api/records/common'
import { deviceUniqueId } from '@/store/deviceUniqueId'

interface Footprint {
  courseId?: Id
  collectId?: Id
}

/** What this phone has opened is no longer new to it. Nobody waits for the answer. */
export function leaveFootprint(footprint: Footprint, { asUser = false } = {}): void {
  const send = asUser ? setLoginDeviceFoot : setDeviceFoot
  send({ ...footprint, deviceId: deviceUniqueId() }).catch(() => {})
}

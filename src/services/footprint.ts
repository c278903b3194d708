import { setDeviceFoot, setLoginDeviceFoot } from '@/api/courseApi'
import type { Id } from '@/api/records/common'
import { deviceUniqueId } from '@/store/deviceUniqueId'

interface Footprint {
  courseId?: Id
  collectId?: Id
}

/** Tells the backend that this phone has opened a content, so that it no longer counts as new here. */
export function leaveFootprint(footprint: Footprint, { asUser = false } = {}): void {
  const send = asUser ? setLoginDeviceFoot : setDeviceFoot
  send({ ...footprint, deviceId: deviceUniqueId() }).catch(() => {})
}

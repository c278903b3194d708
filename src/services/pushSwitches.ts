import type { PushSwitches } from '@/api/records/account'
import { getPushInfo } from '@/api/userApi'

/** What holds for users who have never changed a switch: the backend has no record of them yet. */
const allOn: PushSwitches = {
  id: 0,
  systemSwitch: 0,
  activitySwitch: 0,
  courseSwitch: 0,
  momentSwitch: 0,
  dailySwitch: 0,
}

export const pushSwitches = async (): Promise<PushSwitches> => (await getPushInfo()).data ?? allOn

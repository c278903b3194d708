import { useAppStore, type PlayTimer } from '@/store'
import { storage } from '@/store/storage'

/** How long the voice goes on, in seconds. */
export const sleepTimes = { 不开启: 0, '30分钟': 1799, '60分钟': 3599 } satisfies Partial<Record<PlayTimer, number>>
export type SleepChoice = keyof typeof sleepTimes

let endsAt = 0

export function resetTimer(): void {
  const store = useAppStore()
  if (store.audioTimer) clearInterval(store.audioTimer)
  store.setTimer(null)
  store.setAudioTimedTime(0)
  choose('不开启')
}

/** Stores the choice, too: the rule for a restart after an hour in the background reads it. */
function choose(label: SleepChoice): void {
  useAppStore().setPlayTimerVal(label)
  storage.set('playTimerVal', label)
}

/** Timers are slow while the app is hidden, so the player's events call this too. */
export function lookAtTimer(end: () => void): void {
  const store = useAppStore()
  if (!store.audioTimer) return
  const left = Math.round((endsAt - Date.now()) / 1000)
  store.setAudioTimedTime(left)
  if (left > 0) return
  resetTimer()
  end()
}

export function changeTimer(label: SleepChoice, end: () => void): void {
  const store = useAppStore()
  resetTimer()
  if (!sleepTimes[label]) return
  choose(label)
  endsAt = Date.now() + sleepTimes[label] * 1000
  store.setAudioTimedTime(sleepTimes[label])
  store.setTimer(setInterval(() => lookAtTimer(end), 1000))
}

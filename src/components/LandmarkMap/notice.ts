import type { Loading } from './useLandmarkPoints'
import type { Opening } from './useOpening'

/** What the map says to those who wait. */
export interface Notice {
  kind: 'loading' | 'failed' | 'absent'
  text: string
  /** It tells of a landmark, which one can do without. */
  canClose?: boolean
}

/** The landmark asked for comes first, but it waits for the map's points too. */
export function noticeOf(opening: Opening | null, points: Loading): Notice | null {
  const { step, name = '地标' } = opening ?? {}
  if (step === 'failed') return { kind: 'failed', text: `${name}加载失败`, canClose: true }
  if (points === 'failed') return { kind: 'failed', text: '地标加载失败' }
  if (step === 'unplaced' && points === 'done') return { kind: 'absent', text: `地图上没有${name}`, canClose: true }
  if (step === 'loading' || step === 'unplaced') return { kind: 'loading', text: `正在加载${name}` }
  return points === 'loading' ? { kind: 'loading', text: '正在加载地标' } : null
}

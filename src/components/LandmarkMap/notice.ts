import type { Loading } from './useLandmarkPoints'
import type { Opening } from './useOpening'

/** The line over the map that tells what the user waits for, or what did not come. */
export interface Notice {
  kind: 'loading' | 'failed' | 'absent'
  text: string
  /** The notice is about a single landmark, and the user can go on without it. */
  canClose?: boolean
}

/** The landmark being opened comes first. Whether the map has a place for it is known only with the points. */
export function noticeOf(opening: Opening | null, points: Loading): Notice | null {
  const { step, name = '地标' } = opening ?? {}
  if (step === 'failed') return { kind: 'failed', text: `${name}加载失败`, canClose: true }
  if (points === 'failed') return { kind: 'failed', text: '地标加载失败' }
  if (step === 'unplaced' && points === 'done') return { kind: 'absent', text: `地图上没有${name}`, canClose: true }
  if (step === 'loading' || step === 'unplaced') return { kind: 'loading', text: `正在加载${name}` }
  return points === 'loading' ? { kind: 'loading', text: '正在加载地标' } : null
}

/*
 * Pairs each landmark with each title, so a landmark gets eleven moments that share its scenery
 * and differ in light.
 */
import { landmarks, type LandmarkKey } from './landmarks'
import { lightsAt } from './landmarks/lightsAt'
import type { Moment } from './moments'
import { numbered } from './numbered'
import type { View } from './pictures'

const titles = [
  '绕远路遇见的风景',
  '它比我先到',
  '等风停',
  '一串不认识的脚印',
  '回头看的那一眼，比照片好看',
  '只剩一格电也要拍',
  '蹲了两个小时，只为这一秒',
  '跟向导学的认路法',
  '没有信号的一天',
  '最后一个离开的人',
  '第一次早起没有后悔',
]

/** Moments with titles that fit every landmark. */
export const visitorMoments = numbered(50_001, {
  ...Object.fromEntries(
    Object.entries(landmarks).flatMap(([at, landmark]) =>
      titles.map((title, index): [string, Moment] => {
        const lights = lightsAt(landmark)
        const [, far, near] = landmark.view
        // The lights start over when they run out: with three lights, index 4 takes light 4 % 3 =
        // 1.
        const own = [lights[index % lights.length], far, near] as View
        return [`${at} ${index}`, { title, at: at as LandmarkKey, view: own }]
      }),
    ),
  ),
})

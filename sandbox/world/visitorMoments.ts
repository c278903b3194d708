import type { Light } from '../pictures'
import { landmarks, type LandmarkKey } from './landmarks'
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
const lights: Light[] = ['dawn', 'day', 'gold', 'dusk', 'mist', 'night']

/** Moments with titles that fit every landmark. */
export const visitorMoments = numbered(50_001, {
  ...Object.fromEntries(
    Object.entries(landmarks).flatMap(([at, { view }]) =>
      titles.map((title, index): [string, Moment] => {
        const own = [lights[index % lights.length], view[1], view[2]] as View
        return [`${at} ${index}`, { title, at: at as LandmarkKey, view: own }]
      }),
    ),
  ),
})

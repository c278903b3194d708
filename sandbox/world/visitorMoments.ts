import type { Light } from '../pictures'
import { landmarks, type LandmarkKey } from './landmarks'
import type { Moment } from './moments'
import { numbered } from './numbered'
import type { View } from './pictures'

const titles = [
  '走错路遇见的风景',
  '它比我先到',
  '等风停',
  '雪地里的一行脚印',
  '回头看的那一眼，比照片好看',
  '手冻僵了也要拍',
  '蹲了两个小时，只为这一秒',
  '和老乡学的认路法',
  '没有信号的一天',
  '最后一班车',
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

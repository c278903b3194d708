import type { Light } from '../pictures'
import { landmarks, type LandmarkKey } from './landmarks'
import { numbered } from './numbered'
import type { View } from './pictures'

/** What users show of their trips. */
export interface Moment {
  title: string
  at: LandmarkKey
  view: View
  isFilm: boolean
}

/** The place as it looked in that light. */
const seen = (at: LandmarkKey, light: Light, title: string, isFilm = false): Moment => {
  const [, ...rest] = landmarks[at].view
  return { title, at, view: [light, ...rest] as unknown as View, isFilm }
}
const filmed = (at: LandmarkKey, light: Light, title: string) => seen(at, light, title, true)

export const moments = numbered(
  7001,
  Object.fromEntries(
    [
      filmed('qinghaiLake', 'gold', '黑马河的日出，冻得手抖也值得'),
      seen('qinghaiLake', 'day', '渔鸥站在护栏上，一点不怕人'),
      seen('qinghaiLake', 'dusk', '骑到第三天，腿已经不是自己的'),
      seen('rainforest', 'dawn', '走上树冠走廊，脚下全是鸟叫'),
      filmed('rainforest', 'night', '夜观第一晚，数到七种蛙'),
      seen('rainforest', 'day', '向导说这棵望天树比他爷爷还老'),
      filmed('weizhou', 'gold', '它张嘴的时候，全船都不说话了'),
      seen('weizhou', 'day', '等了四个小时，看见一次背鳍'),
      seen('weizhou', 'dusk', '火山岩上的落日'),
      filmed('poyang', 'dawn', '雾里先听见翅膀，再看见天鹅'),
      seen('poyang', 'mist', '数到两千就放弃了'),
      seen('poyang', 'dusk', '最后一群鹤回来过夜'),
      seen('xixi', 'dawn', '带女儿认识了第一种鸟'),
      seen('xixi', 'gold', '小䴙䴘潜下去，猜它从哪里冒出来'),
      filmed('xixi', 'day', '下班路过，绿头鸭在吵架'),
      filmed('rongcheng', 'gold', '天鹅起飞要先跑二十步'),
      seen('rongcheng', 'dawn', '海草房的屋顶落了霜'),
      seen('rongcheng', 'day', '它们睡着的样子像一个个枕头'),
      seen('masaiMara', 'dawn', '司机先看见的，我找了五分钟'),
      filmed('masaiMara', 'dusk', '它从树上下来，走过我们的车'),
      seen('masaiMara', 'day', '中午的花豹，只剩一条尾巴'),
      filmed('southGeorgia', 'gold', '坐了十分钟，一只王企鹅来看我的鞋'),
      seen('southGeorgia', 'dawn', '棕色的大个子是还没换羽的孩子'),
      seen('southGeorgia', 'dusk', '几万只同时说话'),
    ].map((moment, place) => [place, moment]),
  ),
)

export const momentsAt = (key: LandmarkKey) => Object.values(moments).filter(({ at }) => at === key)

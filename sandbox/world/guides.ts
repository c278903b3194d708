/*
 * Sorts articles under the headings of a nature guide by their tags. Tags may serve several
 * guides, so an article can belong to more than one: '企鹅' leads to both birds and sea, '观鸟入门' to
 * both birds and tips.
 */
import { numbered } from './numbered'

/**
 * The satisfies check below holds entries to this shape without widening their keys to string, so
 * that GuideKey can name the individual guides.
 */
interface Guide {
  name: string
  icon: string
  /** The articles with one of these tags belong to the guide. */
  tags: string[]
}

/** The headings of a landmark's nature guide. */
export const guides = numbered(1, {
  birds: { name: '观鸟指南', icon: 'bird', tags: ['观鸟入门', '鸟类行为', '雁鸭类', '候鸟', '企鹅'] },
  mammals: { name: '兽类足迹', icon: 'paw-print', tags: ['哺乳动物', '大猫', '灵长类', '草原动物'] },
  sea: { name: '海洋生物', icon: 'fish', tags: ['海洋', '鲸豚', '企鹅'] },
  plants: { name: '植物图鉴', icon: 'plant', tags: ['植物'] },
  insects: { name: '昆虫小径', icon: 'butterfly', tags: ['昆虫'] },
  wetland: { name: '湿地生态', icon: 'drop', tags: ['湿地', '江河湿地', '滩涂', '生态', '雁鸭类'] },
  geology: { name: '地质故事', icon: 'mountains', tags: ['地质'] },
  volcano: { name: '火山地貌', icon: 'fire', tags: ['火山'] },
  stars: { name: '夜空观测', icon: 'moon-stars', tags: ['星空'] },
  tips: { name: '观察技巧', icon: 'binoculars', tags: ['观察技巧', '旅行准备', '观鸟入门', '行为', '声音'] },
  photo: { name: '摄影建议', icon: 'camera', tags: ['摄影', '延时', '慢镜头'] },
  family: { name: '亲子课堂', icon: 'backpack', tags: ['亲子', '行为'] },
} satisfies Record<string, Guide>)

export type GuideKey = keyof typeof guides

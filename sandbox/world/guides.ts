import { numbered } from './numbered'

/** The headings of a landmark's nature guide, each with its icon. */
export const guides = numbered(1, {
  birds: { name: '观鸟指南', icon: 'bird' },
  mammals: { name: '兽类足迹', icon: 'paw-print' },
  sea: { name: '海洋生物', icon: 'fish' },
  plants: { name: '植物图鉴', icon: 'plant' },
  insects: { name: '昆虫小径', icon: 'butterfly' },
  wetland: { name: '湿地生态', icon: 'drop' },
  geology: { name: '地质故事', icon: 'mountains' },
  volcano: { name: '火山地貌', icon: 'fire' },
  stars: { name: '夜空观测', icon: 'moon-stars' },
  tips: { name: '观察技巧', icon: 'binoculars' },
  photo: { name: '摄影建议', icon: 'camera' },
  family: { name: '亲子课堂', icon: 'backpack' },
})

export type GuideKey = keyof typeof guides

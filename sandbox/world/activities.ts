import type { ChecklistKey } from './checklists'
import { numbered } from './numbered'
import type { View } from './pictures'

/** A topic of the topics tab: collections to read and checklists to take along, under headings. */
export interface Activity {
  name: string
  remark: string
  view: View
  groups: [label: string, items: { collections?: string[]; checklists?: ChecklistKey[] }][]
}

const read = (...collections: string[]) => ({ collections })
const lists = (...keys: ChecklistKey[]) => ({ checklists: keys })

export const activities = numbered<string, Activity>(9601, {
  swanLakes: {
    name: '天鹅落脚的湖',
    remark:
      '每年十月，它们从西伯利亚飞来，在同一片浅水里过冬。这里有去湖边以前该读的文章，也有站在岸上时用得着的手册：哪一只是大天鹅，哪一只是小天鹅，哪一只其实是鹅。带上望远镜和一壶热茶，天亮以前到。',
    view: ['dusk', 'peaks', 'water', 'swan'],
    groups: [
      ['出发以前读', read('birds', 'travel', 'small')],
      [
        '湖边认得出',
        lists(
          'qinghaiBirds',
          'poyangWinter',
          'southernWetland',
          'northernWetland',
          'yellowSea',
          'zoigeMeadow',
          'yunnanBirds',
          'altai',
        ),
      ],
      ['风雪天在家读', read('mammals', 'land')],
    ],
  },
  owlNights: {
    name: '夜听林鸮',
    remark: '关掉手电，站着不动十分钟。森林会自己说话。',
    view: ['night', 'forest', 'ferns'],
    groups: [
      ['先学会听', read('birds')],
      ['夜里会遇见谁', lists('northeastForest', 'qinbaMountains')],
    ],
  },
  whaleSongs: {
    name: '远海鲸歌',
    remark: '一头座头鲸的歌，能传到几百公里以外。',
    view: ['day', 'cliffs', 'sea', 'whale'],
    groups: [
      ['从海面往下', read('sea')],
      ['船上带着它', lists('weizhou', 'coralReef', 'southernOcean', 'arctic')],
    ],
  },
  elephantRoads: {
    name: '象群远行',
    remark: '领头的老祖母记得四十年前的水源。',
    view: ['gold', 'savanna', 'grass', 'elephant'],
    groups: [
      ['跟着脚印走', read('mammals', 'travel')],
      ['路上的邻居', lists('eastAfrica', 'rainforest', 'southAsia')],
    ],
  },
  tigerTracks: {
    name: '雪地虎踪',
    remark: '看见它的人很少，看见它脚印的人多一些。',
    view: ['dawn', 'forest', 'snow', 'tiger'],
    groups: [
      ['兽迹入门', read('mammals')],
      ['林子里还有谁', lists('northeastForest', 'westSichuan', 'wildChina')],
    ],
  },
  camelBells: {
    name: '沙海驼铃',
    remark: '沙漠不空，只是都等到天黑才出门。',
    view: ['gold', 'dunes', 'sand', 'two-hump-camel'],
    groups: [
      ['风和沙的年纪', read('land')],
      ['沙漠里的活物', lists('desertLife')],
    ],
  },
})

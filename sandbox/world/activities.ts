/*
 * Holds the topics of the topics tab and the sections that arrange them. Each topic is written
 * with the small builders read and lists, whose results become the groups under its headings, and
 * the finished table goes through numbered with 9601. topicSections then refers to the topics by
 * key, so a topic has its text in one place and its position on the tab in another. At present
 * each of the twenty topics stands in exactly one section, and the keys under news repeat keys of
 * the same section.
 */
import type { ChecklistKey } from './checklists'
import { numbered } from './numbered'
import type { View } from './pictures'

/** A topic of the topics tab: collections to read and checklists to take along, under headings. */
export interface Activity {
  name: string
  remark: string
  /**
   * The light comes first, then the far and the near part of the scene. A fourth entry, the
   * animal, may be left out: swanLakes ends with a swan, while mangroveTides stops after the
   * water.
   */
  view: View
  /**
   * An ordered list of pairs, so the headings keep the order in which they are written. Both
   * fields of the second part are optional, and the groups below fill just one of them each. Code
   * that reads a group has to expect either field to be undefined.
   */
  groups: [label: string, items: { collections?: string[]; checklists?: ChecklistKey[] }][]
}

/**
 * Gathers its arguments into the collections field of a group: read('birds', 'travel') gives {
 * collections: ['birds', 'travel'] }. The names are keys of the table in collections.ts, but their
 * type is plain string, so the compiler accepts a misspelled one. Renaming a collection there
 * means a search for its key here.
 */
const read = (...collections: string[]) => ({ collections })
/**
 * The counterpart of read for checklists. Its arguments have the type ChecklistKey, so a key
 * outside that type is a compile error here.
 */
const lists = (...keys: ChecklistKey[]) => ({ checklists: keys })

/**
 * The key type is string, and the lists in topicSections are plain strings too. The compiler
 * therefore doesn't notice when a key there has no entry here. To rename or remove a topic such as
 * swanLakes, change its key in the keys of its section as well, and in news if it is listed there.
 */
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
          'altai',
          'wildChina',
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
    remark: '一头座头鲸的歌，能传到几十公里以外。',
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
  mangroveTides: {
    name: '红树林的潮水',
    remark: '退潮后两小时，泥滩上最热闹。',
    view: ['gold', 'hills', 'water'],
    groups: [['潮水以下', read('sea', 'land')]],
  },
  fireflyNight: {
    name: '萤火虫之夜',
    remark: '五月到六月，雨后闷热的晚上。别开手电。',
    view: ['night', 'forest', 'meadow'],
    groups: [['蹲下来看', read('small')]],
  },
  cityBirds: {
    name: '楼下就有十种鸟',
    remark: '从窗台开始，不用请假。',
    view: ['dawn', 'forest', 'meadow'],
    groups: [
      ['先认常见的', read('birds')],
      ['带着它下楼', lists('southernWetland')],
    ],
  },
  tidePools: {
    name: '退潮后的水洼',
    remark: '每个水洼都是一片小海。',
    view: ['day', 'cliffs', 'sand'],
    groups: [['海边入门', read('sea')]],
  },
  autumnLeaves: {
    name: '追着红叶往南走',
    remark: '九月在北方，十一月到江南，一年能看三次秋天。',
    view: ['gold', 'hills', 'meadow'],
    groups: [['出发以前', read('travel', 'small')]],
  },
  starCamp: {
    name: '一年里最黑的晚上',
    remark: '没有月亮，远离城市，眼睛要适应二十分钟。',
    view: ['night', 'peaks', 'grass'],
    groups: [['抬头以前读', read('land')]],
  },
  wetlandMorning: {
    name: '湿地的第一个小时',
    remark: '雾散以前，所有的声音都离你很近。',
    view: ['mist', 'hills', 'water', 'duck'],
    groups: [['听见它们', read('birds')]],
  },
  plateauRoad: {
    name: '高原公路边的邻居',
    remark: '停车熄火，等它们先过。',
    view: ['day', 'summits', 'grass', 'donkey'],
    groups: [
      ['认脚印', read('mammals')],
      ['路边遇见谁', lists('plateauMammals')],
    ],
  },
  rainforestNight: {
    name: '雨林的后半夜',
    remark: '蛙声停下来的那一刻，有什么正在走近。',
    view: ['night', 'forest', 'ferns', 'monkey'],
    groups: [['进雨林以前', read('small', 'travel')]],
  },
  seaIce: {
    name: '海冰上的脚印',
    remark: '冰是它们的路，也是餐桌。',
    view: ['dawn', 'summits', 'ice', 'penguin'],
    groups: [['往南往北', read('sea')]],
  },
  firstSnow: {
    name: '第一场雪以后',
    remark: '雪地是最诚实的日记本。',
    view: ['mist', 'forest', 'snow', 'rabbit'],
    groups: [['读懂脚印', read('mammals')]],
  },
  springFlowers: {
    name: '山坡上的春天',
    remark: '从山脚到山顶，可以看两个月。',
    view: ['day', 'karst', 'meadow', 'butterfly'],
    groups: [['花和虫', read('small')]],
  },
  desertBloom: {
    name: '沙漠开花的十天',
    remark: '种子等了三年，只为这场雨。',
    view: ['dusk', 'dunes', 'sand'],
    groups: [['风和沙', read('land')]],
  },
  bambooMist: {
    name: '竹林里的咬痕',
    remark: '断口齐不齐，说得出谁来过，也说得出是哪天。',
    view: ['mist', 'karst', 'ferns'],
    groups: [
      ['先认痕迹', read('mammals')],
      ['竹林里住着谁', lists('westSichuan', 'qinbaMountains')],
    ],
  },
})

/** The sections of the topics tab by the key of their heading: layout, activities, and which of these are new. */
export const topicSections: Record<string, { template: string; keys: string[]; news: string[] }> = {
  index_course_four: {
    template: 'template_3',
    keys: [
      'swanLakes',
      'owlNights',
      'whaleSongs',
      'elephantRoads',
      'tigerTracks',
      'camelBells',
      'mangroveTides',
      'fireflyNight',
    ],
    news: ['swanLakes', 'camelBells'],
  },
  index_course_third: {
    template: 'template_1',
    keys: ['wetlandMorning', 'cityBirds', 'tidePools', 'autumnLeaves', 'starCamp', 'firstSnow'],
    news: ['cityBirds'],
  },
  index_course_second: {
    template: 'template_2',
    keys: ['plateauRoad', 'rainforestNight', 'seaIce', 'springFlowers', 'desertBloom', 'bambooMist'],
    news: [],
  },
}

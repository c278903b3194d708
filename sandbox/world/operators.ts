/*
 * Describes the tour operators as plain data, from names and texts to the icons and landscape that
 * stand for them. `numbered` adds the ids by position, from 5501 for greenField to 5509 for
 * forestClass.
 */
import type { Subject } from '../pictures'
import { numbered } from './numbered'
import type { View } from './pictures'

/**
 * An entry as written in the table, without an id. `numbered` sets the id after copying the
 * record, so an id written here would be overwritten.
 */
export interface OperatorEntry {
  name: string
  /**
   * Written out separately, since it can't be derived from `name`: 蓝湾海洋课堂 belongs to
   * 蓝湾（北海）海洋文化有限公司.
   */
  legalName: string
  line: string
  /**
   * May contain line breaks, as for greenField and blueBay. A display that folds white space would
   * run the two parts together.
   */
  about: string
  specialties: string[]
  /**
   * Free text that mixes provinces, regions, countries and a continent, such as 东北 next to 挪威.
   * These are no keys of the landmark or country tables, so the compiler doesn't notice a misspelt
   * one.
   */
  areas: string[]
  /**
   * The number of pairs varies, from two for blueSheep to four for tundra, so a layout can't count
   * on a fixed length.
   */
  abilities: [icon: Subject, text: string][]
  /**
   * The name of a picture subject, not an address. The type rejects a name that isn't a Subject.
   */
  face: Subject
  /**
   * The entries here give light, far shape and ground only. An animal could follow as a fourth
   * part, if it fits the ground.
   */
  view: View
}

/**
 * Add new operators at the end: putting one before blueBay would move blueBay from 5502 to 5503
 * and break links to it. As the key type is string, a misspelt operator key compiles and gives
 * undefined at run time.
 */
export const operators = numbered<string, OperatorEntry>(5501, {
  greenField: {
    name: '青野自然学校',
    legalName: '青野（成都）自然教育有限公司',
    line: '慢一点，就看见了',
    about:
      '十二年前，三个中学老师带着二十个学生去看斑头雁，从此没有停下。现在我们有九位带队老师，每人每年至少用一个月做野外调查。\n一条路线带满十次，就交给当地的年轻人来带。',
    specialties: ['高原湖泊', '大熊猫栖息地', '青少年野外课'],
    areas: ['青海', '四川', '新疆', '法国南部'],
    abilities: [
      ['telescope', '每两人一副双筒望远镜'],
      ['notebook-with-decorative-cover', '自己编的野外手册'],
      ['compass', '带队老师都有野外急救证'],
      ['seedling', '每团种下自己的树'],
    ],
    face: 'bar-headed-goose',
    view: ['dawn', 'peaks', 'water'],
  },
  blueBay: {
    name: '蓝湾海洋课堂',
    legalName: '蓝湾（北海）海洋文化有限公司',
    line: '先听海，再下水',
    about:
      '我们和四个海洋研究站一起出海。客人拍到的背鳍和尾鳍，会进入研究站的照片档案；看到新的个体，可以给它起名字。\n不追、不喂、不摸，是写进合同里的。',
    specialties: ['观鲸', '海龟守护', '珊瑚礁潜水'],
    areas: ['广西', '印度尼西亚', '澳大利亚', '新西兰', '汤加'],
    abilities: [
      ['whale', '随船有鲸类研究员'],
      ['coral', '珊瑚老师每晚讲一课'],
      ['camera', '免费借水下相机'],
      ['books', '上岸后寄来观察报告'],
    ],
    face: 'whale',
    view: ['gold', 'cliffs', 'sea'],
  },
  firefly: {
    name: '萤火虫营地',
    legalName: '西双版纳萤火虫营地有限公司',
    line: '把夜晚还给孩子',
    about: '营地只有十四顶帐篷，晚上九点以后不开大灯。夜观分小队走，每队最多六个孩子，走得最慢的那个人走在最前面。',
    specialties: ['夜观', '昆虫', '亲子营地'],
    areas: ['云南', '墨西哥'],
    abilities: [
      ['flashlight', '头灯和雨靴都有儿童码'],
      ['magnifying-glass-tilted-left', '每个孩子一只放大镜'],
      ['tent', '帐篷里能听见蛙叫'],
    ],
    face: 'butterfly',
    view: ['night', 'forest', 'ferns'],
  },
  cloudBirders: {
    name: '云上观鸟会',
    legalName: '云上（昆明）文化旅行社有限公司',
    line: '架好望远镜再说话',
    about: '创始人记了一万四千天的鸟。我们只走自己熟的地方，每条路线出发前一周，都有人先去看一遍鸟在不在。',
    specialties: ['候鸟', '鸟类摄影', '新手友好'],
    areas: ['江西', '云南'],
    abilities: [
      ['telescope', '每四人一架单筒望远镜'],
      ['camera', '可借600毫米镜头'],
      ['bird', '最后一天交换鸟种名录'],
    ],
    face: 'bird',
    view: ['mist', 'hills', 'water'],
  },
  blueSheep: {
    name: '岩羊向导队',
    legalName: '杂多岩羊生态旅游专业合作社',
    line: '家就在雪豹隔壁',
    about: '二十二户牧民轮流接待，抽签决定谁家。收入的四成留给接待家庭和社区，用来修牛圈、赔偿被雪豹吃掉的牦牛。',
    specialties: ['雪豹', '高原', '社区接待'],
    areas: ['青海'],
    abilities: [
      ['goat', '向导从小在山上放羊'],
      ['teapot', '住牧民家，喝现打的酥油茶'],
    ],
    face: 'goat',
    view: ['gold', 'cliffs', 'grass'],
  },
  northern: {
    name: '北纬自然旅行',
    legalName: '北纬（哈尔滨）国际旅行社有限公司',
    line: '越冷，越热闹',
    about: '从兴安岭一直走到斯瓦尔巴，我们的路线都在北纬四十度以上。冬天出发的团，都配一名专门管保暖的领队。',
    specialties: ['雪地徒步', '极地航行', '草原生活'],
    areas: ['东北', '内蒙古', '挪威', '美国'],
    abilities: [
      ['scarf', '零下三十度的装备现场发'],
      ['hiking-boot', '雪鞋从儿童码到46码'],
      ['hot-beverage', '每两小时一次热饮'],
    ],
    face: 'deer',
    view: ['day', 'forest', 'snow'],
  },
  tundra: {
    name: '苔原远行',
    legalName: '苔原（北京）国际旅行社有限公司',
    line: '去远的地方，走近的路',
    about: '我们做长线，一年只出四十个团。出发前有两次线上课，回来以后有一次见面会，很多人就是在那里约好了下一次。',
    specialties: ['长线航行', '沙漠', '雨林'],
    areas: ['新疆', '内蒙古', '俄罗斯', '马来西亚', '南极', '厄瓜多尔'],
    abilities: [
      ['world-map', '每天晚上讲第二天的地图'],
      ['compass', '领队平均带队九年'],
      ['books', '船上有一间小图书室'],
      ['backpack', '行李有人驮，人只背水'],
    ],
    face: 'penguin',
    view: ['dusk', 'dunes', 'sand'],
  },
  savanna: {
    name: '稀树草原旅行社',
    legalName: '稀树草原（上海）国际旅行社有限公司',
    line: '每个人都靠窗',
    about: '车上只卖靠窗的位子，所以我们的车总是空着一半。向导都是本地人，中文是跟着一拨一拨的客人学会的。',
    specialties: ['大迁徙', '大猫', '研究站'],
    areas: ['坦桑尼亚', '肯尼亚', '博茨瓦纳', '尼泊尔', '印度'],
    abilities: [
      ['elephant', '认得三百多头大象'],
      ['camera', '车上备摄影沙袋'],
      ['tent', '营地跟着兽群走'],
    ],
    face: 'zebra',
    view: ['gold', 'savanna', 'grass'],
  },
  forestClass: {
    name: '林间课堂',
    legalName: '林间课堂（杭州）教育科技有限公司',
    line: '第一次，也看得懂',
    about: '给从来没有看过鸟的人开的课。不背名字，先学会安静地站五分钟。周末出发，当天或者第二天就回家。',
    specialties: ['零基础', '亲子', '周末'],
    areas: ['浙江', '山东'],
    abilities: [
      ['duck', '从小区里的鸟讲起'],
      ['pencil', '画下来，就记住了'],
    ],
    face: 'duck',
    view: ['dawn', 'forest', 'meadow'],
  },
})

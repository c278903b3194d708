/*
 * Turns a hand-written table of titles by landmark into numbered moments and chooses the pictures
 * for each. The rows of byPlace are flattened into `list`, keyed by title and numbered from 7001.
 * Covers, forms and the extra pictures are then computed from a moment's id and view, without
 * stored state, so the same moment gets the same pictures on each call.
 */
import { filmOf, type FilmKey } from './films'
import type { LandmarkKey } from './landmarks'
import { numbered, type Numbered } from './numbered'
import { picture, type View } from './pictures'
import type { Form, Light } from '../pictures'

/** A picture or film that users post from a trip. */
export interface Moment {
  /**
   * Also the key of the moment in `moments`, and the key by which writtenOf looks up its text.
   * Renaming a title here without renaming it there leaves the moment with an empty text.
   */
  title: string
  at: LandmarkKey
  /**
   * Films have one too, copied from their film record, so code that reads the light or the ground
   * needs no special case.
   */
  view: View
  /**
   * Set for films only. coverOf and writtenOf test it to tell a film from a picture.
   */
  film?: FilmKey
}

/**
 * A string in second place names a film, an array is the view of a picture.
 */
type Row = [title: string, picture: View | FilmKey]

/**
 * Order matters, because ids follow from it: the rows of qinghaiLake get 7001 to 7003 and zoige
 * starts at 7004. A row added in the middle moves the ids of all later moments, and with them
 * their forms and the number of their pictures. The table is Partial, so a landmark may have no
 * rows.
 */
const byPlace: Partial<Record<LandmarkKey, Row[]>> = {
  qinghaiLake: [
    ['黑马河的日出', 'plateauLake'],
    ['天鹅离我们很近', ['day', 'summits', 'water', 'swan']],
    ['骑到第三天的腿', ['dusk', 'summits', 'meadow']],
  ],
  zoige: [
    ['牦牛过马路', 'yak'],
    ['雨停后的花湖', ['mist', 'hills', 'water']],
    ['草里全是花', ['day', 'hills', 'meadow']],
  ],
  rainforest: [
    ['树冠上的早晨', ['dawn', 'forest', 'ferns']],
    ['夜观数到七种蛙', 'frogs'],
    ['猕猴比我早起', ['day', 'forest', 'ferns', 'monkey']],
  ],
  elephantValley: [
    ['它们从脚下走过', 'elephantRoadFilm'],
    ['等了一个下午', ['gold', 'forest', 'ferns']],
    ['小象在最中间', ['day', 'forest', 'grass', 'elephant']],
  ],
  weizhou: [
    ['全船都不说话了', 'whale'],
    ['四小时换一个背鳍', ['day', 'cliffs', 'sea', 'whale']],
    ['火山岩上的落日', ['dusk', 'cliffs', 'sea']],
  ],
  liRiver: [
    ['兴坪的早雾', ['mist', 'karst', 'water']],
    ['竹筏惊起一对鸭', 'duck'],
    ['山的倒影更清楚', ['gold', 'karst', 'water']],
  ],
  poyang: [
    ['雾里先听见翅膀', 'swan'],
    ['数到两千就放弃', ['day', 'hills', 'water', 'swan']],
    ['最后一群回来了', ['dusk', 'hills', 'water', 'bean-goose']],
  ],
  hohXil: [
    ['它非要跑到前面', ['gold', 'summits', 'grass', 'donkey']],
    ['下车只敢走慢步', ['day', 'summits', 'meadow']],
    ['远处一串小黑点', ['dawn', 'summits', 'grass', 'yak']],
  ],
  angsai: [
    ['第五天终于看见', ['dusk', 'cliffs', 'grass', 'snow-leopard']],
    ['岩羊先发现了它', 'leopardWaitFilm'],
    ['牧民家的早饭', ['dawn', 'cliffs', 'meadow']],
  ],
  jiuzhaigou: [
    ['没有风的一小时', ['dawn', 'peaks', 'water']],
    ['红叶落进湖里', 'lake'],
    ['下了今年第一场雪', ['day', 'peaks', 'snow']],
  ],
  changbai: [
    ['天池只露了三分钟', 'lake'],
    ['脸颊塞得鼓鼓的', ['gold', 'forest', 'meadow', 'chipmunk']],
    ['走过岳桦林', ['day', 'forest', 'meadow']],
  ],
  tigerLeopardPark: [
    ['比我的手套还大', ['day', 'forest', 'snow']],
    ['红外相机里的它', 'tigerTrackFilm'],
    ['零下三十度的鼻子', ['dawn', 'forest', 'snow']],
  ],
  wolong: [
    ['量了一下午咬痕', ['mist', 'forest', 'ferns']],
    ['箭竹比人还高', 'bird'],
    ['巡护员的晚饭', ['dusk', 'forest', 'meadow']],
  ],
  hulunbuir: [
    ['马群过河', 'horse'],
    ['学会了搭蒙古包', ['gold', 'hills', 'grass']],
    ['被一匹小马跟着走', ['day', 'hills', 'meadow', 'horse']],
  ],
  badainJaran: [
    ['爬上来用了两小时', ['gold', 'dunes', 'sand']],
    ['沙子真的会响', 'dunes'],
    ['骆驼比我认路', ['dusk', 'dunes', 'sand', 'two-hump-camel']],
  ],
  tarimPoplars: [
    ['昨天还是绿的', ['gold', 'dunes', 'water']],
    ['一棵树两种叶子', ['day', 'dunes', 'grass']],
    ['河边没有第二个人', ['dusk', 'dunes', 'water']],
  ],
  wuzhizhou: [
    ['第一次看见珊瑚', 'turtle'],
    ['穿短袖过冬天', ['gold', 'cliffs', 'sand']],
    ['水下的早高峰', ['dawn', 'cliffs', 'sea']],
  ],
  baihualing: [
    ['鸟比镜头还近', 'bird'],
    ['棚子里坐了六小时', ['mist', 'forest', 'ferns']],
    ['樱桃花开的那周', ['dawn', 'forest', 'meadow', 'sunbird']],
  ],
  namtso: [
    ['冻着手拍到的银河', ['night', 'summits', 'water']],
    ['冰块堆到了岸上', 'ice'],
    ['羊群走过湖边', ['gold', 'summits', 'meadow', 'ewe']],
  ],
  huangshan: [
    ['雪后第二天的云', ['dawn', 'peaks', 'snow']],
    ['松针上全是雾凇', ['mist', 'peaks', 'snow']],
    ['爬到腿抖也值得', ['gold', 'peaks', 'snow']],
  ],
  xixi: [
    ['女儿认识的第一种', ['dawn', 'hills', 'water', 'duck']],
    ['下班路过看吵架', ['dusk', 'hills', 'water', 'duck']],
    ['柿子留给鸟吃', ['day', 'hills', 'meadow', 'black-bird']],
  ],
  rongcheng: [
    ['起飞要跑二十步', 'swan'],
    ['海草房落了霜', ['dawn', 'cliffs', 'meadow']],
    ['睡着像一个枕头', ['day', 'cliffs', 'ice', 'swan']],
  ],
  yuanyang: [
    ['等日出等到手冰凉', ['dawn', 'hills', 'water']],
    ['水牛走得很慢', ['day', 'hills', 'water', 'water-buffalo']],
    ['田埂只有一脚宽', ['mist', 'hills', 'water']],
  ],
  serengeti: [
    ['望不到队伍的尾巴', 'migrationFilm'],
    ['早餐在车顶上吃', ['dawn', 'savanna', 'grass']],
    ['长颈鹿也来看热闹', ['day', 'savanna', 'meadow', 'giraffe']],
  ],
  masaiMara: [
    ['司机先看见尾巴', ['dawn', 'savanna', 'grass', 'leopard']],
    ['它走过我们的车', 'leopard'],
    ['雨来得很快', ['mist', 'savanna', 'grass']],
  ],
  amboseli: [
    ['雪山出来了十分钟', 'elephant'],
    ['祖孙三代排着队', ['gold', 'savanna', 'grass', 'elephant']],
    ['中午全在泡澡', ['day', 'savanna', 'water', 'elephant']],
  ],
  husavik: [
    ['水雾飘到了脸上', 'whale'],
    ['老木船没有声音', ['day', 'summits', 'sea']],
    ['夜里十一点的太阳', ['gold', 'summits', 'sea']],
  ],
  skjervoy: [
    ['背鳍比我还高', ['dusk', 'summits', 'sea', 'orca']],
    ['靠岸就下雪了', ['night', 'summits', 'snow']],
    ['只有三小时的蓝', ['mist', 'summits', 'sea']],
  ],
  jigokudani: [
    ['它闭着眼睛不理人', 'monkey'],
    ['雪下到看不清路', ['mist', 'forest', 'snow']],
    ['走一小时才到', ['dawn', 'forest', 'snow']],
  ],
  danum: [
    ['它回头看了我一眼', 'orangutanBedFilm'],
    ['蚂蟥比我积极', ['day', 'forest', 'ferns']],
    ['雨下了整整一夜', ['mist', 'forest', 'ferns']],
  ],
  heronIsland: [
    ['红光下的半小时', ['night', 'cliffs', 'sand', 'turtle']],
    ['第一只爬到海里了', 'hatchlingsFilm'],
    ['白天就泡在水里', ['day', 'cliffs', 'sea']],
  ],
  kaikoura: [
    ['哼歌它真的会回来', 'dolphinMorningFilm'],
    ['抬头就是雪山', ['day', 'peaks', 'sea']],
    ['抹香鲸翘起了尾巴', ['gold', 'peaks', 'sea', 'whale']],
  ],
  southGeorgia: [
    ['它来看我的鞋', 'penguin'],
    ['棕色的是孩子', ['dawn', 'summits', 'snow', 'penguin']],
    ['几万只一起说话', ['mist', 'summits', 'snow', 'penguin']],
  ],
  antarcticPeninsula: [
    ['它只抬了一下头', ['day', 'peaks', 'ice', 'weddell-seal']],
    ['听冰冒气泡', 'ice'],
    ['蓝得不像真的', ['gold', 'peaks', 'ice']],
  ],
  yellowstone: [
    ['堵车因为一头牛', 'bison'],
    ['眉毛上结了冰', ['dawn', 'peaks', 'snow', 'bison']],
    ['喷了整整四分钟', ['mist', 'peaks', 'water']],
  ],
  galapagos: [
    ['它走一步我走三步', 'tortoise'],
    ['第四座岛的早晨', ['dawn', 'hills', 'sea']],
    ['泡在泥里不动', ['mist', 'hills', 'grass', 'tortoise']],
  ],
  uyuni: [
    ['走在天上', 'plateauLake'],
    ['满地都是六边形', ['day', 'summits', 'snow']],
    ['星星在脚下', ['night', 'summits', 'water']],
  ],
}

/**
 * Object.entries types the place as a plain string, hence the cast to LandmarkKey below.
 */
const list = Object.entries(byPlace).flatMap(([place, rows]) =>
  rows.map(([title, shown]): Moment => {
    // 'plateauLake' gives a film key plus that film's view, while ['day', 'summits', 'water',
    // 'swan'] is used as the view itself and `film` stays absent.
    const film = typeof shown === 'string' ? { film: shown, view: filmOf(shown).view } : { view: shown }
    return { title, at: place as LandmarkKey, ...film }
  }),
)

/**
 * Titles must be unique across all places. With a repeated title, the later moment would take the
 * earlier one's position, one of them would be lost and the ids after the gap would shift.
 */
export const moments: Numbered<string, Moment> = numbered(
  7001,
  Object.fromEntries(list.map((moment) => [moment.title, moment])),
)

/**
 * Goes through the whole table on each call and keeps the order of ids. A landmark without rows
 * gives an empty array.
 */
export const momentsAt = (place: LandmarkKey) => Object.values(moments).filter(({ at }) => at === place)

/**
 * The remainder of the id picks the form: 7001 % 3 is 2, so 'wide', then 7002 is 'tall' and 7003
 * 'square'. Reordering these changes the covers everywhere.
 */
const forms = ['tall', 'square', 'wide'] as const
/** The form of a moment's cover, the same in every list. */
export const formOf = (id: number): Form => forms[id % forms.length]!

/** A film's cover is its first picture. */
export const coverOf = ({ id, view, film }: Moment & { id: number }, form?: Form): string =>
  picture(view, film ? filmOf(film).seed : id, form)

/**
 * The order counts, since picturesOf takes lights from the front.
 */
const laterLights: Light[] = ['day', 'gold', 'mist']

/** The cover, and up to three more pictures of the same place in a later light. */
export function picturesOf(moment: Moment & { id: number }): string[] {
  const { id, view } = moment
  // Leaves out the light, which is replaced below, and the animal, so the extra pictures show the
  // bare place.
  const [, far, near] = view
  // The id decides how many lights are taken, from 0 to 3. 7002 % 4 is 2, which takes 'day' and
  // 'gold'; its view is already in 'day', so only 'gold' remains. 7004 % 4 is 0, so that moment
  // has just its cover.
  const later = laterLights.slice(0, id % (laterLights.length + 1)).filter((light) => light !== view[0])
  // `place` moves the form on by one for each further picture, starting from the cover's own form.
  const others = later.map((light, place) => picture([light, far, near] as View, id, formOf(id + place)))
  // The cover comes first, so the list is never empty.
  return [coverOf(moment, formOf(id)), ...others]
}

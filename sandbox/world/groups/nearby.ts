/*
 * Supplies the groups for the labels city, plants and rocks, built with the group helper so that a
 * row stays compact: name, tags, view, then headings with their references. The table is plain
 * data that index.ts spreads after water and wild, which puts these groups last in the merged
 * table. Their order here, both of labels and of groups within a label, is the order in which they
 * are handed on for numbering.
 */
import { group, type GroupsByLabel } from './group'

/**
 * The same content may appear in several groups, as a heading belongs to the entry and not to the
 * content: under rocks, the landmark wulingyuan is '这一片却是砂岩' in one group and '另一种站着的石头' in
 * another. The fourth part of a view, the subject, may be left out, as in ['gold', 'peaks',
 * 'water']. The label rocks and { map: 'rocks' } share a word but belong to different key types,
 * so renaming one does not affect the other.
 */
export const nearby: GroupsByLabel = {
  city: [
    group('楼下的五种鸟叫', ['城市', '观鸟入门'], ['dawn', 'forest', 'meadow', 'black-bird'], {
      闭上眼睛先听: { course: 'fiveCalls' },
      再买一副望远镜: { course: 'firstBinoculars' },
      周末走远一站地铁: { landmark: 'xixi' },
      把第一只拍给大家看: { topic: 'firstBird' },
    }),
    group('公园池塘观察课', ['城市', '亲子'], ['dusk', 'hills', 'water', 'duck'], {
      从绿脑袋开始认: { landmark: 'xixi' },
      带上一本空白本子: { course: 'natureNotes' },
      睁一只眼闭一只眼: { course: 'mallardSleep' },
    }),
    group('和孩子做一本自然笔记', ['亲子', '自然笔记'], ['day', 'hills', 'meadow', 'butterfly'], {
      只记三样就够了: { course: 'natureNotes' },
      每个月回来看一次: { topic: 'sameTree' },
      蜜蜂在说花的方向: { course: 'beeDance' },
      寄给画博物画的老师: { topic: 'childNotes' },
    }),
    group('小区里的夜行客', ['城市', '夜观'], ['gold', 'forest', 'meadow', 'hedgehog'], {
      头顶有双不动的眼睛: { course: 'owlNeck' },
      留一堆落叶给它: { course: 'autumnHedgehog' },
      关灯才看得见的光: { course: 'fireflies' },
    }),
  ],
  plants: [
    group('一场霜以后', ['秋色', '徒步'], ['gold', 'peaks', 'water'], {
      红色是树的防晒霜: { course: 'redLeaves' },
      几天里全部变黄: { landmark: 'tarimPoplars' },
      行李让马来驮: { trip: 'kanasWalk' },
      倒影比山更清楚: { landmark: 'jiuzhaigou' },
    }),
    group('雨林里的房客和房东', ['植物', '雨林'], ['dawn', 'forest', 'ferns'], {
      从一粒鸟粪开始: { course: 'stranglerFig' },
      高过二十层楼的树: { landmark: 'rainforest' },
      怎样舒服地淋雨: { course: 'rainforestPacking' },
    }),
    group('蝴蝶压弯了树枝', ['昆虫', '迁徙'], ['gold', 'forest', 'ferns', 'monarch-butterfly'], {
      像长满橙色的叶子: { landmark: 'monarchReserve' },
      停在手臂上吸盐: { landmark: 'iguazu' },
      一趟来回走四代: { course: 'monarchRelay' },
      另一种不用眼睛的导航: { course: 'beeDance' },
    }),
    group('草原从六月开始', ['草原', '夏季'], ['gold', 'hills', 'grass', 'horse'], {
      草刚长到马膝盖: { landmark: 'hulunbuir' },
      海拔再高一点还有花: { landmark: 'zoige' },
      帮牧民搬一次家: { trip: 'hulunbuirHerding' },
    }),
    group('竹子开花以后', ['植物', '大熊猫'], ['day', 'forest', 'ferns'], {
      整片山坡一起老去: { course: 'bambooFlower' },
      同一片山里还有谁: { list: 'westSichuan' },
      拿竹子的特殊手势: { course: 'pandaThumb' },
    }),
    group('稻田不只长稻子', ['梯田', '水鸟'], ['gold', 'hills', 'water', 'water-buffalo'], {
      装着整座山的水: { landmark: 'yuanyang' },
      田里有鸟在化妆: { course: 'ibisPaint' },
      傍晚回村口过夜: { landmark: 'yangxian' },
    }),
  ],
  rocks: [
    group('山是从海里长出来的', ['喀斯特', '地质'], ['dusk', 'karst', 'water'], {
      三亿年前的贝壳: { course: 'karstSea' },
      这一片却是砂岩: { landmark: 'wulingyuan' },
      坐在江边看两遍山: { landmark: 'liRiver' },
      有的山还泡在海里: { landmark: 'rajaAmpat' },
    }),
    group('火山睡着的时候', ['火山', '地质'], ['night', 'peaks', 'water'], {
      地下的水壶在烧: { course: 'hotSpring' },
      野牛住在火山口上: { landmark: 'yellowstone' },
      火山顶上装着天池: { landmark: 'changbai' },
      火山堆出来的岛: { landmark: 'galapagos' },
    }),
    group('盐也会变成镜子', ['湖泊', '星空'], ['dusk', 'peaks', 'water'], {
      天和地分不出边: { landmark: 'uyuni' },
      只进不出的湖: { landmark: 'namtso' },
      沙漠里也有咸水湖: { landmark: 'badainJaran' },
    }),
    group('松树长在石缝里', ['花岗岩', '冬季'], ['night', 'peaks', 'snow'], {
      根会一点点溶开石头: { landmark: 'huangshan' },
      另一种站着的石头: { landmark: 'wulingyuan' },
      更多会讲故事的石头: { map: 'rocks' },
    }),
  ],
}

/*
 * Holds editorial groups as plain data, filed under theme labels such as migration, lakes and
 * cats. A group pairs a name, tags and a view with entries, and an entry maps a heading to one
 * piece of content held in another table. The literals are written out in full instead of going
 * through the group helper, and the GroupsByLabel annotation checks labels, views and content keys
 * at compile time.
 */
import type { GroupsByLabel } from './group'

/**
 * The names here also occur in water.ts or wild.ts under the same labels, but with other tags,
 * views or entries, so an edit in one place does not carry over to the other. Within entries the
 * property name chooses the content table: { course: 'liRiverWaterbirds' } must be a key of the
 * courses, { map: 'birding' } one of the theme maps. Headings are object keys, so they must differ
 * within a group.
 */
export const birdsAndWater: GroupsByLabel = {
  migration: [
    {
      name: '跟着鸟鸣去旅行',
      tags: ['观鸟入门', '江河湿地'],
      view: ['dawn', 'karst', 'water', 'duck'],
      entries: {
        跟着鸟鸣去旅行: { course: 'liRiverWaterbirds' },
        带上一份名单: { list: 'southernWetland' },
        哪里的鸟正热闹: { map: 'birding' },
        第一次不妨有人带: { trip: 'firstBirding' },
      },
    },
    {
      name: '冬天的湖是候鸟的客厅',
      tags: ['越冬候鸟', '冬季'],
      view: ['dusk', 'hills', 'water', 'swan'],
      entries: {
        水退了鸟来了: { landmark: 'poyang' },
        它们飞了多远: { course: 'craneJourney' },
        认一认这些客人: { list: 'poyangWinter' },
        三天看遍三种鹤: { trip: 'poyangSwans' },
      },
    },
  ],
  lakes: [
    {
      name: '青海湖的一年四季',
      tags: ['高原', '水鸟'],
      view: ['day', 'peaks', 'water', 'goose'],
      entries: {
        从湖边开始: { landmark: 'qinghaiLake' },
        鸟岛有多热闹: { course: 'birdIslandFilm' },
        湖上住着谁: { list: 'qinghaiBirds' },
        和观鸟老师绕一圈: { trip: 'qinghaiGeese' },
      },
    },
  ],
  cats: [
    {
      name: '草原上的大猫午睡指南',
      tags: ['大猫', '非洲'],
      view: ['gold', 'savanna', 'grass', 'leopard'],
      entries: {
        先抬头看树: { landmark: 'masaiMara' },
        午饭为什么挂在树上: { course: 'leopardLarder' },
        还有哪些地方能遇见: { map: 'bigCats' },
        四个人坐一辆车: { trip: 'maraCats' },
      },
    },
  ],
  ice: [
    {
      name: '一只王企鹅的二十四小时',
      tags: ['极地', '企鹅'],
      view: ['dawn', 'peaks', 'snow', 'penguin'],
      entries: {
        几万对父母在这里: { landmark: 'southGeorgia' },
        把声音开大: { course: 'penguinBeachFilm' },
        南大洋的邻居们: { list: 'southernOcean' },
      },
    },
  ],
  shore: [
    {
      name: '潮水退下去以后',
      tags: ['亲子', '赶海'],
      view: ['dusk', 'hills', 'sand', 'crab'],
      entries: {
        带孩子翻石头: { course: 'rockPools' },
        整片滩涂是红的: { landmark: 'redBeach' },
        把看见的画下来: { topic: 'childNotes' },
      },
    },
  ],
  whales: [
    {
      name: '在船头等一次呼吸',
      tags: ['观鲸', '海洋'],
      view: ['gold', 'cliffs', 'sea', 'whale'],
      entries: {
        离我们最近的大鲸: { landmark: 'weizhou' },
        看水柱就知道是谁: { course: 'spouts' },
        晕船的人也能去: { course: 'seasick' },
        跟研究员数背鳍: { trip: 'weizhouWhales' },
      },
    },
  ],
  nightForest: [
    {
      name: '雨林的夜班',
      tags: ['雨林', '夜观'],
      view: ['night', 'forest', 'ferns', 'owl'],
      entries: {
        天黑后再进林子: { trip: 'rainforestNight' },
        关掉手电等十分钟: { course: 'fireflies' },
        白天从头顶走过: { landmark: 'rainforest' },
      },
    },
  ],
}

/*
 * Holds the catalogue of physical goods as two literal tables, one priced in money and one that
 * also has a price in points, and merges them into a single numbered record. The keys of both
 * tables form the type by which other code names goods, so a wrong key in the list of first orders
 * fails to compile. The tables are plain data: the shop reads a `stock` from here through variants
 * and counts its own sales elsewhere, without writing to an entry. Each entry points to its
 * category by key.
 */
import type { Subject } from '../../pictures'
import { numbered, type Numbered } from '../numbered'
import type { Offer } from './offer'

/**
 * These keys are what `Goods.category` may hold, so renaming one makes the compiler report each
 * entry that still uses the old key. The `as Subject` casts are needed because a bare string in
 * this literal would be inferred as `string`. The start number differs from the 60_101 that
 * `lineCategories` passes; keep the two ranges apart when either list grows.
 */
export const categories = numbered(60_001, {
  books: { name: '图书手帐', subject: 'books' as Subject },
  gear: { name: '户外装备', subject: 'backpack' as Subject },
  wear: { name: '穿戴', subject: 'scarf' as Subject },
  home: { name: '自然家居', subject: 'teapot' as Subject },
  kids: { name: '给孩子', subject: 'teddy-bear' as Subject },
  food: { name: '山野风味', subject: 'honey-pot' as Subject },
})

/**
 * The fields that entries use but that are not declared here, such as `name`, `price`, `stock` and
 * `choices`, come from `Offer`. `Trip` extends the same type, which is why the shop can put goods
 * and trips through the same steps for variants, cart and price. `subjects` is typed as a tuple
 * with a required first element, so an entry without a main picture does not compile.
 */
export interface Goods extends Offer {
  /**
   * A key such as 'gear', not the category's number or its Chinese name. Look it up in
   * `categories` to get those.
   */
  category: keyof typeof categories
  /**
   * The Chinese measure word for one piece, which depends on the article: 本 for a book, 双 for a
   * pair of shoes, 把 for a teapot or an umbrella.
   */
  unit: string
  /** The subjects of the pictures, the main picture first. */
  subjects: [Subject, ...Subject[]]
  /** Paragraphs of the description. */
  text: string[]
  /** The price in points, for goods of the points mall only. */
  points?: number
}

/**
 * Goods for money; none of them has `points`. `satisfies` checks each entry against `Goods` but
 * keeps the literal keys, which `GoodsKey` is built from; an annotation of `Record<string, Goods>`
 * would reduce them to `string`. The text in `soldOut` must use the same labels as `choices`. Its
 * parts stand in character order and not in the order of the choices: `hikingShoes` lists colour
 * before size, yet has '43,苔绿', and `tShirt` has 'S,江蓝'. The `sold` figure in an entry is fixed
 * data, unrelated to the map of the same name in `Shop`.
 */
const sold = {
  nightBook: {
    name: '夜行动物手绘观察手册',
    info: '二十四种夜里醒着的动物，从耳朵、眼睛和脚步声认起。',
    ...{ category: 'books', unit: '本', price: 68, was: 88, stock: 320, sold: 1286 },
    subjects: ['owl', 'bat', 'hedgehog', 'fox'],
    choices: { 装帧: { 布面精装: 0, 平装: -20 }, 附赠: { 附红光手电: 0, 不附手电: -10 } },
    text: [
      '天黑以后再翻开它。二十四种夜里醒着的动物，从耳朵、眼睛和脚步声认起。',
      '每一页右下角留了一块空白，给你写下遇见它的时间和地点。内页用不反光的纸，红光手电照着看，不晃眼，也不惊动它们。',
    ],
  },
  teapot: {
    name: '手作粗陶茶壶',
    info: '景德镇柴窑烧制，每一把的釉色都不相同。',
    ...{ category: 'home', unit: '把', price: 218, was: 268, stock: 36, sold: 214 },
    subjects: ['teapot', 'hot-beverage', 'herb'],
    choices: { 釉色: { 朱砂红: 0, 青灰: 0, 苔绿: 20 } },
    text: [
      '一把能带去露营的茶壶：壶身厚，耐得住炭火；提梁高，戴着手套也好拿。',
      '柴窑的火走到哪里，釉色就落在哪里。收到的那一把会和图片略有不同。',
    ],
  },
  scarf: {
    name: '植物染羊毛围巾',
    info: '茜草、板蓝根和核桃皮，一条围巾染三遍。',
    ...{ category: 'wear', unit: '条', price: 168, was: 198, stock: 90, sold: 532 },
    subjects: ['scarf', 'ewe', 'rose'],
    choices: { 颜色: { 茜草红: 0, 板蓝: 0, 核桃棕: 0 } },
    text: [
      '羊毛来自祁连山北麓，颜色来自植物：茜草的红、板蓝根的蓝、核桃皮的棕。',
      '手洗，平铺晾干。颜色会慢慢变浅，像秋天一样。',
    ],
  },
  whalePillow: {
    name: '布氏鲸抱枕',
    info: '按涠洲岛一头真实的布氏鲸做成，连背鳍的缺口都在。',
    ...{ category: 'kids', unit: '个', price: 128, was: 128, stock: 75, sold: 903 },
    subjects: ['whale', 'spouting-whale', 'coral'],
    choices: { 颜色: { 海蓝: 0, 浅灰: 0 }, 长度: { '60厘米': 0, '90厘米': 50 } },
    text: [
      '它有编号，也有名字。研究员靠背鳍后缘的缺口认出它，我们把那个缺口也缝了上去。',
      '每卖出一个，捐5元给北部湾鲸类监测。',
    ],
  },
  hikingShoes: {
    name: '低帮徒步鞋',
    info: '一天走二十公里的碎石路，脚踝还听你的。',
    ...{ category: 'gear', unit: '双', price: 468, was: 599, stock: 64, sold: 371 },
    subjects: ['hiking-boot', 'backpack', 'rock'],
    choices: { 颜色: { 沙色: 0, 苔绿: 0 }, 尺码: { 39: 0, 41: 0, 43: 0 } },
    soldOut: '43,苔绿',
    text: [
      '鞋底的齿深5毫米，湿石头上也站得住。鞋面拆自回收渔网，一双鞋用掉大约八个塑料瓶。',
      '尺码偏小，脚背高的请选大一码。',
    ],
  },
  binoculars: {
    name: '8×32观鸟望远镜',
    info: '八倍够看清眼圈，三百九十克不压脖子。',
    ...{ category: 'gear', unit: '台', price: 899, was: 1080, stock: 28, sold: 168 },
    subjects: ['telescope', 'bird', 'owl'],
    choices: { 套装: { 单机: 0, 含胸挂背带: 79 } },
    text: [
      '八倍的视野更稳，林子里的小鸟不容易跟丢。最近对焦1.8米，蝴蝶停在脚边也能看。',
      '充氮防水。冬天从室外进门，镜片不起雾。',
    ],
  },
  birdCards: {
    name: '城市常见鸟一百种卡片',
    info: '一面是鸟，一面是它的叫声写成的字。',
    ...{ category: 'kids', unit: '盒', price: 59, was: 59, stock: 410, sold: 2240 },
    subjects: ['bird', 'dove', 'black-bird', 'nest-with-eggs'],
    text: [
      '叫声没法画，就写下来：珠颈斑鸠是“咕咕—咕”，白头鹎是“巧克力，巧克力”。',
      '卡片过了塑，口袋里揣一天也不卷边。',
    ],
  },
  tent: {
    name: '两人三季帐篷',
    info: '外帐先搭，下雨天内帐也是干的。',
    ...{ category: 'gear', unit: '顶', price: 1280, was: 1580, stock: 19, sold: 86 },
    subjects: ['tent', 'flashlight', 'evergreen-tree'],
    choices: { 颜色: { 苔绿: 0, 沙色: 0 } },
    text: [
      '两根杆，四分钟。先搭外帐，再挂内帐，雨里也不慌。',
      '重1.9公斤，收起来和一瓶大可乐差不多。帐顶有一块纱窗，躺着能看见星星。',
    ],
  },
  headlamp: {
    name: '红白双光头灯',
    info: '看蛙、看星星、翻地图，都用红光。',
    ...{ category: 'gear', unit: '个', price: 119, was: 149, stock: 150, sold: 1120 },
    subjects: ['flashlight', 'frog', 'beetle'],
    text: ['动物大多看不见红光。夜观时先开红光走路，看清楚了，再关掉它听一会儿。', '充一次电，红光够用四十小时。'],
  },
  loupe: {
    name: '折叠放大镜',
    info: '十倍，黄铜外壳，挂在钥匙上。',
    ...{ category: 'kids', unit: '个', price: 45, was: 45, stock: 260, sold: 1875 },
    subjects: ['magnifying-glass-tilted-left', 'ant', 'lady-beetle'],
    text: ['把它贴近眼睛，再把叶子拿近。苔藓会变成一片森林。', '镜片是玻璃的，适合六岁以上的孩子。'],
  },
  honey: {
    name: '秦岭土蜂蜜',
    info: '一年只割一次，味道随那一年的花。',
    ...{ category: 'food', unit: '瓶', price: 98, was: 118, stock: 120, sold: 860 },
    subjects: ['honey-pot', 'honeybee', 'blossom'],
    choices: { 规格: { '250克': 0, '500克': 80 } },
    text: ['中华蜜蜂住在木桶里，采五倍子、漆树和野菊。霜降以后割蜜，留一半给它们过冬。', '低温会结晶，不影响食用。'],
  },
  tea: {
    name: '古树晒青茶',
    info: '景迈山的茶长在森林里，叶子上有蜘蛛和鸟。',
    ...{ category: 'food', unit: '饼', price: 158, was: 158, stock: 80, sold: 440 },
    subjects: ['herb', 'hot-beverage', 'deciduous-tree'],
    text: ['茶树不打药，虫子交给蜘蛛和鸟。泡开以后，叶边常有它们咬过的痕迹。', '每饼200克，越放越醇。'],
  },
  mushrooms: {
    name: '干牛肝菌',
    info: '香格里拉的松林，雨后第二天采。',
    ...{ category: 'food', unit: '袋', price: 76, was: 88, stock: 140, sold: 615 },
    subjects: ['brown-mushroom', 'evergreen-tree'],
    text: ['采的人用竹刀，只割不拔，明年原地还会长。', '温水泡二十分钟，泡菌的水别倒，煮汤最鲜。'],
  },
  seaMap: {
    name: '候鸟迁徙路线图',
    info: '九条路线，五千万只鸟，一张墙。',
    ...{ category: 'books', unit: '张', price: 88, was: 88, stock: 200, sold: 734 },
    subjects: ['world-map', 'goose', 'flamingo'],
    choices: { 尺寸: { '60×90厘米': 0, '90×135厘米': 60 } },
    text: [
      '从西伯利亚到澳大利亚，经过你家头顶的是哪一条？在地图上找到它，再在窗边等它。',
      '纸张厚实，背面印着三十六种水鸟的翅膀。',
    ],
  },
  pressBook: {
    name: '植物标本夹与空白册',
    info: '捡一片叶子，夹三天，贴进册子。',
    ...{ category: 'books', unit: '套', price: 79, was: 99, stock: 170, sold: 980 },
    subjects: ['notebook-with-decorative-cover', 'fallen-leaf', 'maple-leaf'],
    text: ['只捡落下来的。夹板用桦木，吸水纸可以晒干再用。', '册子有四十页，每页留了写地点、日期和天气的横线。'],
  },
  watercolours: {
    name: '十二色矿物水彩',
    info: '赭石、孔雀石、青金石，颜色从石头里来。',
    ...{ category: 'books', unit: '盒', price: 139, was: 169, stock: 95, sold: 402 },
    subjects: ['artist-palette', 'rock', 'butterfly'],
    text: ['每一格都写着矿石的名字和产地。画山用山的颜色。', '铁盒能装进口袋，附一支可以灌水的毛笔。'],
  },
  postcards: {
    name: '二十四节气明信片',
    info: '一张一种当季的生灵，写给远方的人。',
    ...{ category: 'books', unit: '套', price: 36, was: 36, stock: 520, sold: 3105 },
    subjects: ['envelope', 'cherry-blossom', 'cricket', 'dove'],
    text: ['惊蛰是蛙，芒种是萤火虫，大雪是松鼠的脚印。', '棉纸印刷，钢笔写字不洇。'],
  },
  windChime: {
    name: '落羽松风铃',
    info: '松果、陶片和一小截漂流木。',
    ...{ category: 'home', unit: '个', price: 66, was: 66, stock: 88, sold: 296 },
    subjects: ['wind-chime', 'evergreen-tree'],
    text: ['风大的时候响得慢，风小的时候响得细。', '材料都是捡来的，每一个长短不一。'],
  },
  birdHouse: {
    name: '山雀巢箱',
    info: '洞口28毫米，山雀进得去，麻雀进不去。',
    ...{ category: 'home', unit: '个', price: 135, was: 135, stock: 42, sold: 327 },
    subjects: ['nest-with-eggs', 'bird', 'baby-chick'],
    text: [
      '二月挂上，离地三米，洞口朝东南。第一年可能没有房客，别急。',
      '杉木没有上漆，雨水会把它变成灰色，鸟更喜欢。',
    ],
  },
  fern: {
    name: '桌面苔藓瓶',
    info: '一个月喷一次水，看它自己长。',
    ...{ category: 'home', unit: '瓶', price: 89, was: 109, stock: 55, sold: 688 },
    subjects: ['jar', 'potted-plant', 'snail'],
    choices: { 大小: { 小瓶: 0, 大瓶: 60 } },
    text: ['大灰藓、蕨和一块火山石。盖子留一条缝，玻璃上有水雾就不用管它。', '苔藓来自苗圃，不从山里挖。'],
  },
  cap: {
    name: '遮阳观鸟帽',
    info: '帽檐软，举望远镜不顶额头。',
    ...{ category: 'wear', unit: '顶', price: 98, was: 128, stock: 130, sold: 477 },
    subjects: ['billed-cap', 'bird'],
    choices: { 颜色: { 苔绿: 0, 沙色: 0, 灰褐: 0 } },
    text: ['颜色都选自秋天的芦苇荡：你不显眼，鸟就近一些。', '帽围可调，水洗不变形。'],
  },
  tShirt: {
    name: '江豚有机棉T恤',
    info: '胸口那道笑，是它天生的嘴角。',
    ...{ category: 'wear', unit: '件', price: 129, was: 129, stock: 210, sold: 1340 },
    subjects: ['t-shirt', 'dolphin'],
    choices: { 颜色: { 米白: 0, 江蓝: 0 }, 尺码: { S: 0, M: 0, L: 0, XL: 0 } },
    soldOut: 'S,江蓝',
    text: ['长江江豚只剩一千多头。每件T恤捐10元给长江的巡护员。', '有机棉，洗过两次以后更软。'],
  },
  umbrella: {
    name: '雨燕长柄伞',
    info: '撑开是一群雨燕，收起来是一根手杖。',
    ...{ category: 'wear', unit: '把', price: 149, was: 179, stock: 66, sold: 251 },
    subjects: ['umbrella', 'black-bird'],
    text: [
      '北京雨燕每年飞三万八千公里，几乎不落地。伞面印着它们掠过城楼的样子。',
      '伞骨用玻璃纤维，七级风翻过去还能翻回来。',
    ],
  },
  backpack: {
    name: '20升一日徒步包',
    info: '一瓶水、一件衣、一本图鉴，刚好。',
    ...{ category: 'gear', unit: '个', price: 329, was: 399, stock: 47, sold: 309 },
    subjects: ['backpack', 'compass', 'books'],
    choices: { 颜色: { 沙色: 0, 板蓝: 0 } },
    text: ['背面悬空，夏天后背不湿。侧袋放得下望远镜，走着也能抽出来。', '自带雨罩，藏在底部。'],
  },
  bearToy: {
    name: '秦岭大熊猫玩偶',
    info: '棕色的那一只，世上只见过十几次。',
    ...{ category: 'kids', unit: '个', price: 99, was: 99, stock: 160, sold: 1502 },
    subjects: ['teddy-bear', 'panda'],
    text: ['1985年，人们在佛坪第一次见到棕色的大熊猫。它叫丹丹。', '填充棉来自回收塑料瓶，可以整个放进洗衣机。'],
  },
} satisfies Record<string, Goods>

/**
 * Goods of the points mall: every entry has `points`, and its `price` equals `was`. The 300 points
 * of `badge` are tied to the first account, whose history has a change of -300 made 9.5 days ago,
 * the same age as the finished `badge` order among the first orders. Change these together, or a
 * new user's history no longer fits the order. `compass` costs 1500, more than the 1280 points a
 * new user starts with, so it can show a payment refused for lack of points. `shell` has a stock
 * of 0 and so shows goods that have run out.
 */
const exchanged = {
  badge: {
    name: '江豚珐琅徽章',
    info: '别在包上，走到哪里都笑着。',
    ...{ category: 'wear', unit: '枚', price: 29, was: 29, stock: 300, sold: 1640, points: 300 },
    subjects: ['dolphin', 'backpack'],
    text: ['长江江豚的嘴角天生上扬。徽章直径28毫米，背面两根针，不会转圈。'],
  },
  bookmark: {
    name: '羽毛金属书签',
    info: '一根银鸥的飞羽，压成黄铜。',
    ...{ category: 'books', unit: '枚', price: 25, was: 25, stock: 260, sold: 980, points: 240 },
    subjects: ['feather', 'books'],
    text: ['真的羽毛不能带走，就把它的纹路留在铜片上。'],
  },
  seeds: {
    name: '蝴蝶喜欢的花籽',
    info: '六种本土野花，撒在阳台也能等来蝴蝶。',
    ...{ category: 'home', unit: '包', price: 19, was: 19, stock: 480, sold: 2075, points: 180 },
    subjects: ['seedling', 'monarch-butterfly', 'blossom'],
    text: ['三月撒，七月开。先来的往往是菜粉蝶，别赶它。'],
  },
  mug: {
    name: '露营搪瓷杯',
    info: '磕掉一块瓷，就多一个故事。',
    ...{ category: 'home', unit: '只', price: 49, was: 49, stock: 140, sold: 722, points: 520 },
    subjects: ['hot-beverage', 'tent'],
    choices: { 图案: { 雪山: 0, 松林: 0 } },
    text: ['350毫升，能直接放在炉子上。杯底印着一句话：带走垃圾，留下脚印。'],
  },
  stickers: {
    name: '三十种海洋生物贴纸',
    info: '防水，贴在水壶上，洗一年不掉。',
    ...{ category: 'kids', unit: '包', price: 15, was: 15, stock: 600, sold: 3380, points: 120 },
    subjects: ['jellyfish', 'octopus', 'turtle', 'crab'],
    text: ['从浮游的水母到海底的章鱼，按它们住的深度排好。贴完就知道谁住楼上。'],
  },
  pencils: {
    name: '可以种的铅笔',
    info: '写短了，把它倒插进土里。',
    ...{ category: 'kids', unit: '盒', price: 32, was: 32, stock: 220, sold: 1190, points: 360 },
    subjects: ['pencil', 'seedling', 'sunflower'],
    text: ['笔尾的胶囊里有向日葵、罗勒和小番茄的种子。一盒六支。'],
  },
  calendar: {
    name: '自然日历2027',
    info: '每天一种当季的生灵，撕下来就是书签。',
    ...{ category: 'books', unit: '本', price: 78, was: 78, stock: 90, sold: 415, points: 880 },
    subjects: ['books', 'swan', 'maple-leaf'],
    text: ['三百六十五天，三百六十五种动物和植物，都写着这一天在哪里能遇见它们。'],
  },
  kite: {
    name: '雨燕风筝',
    info: '三级风就能上天，孩子也放得起来。',
    ...{ category: 'kids', unit: '只', price: 65, was: 65, stock: 70, sold: 268, points: 700 },
    subjects: ['kite', 'black-bird'],
    text: ['潍坊的师傅扎的，竹骨绢面，翅膀真的会扇。'],
  },
  compass: {
    name: '黄铜指南针',
    info: '手机没电的时候，它还知道北方。',
    ...{ category: 'gear', unit: '个', price: 118, was: 118, stock: 35, sold: 152, points: 1500 },
    subjects: ['compass', 'world-map'],
    text: ['盖子里刻着使用方法：放平，等它停，转动自己。'],
  },
  shell: {
    name: '海螺化石标本',
    info: '一亿年前，喜马拉雅还在海底。',
    ...{ category: 'home', unit: '枚', price: 88, was: 88, stock: 0, sold: 60, points: 960 },
    subjects: ['spiral-shell', 'rock'],
    text: ['来自公开出售的采石场，附一张地质年代卡片。'],
  },
} satisfies Record<string, Goods>

/**
 * The union of the literal keys of both tables. The list of first orders is typed with it, so
 * removing or renaming goods used there, such as `birdCards` or `tent`, is a compile error and not
 * a failure when an account is opened.
 */
export type GoodsKey = keyof typeof sold | keyof typeof exchanged
/**
 * The spread lets a later key win: an entry in `exchanged` with the same key as one in `sold`
 * would silently replace it, so keys must be unique across both tables. The explicit type gives
 * every entry the full `Goods` shape. Optional fields such as `points` can then be read from any
 * of them, though many literals leave them out.
 */
export const goods: Numbered<GoodsKey, Goods> = numbered(70_001, { ...sold, ...exchanged })

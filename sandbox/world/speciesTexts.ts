/*
 * Supplies the texts about a species, and decides how much of it is shown. A text comes from one
 * of two sources: the hand-written entries here, or the general way of life from `wayOfLife`,
 * opened with a sentence built from the species' names and order. The bold line and the season
 * come from `sightings` in both cases. The same sightings give the landmarks where the species can
 * be seen, and their order matters, because the first place is the default one in `speciesText`.
 */
import { landmarks, type LandmarkInWorld } from './landmarks'
import { sightings } from './sightings'
import { species, type Species, type SpeciesKey } from './species'
import { wayOfLife, type WayOfLife } from './waysOfLife'

/**
 * What `speciesText` returns: a way of life, whether written for this species or general,
 * completed with two facts from its sightings.
 */
export interface SpeciesText extends WayOfLife {
  /** One bold sentence. */
  line: string
  season: string
}

/**
 * Species with a text of their own; the others get a general one. An entry here also makes
 * `infoLevelOf` return 'three' whatever the id is. Without an entry the id decides by its
 * remainder after division by 5: id 10 gives 'one', 11 gives 'two', and 12, 13 and 14 give
 * 'three'. Adding or removing an entry can therefore change a species' level as well as its text.
 */
const written: Partial<Record<SpeciesKey, WayOfLife>> = {
  barHeadedGoose: {
    intro: [
      '斑头雁的翅膀比别的雁宽，血液也更会抓住氧气，所以能在六七千米的高空拍翅而不喘。每年春天它们从印度飞来，翻过雪山，落在青海湖的鸟岛上。',
      '一对斑头雁常常相守多年。雌鸟孵蛋时，雄鸟就站在两步之外，谁靠近都要先过它这一关。',
      '六月，雏鸟出壳一天就能下水。它们排成一列跟在父母中间，队伍前后各有一只大鸟。',
    ],
    behaviour: '起飞前互相点头，一只点完，全家跟着点，然后一起走向水边。',
    photo: '清晨顺光时蹲下来拍，镜头与水面齐平，头上的两道黑纹最清楚。',
    rule: '繁殖期离巢一百米以上。成鸟被惊飞十分钟，蛋就会凉。',
  },
  whooperSwan: {
    intro: [
      '大天鹅的气管在胸骨里绕了一个弯，声音因此又低又远。冬天的早晨，先听见它们，再看见它们。',
      '嘴基的黄色每一只都不一样，研究者就靠这块黄斑认出它们是谁、去年在哪里过冬。',
      '起飞要在水面上跑二十多米，脚掌拍水的声音像有人在鼓掌。',
    ],
    behaviour: '夫妻重逢时面对面拍翅、鸣叫，脖子一起一伏。',
    photo: '逆光拍呼出的白气，曝光减一档。',
    rule: '不投喂面包，它们吃了会生病。',
  },
  blackNeckedCrane: {
    intro: [
      '黑颈鹤把巢筑在四周是水的草墩上，狐狸和狗都走不过去。一窝只有两枚蛋，通常只养大一只。',
      '冬天它们到低一些的河谷里过冬，白天在收过的青稞地里捡粮食，夜里站在浅水中睡觉。',
    ],
    behaviour: '跳舞不只为求偶：小鹤学步时，父母也会陪它跳。',
    photo: '用长焦，人留在车里，车就是最好的掩体。',
    rule: '看见它抬头停食，就往后退。',
  },
  greyHeron: {
    intro: ['苍鹭可以在水边站一个小时，只转动眼睛。鱼以为它是一根枯枝，游到脚边，一切在半秒里结束。'],
    behaviour: '飞行时脖子缩成“S”形，白鹭也这样，鹤却伸直脖子。',
    photo: '对准眼睛等，出击前它的脖子会先往后收。',
    rule: '巢区下面不要久留，它们会把食物吐出来减轻重量。',
  },
  snowLeopard: {
    intro: [
      '雪豹的尾巴和身子差不多长，在悬崖上是平衡杆，睡觉时是围巾。一跃可以跨过十来米的山沟。',
      '它不会吼。见面时轻轻喷气，像是在叹气。',
      '要找雪豹，先找岩羊：羊群忽然都朝一个方向看，那里多半有点什么。',
    ],
    behaviour: '在同一块岩石上留下气味，一代一代，像留言板。',
    photo: '架好镜头对着山脊线，等比追有用。',
    rule: '不跟踪足迹，不用热成像无人机。',
  },
  wildYak: {
    intro: ['野牦牛的毛一直拖到脚面，卧在雪里就是自己的帐篷。公牛的角间距可以有一米。'],
    behaviour: '尾巴竖起来就是要冲了。',
    photo: '留在车里，用地平线衬出它的轮廓。',
    rule: '任何时候都保持五百米以上。',
  },
  tibetanAntelope: {
    intro: ['六月，怀孕的母羊离开公羊，成群走向可可西里的卓乃湖。小羊出生半小时就能站，第二天就能跟着跑。'],
    behaviour: '过路前全体停下，一只先走，其余才跟上。',
    photo: '在路边熄火等，不要按喇叭。',
    rule: '给羊群让路，一次可能要等半小时。',
  },
  asianElephant: {
    intro: [
      '象群由年纪最大的母象带路，她记得旱季里哪一条沟还有水。走过的小径后来常常变成人的路。',
      '它们用脚底听远处的声音：低沉的吼声沿着地面传，几公里外的亲戚也能收到。',
    ],
    behaviour: '耳朵张开、不再摆动，是在警告。',
    photo: '在高处的观象塔上拍，别逆风。',
    rule: '相距一百五十米以上；遇到了，安静地退回来路。',
  },
  giantPanda: {
    intro: [
      '大熊猫的肠子还是食肉动物的肠子，竹子只能消化不到两成，所以只好一直吃。',
      '它多出来的那根“拇指”其实是一块腕骨，正好用来捏住竹竿。',
    ],
    behaviour: '倒立着撒尿的公熊，是想让气味留得高一点。',
    photo: '野外多半只能见到粪便和咬断的竹子，先拍它们。',
    rule: '不进核心区，跟护林员走固定线路。',
  },
  plainsZebra: {
    intro: ['斑马走在迁徙队伍的最前面，先吃掉高草的茎，后面的角马才吃得到叶。每一匹的条纹都不一样，小马靠它认出妈妈。'],
    behaviour: '两匹并排、头朝相反方向站着，可以替对方看身后。',
    photo: '等它们一起低头喝水的那一刻。',
    rule: '车辆不离开车辙。',
  },
  kingPenguin: {
    intro: [
      '在南乔治亚岛，王企鹅从不筑巢。雌鸟产下一枚蛋，就交给雄鸟放在脚背上，用肚皮上的一层皮褶盖住。接下来的五十多天，夫妻轮流站着孵蛋，轮流下海捕鱼。',
      '雏鸟裹着棕色绒毛，早年的水手以为那是另一种企鹅，叫它“毛企鹅”。',
    ],
    behaviour: '找孩子靠声音：几万只里，它听得出那一声。',
    photo: '趴低，等它自己走过来。',
    rule: '相距五米；它走近你没关系，你别走近它。',
  },
  greenTurtle: {
    intro: ['小海龟爬向海里的那几分钟，记住了这片海岸的地磁。长大以后，雌龟就凭这份记忆回来产蛋。'],
    behaviour: '流泪不是伤心，是把多余的盐排出去。',
    photo: '夜里不用闪光灯；白天潜水时从侧面拍。',
    rule: '夜里在沙滩上不开手电，小龟会把灯光当成海。',
  },
  seaOtter: {
    intro: [
      '海獭没有鲸脂，全靠身上最密的那层毛保暖，所以醒着的时候总在梳毛。',
      '它仰着漂在海面上吃饭、睡觉、带孩子，几乎不上岸。找它先找海带林，再找海带中间的一个小脑袋。',
    ],
    behaviour: '把石头放在肚皮上，一下一下敲开贝壳，岸上也听得见。',
    photo: '在岸上用长焦拍。海面平静的早晨，它们漂得最近。',
    rule: '划皮划艇要隔开二十米以上，不从一群中间穿过去。',
  },
}

/** The landmarks where people can see the species, the best one first. */
export const placesOf = (key: SpeciesKey): LandmarkInWorld[] => sightings[key].places.map((place) => landmarks[place])

/** A species of level "one" is only a name in a list, "two" has a card, "three" a page of its own. */
export const infoLevelOf = (key: SpeciesKey, { id }: { id: number }): 'one' | 'two' | 'three' =>
  written[key] || id % 5 > 1 ? 'three' : id % 5 ? 'two' : 'one'

/** The text names the place `at`, or else the best one for the species. */
export function speciesText(key: SpeciesKey, at = sightings[key].places[0]): SpeciesText {
  const { line, season } = sightings[key]
  const own = written[key]
  // A written text is used as it stands, so `at` has no effect on it.
  if (own) return { ...own, line, season }
  const { name, latin, order }: Species = species[key]
  // A species without places has no default for `at`, and then the sentence about where to go is
  // left out.
  const where = at ? `想看见它，可以去${landmarks[at].name}。` : ''
  // The general intro is taken out of `rest` so that the paragraph with this species' names can go
  // before it. The result is a new array, which leaves the list from `wayOfLife` unchanged.
  const { intro, ...rest } = wayOfLife(species[key])
  return { ...rest, line, season, intro: [`${name}（${latin}）属于${order}。${where}`, ...intro] }
}

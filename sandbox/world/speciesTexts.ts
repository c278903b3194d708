import { checklists } from './checklists'
import { landmarks, type LandmarkInWorld } from './landmarks'
import { species, type Species, type SpeciesKey } from './species'

export interface SpeciesText {
  /** `line` is one bold sentence, `intro` the paragraphs that follow it. */
  line: string
  intro: string[]
  season: string
  behaviour: string
  photo: string
  rule: string
}

const written: Partial<Record<SpeciesKey, SpeciesText>> = {
  barHeadedGoose: {
    line: '飞过喜马拉雅的鸟，头上写着两道横杠',
    intro: [
      '斑头雁的翅膀比别的雁宽，血液也更会抓住氧气，所以能在六七千米的高空拍翅而不喘。每年春天它们从印度飞来，翻过雪山，落在青海湖的鸟岛上。',
      '一对斑头雁常常相守多年。雌鸟孵蛋时，雄鸟就站在两步之外，谁靠近都要先过它这一关。',
      '六月，雏鸟出壳一天就能下水。它们排成一列跟在父母中间，队伍前后各有一只大鸟。',
    ],
    season: '5月到7月。五月孵蛋，六月中旬起雏鸟下水，七月底学飞。',
    behaviour: '起飞前互相点头，一只点完，全家跟着点，然后一起走向水边。',
    photo: '清晨顺光时蹲下来拍，镜头与水面齐平，头上的两道黑纹最清楚。',
    rule: '繁殖期离巢一百米以上。成鸟被惊飞十分钟，蛋就会凉。',
  },
  whooperSwan: {
    line: '叫声像号角，两公里外就能听见',
    intro: [
      '大天鹅的气管在胸骨里绕了一个弯，声音因此又低又远。冬天的早晨，先听见它们，再看见它们。',
      '嘴基的黄色每一只都不一样，研究者就靠这块黄斑认出它们是谁、去年在哪里过冬。',
      '起飞要在水面上跑二十多米，脚掌拍水的声音像有人在鼓掌。',
    ],
    season: '11月到次年3月，湖面没有封冻的地方最容易看到。',
    behaviour: '夫妻重逢时面对面拍翅、鸣叫，脖子一起一伏。',
    photo: '逆光拍呼出的白气，曝光减一档。',
    rule: '不投喂面包，它们吃了会生病。',
  },
  blackNeckedCrane: {
    line: '唯一生活在高原上的鹤',
    intro: [
      '黑颈鹤把巢筑在四周是水的草墩上，狐狸和狗都走不过去。一窝只有两枚蛋，通常只养大一只。',
      '冬天它们到低一些的河谷里过冬，白天在收过的青稞地里捡粮食，夜里站在浅水中睡觉。',
    ],
    season: '4月到10月在若尔盖和青海，冬天在云南和西藏的河谷。',
    behaviour: '跳舞不只为求偶：小鹤学步时，父母也会陪它跳。',
    photo: '用长焦，人留在车里，车就是最好的掩体。',
    rule: '看见它抬头停食，就往后退。',
  },
  greyHeron: {
    line: '站着不动，是它的手艺',
    intro: ['苍鹭可以在水边站一个小时，只转动眼睛。鱼以为它是一根枯枝，游到脚边，一切在半秒里结束。'],
    season: '全年；3月到5月在树顶筑巢，最热闹。',
    behaviour: '飞行时脖子缩成“S”形，白鹭也这样，鹤却伸直脖子。',
    photo: '对准眼睛等，出击前它的脖子会先往后收。',
    rule: '巢区下面不要久留，它们会把食物吐出来减轻重量。',
  },
  snowLeopard: {
    line: '看见它的人很少，被它看见的人很多',
    intro: [
      '雪豹的尾巴和身子差不多长，在悬崖上是平衡杆，睡觉时是围巾。一跃可以跨过十来米的山沟。',
      '它不会吼。见面时轻轻喷气，像是在叹气。',
      '要找雪豹，先找岩羊：羊群忽然都朝一个方向看，那里多半有点什么。',
    ],
    season: '1月到3月，雪线压低，它跟着岩羊下到河谷。',
    behaviour: '在同一块岩石上留下气味，一代一代，像留言板。',
    photo: '架好镜头对着山脊线，等比追有用。',
    rule: '不跟踪足迹，不用热成像无人机。',
  },
  wildYak: {
    line: '一吨重的身子，跑起来每小时四十公里',
    intro: ['野牦牛的毛一直拖到脚面，卧在雪里就是自己的帐篷。公牛的角间距可以有一米。'],
    season: '全年；9月到10月公牛争斗，离远一些。',
    behaviour: '尾巴竖起来就是要冲了。',
    photo: '留在车里，用地平线衬出它的轮廓。',
    rule: '任何时候都保持五百米以上。',
  },
  tibetanAntelope: {
    line: '每年走几百公里，去同一个湖边生孩子',
    intro: ['六月，怀孕的母羊离开公羊，成群走向可可西里的卓乃湖。小羊出生半小时就能站，第二天就能跟着跑。'],
    season: '6月下旬到8月，迁徙的羊群会穿过青藏公路。',
    behaviour: '过路前全体停下，一只先走，其余才跟上。',
    photo: '在路边熄火等，不要按喇叭。',
    rule: '给羊群让路，一次可能要等半小时。',
  },
  asianElephant: {
    line: '记得住三十年前喝过水的地方',
    intro: [
      '象群由年纪最大的母象带路，她记得旱季里哪一条沟还有水。走过的小径后来常常变成人的路。',
      '它们用脚底听远处的声音：低沉的吼声沿着地面传，几公里外的亲戚也能收到。',
    ],
    season: '11月到次年4月，旱季里常到河边。',
    behaviour: '耳朵张开、不再摆动，是在警告。',
    photo: '在高处的观象塔上拍，别逆风。',
    rule: '相距一百五十米以上；遇到了，安静地退回来路。',
  },
  giantPanda: {
    line: '一天里有十四个小时在吃饭',
    intro: [
      '大熊猫的肠子还是食肉动物的肠子，竹子只能消化不到两成，所以只好一直吃。',
      '它多出来的那根“拇指”其实是一块腕骨，正好用来捏住竹竿。',
    ],
    season: '3月到5月，发情期会留下更多痕迹。',
    behaviour: '倒立着撒尿的公熊，是想让气味留得高一点。',
    photo: '野外多半只能见到粪便和咬断的竹子，先拍它们。',
    rule: '不进核心区，跟护林员走固定线路。',
  },
  plainsZebra: {
    line: '条纹让苍蝇找不准降落的地方',
    intro: ['斑马走在迁徙队伍的最前面，先吃掉高草的茎，后面的角马才吃得到叶。每一匹的条纹都不一样，小马靠它认出妈妈。'],
    season: '6月到10月在塞伦盖蒂北部，队伍最长。',
    behaviour: '两匹并排、头朝相反方向站着，可以替对方看身后。',
    photo: '等它们一起低头喝水的那一刻。',
    rule: '车辆不离开车辙。',
  },
  kingPenguin: {
    line: '没有巢，蛋就放在脚背上',
    intro: [
      '在南乔治亚岛，王企鹅从不筑巢。雌鸟产下一枚蛋，就交给雄鸟放在脚背上，用肚皮上的一层皮褶盖住。接下来的五十多天，夫妻轮流站着孵蛋，轮流下海捕鱼。',
      '雏鸟裹着棕色绒毛，早年的水手以为那是另一种企鹅，叫它“毛企鹅”。',
    ],
    season: '11月至次年3月。十二月雏鸟还披着棕色绒毛，和刚上岸产蛋的成鸟挤在同一片海滩上。',
    behaviour: '找孩子靠声音：几万只里，它听得出那一声。',
    photo: '趴低，等它自己走过来。',
    rule: '相距五米；它走近你没关系，你别走近它。',
  },
  greenTurtle: {
    line: '二十多年后，回到出生的那片沙滩',
    intro: ['小海龟爬向海里的那几分钟，记住了这片海岸的地磁。长大以后，雌龟就凭这份记忆回来产蛋。'],
    season: '4月到8月的夜里上岸产蛋。',
    behaviour: '流泪不是伤心，是把多余的盐排出去。',
    photo: '夜里不用闪光灯；白天潜水时从侧面拍。',
    rule: '夜里在沙滩上不开手电，小龟会把灯光当成海。',
  },
}

/** Texts that fit every species of a kind. */
const general: Record<Species['kind'], Omit<SpeciesText, 'season'>> = {
  鸟类: {
    line: '先听见它，再看见它',
    intro: ['清晨的第一个小时，它离人最近。先站定，听叫声从哪棵树、哪片水面传来，再慢慢举起望远镜。'],
    behaviour: '低头吃三口，抬头看一眼；头抬着不放下，就是发现你了。',
    photo: '对准眼睛，背景越远越干净。',
    rule: '不追、不喂、不放录音。',
  },
  兽类: {
    line: '脚印比它本身更容易遇见',
    intro: ['它多在黎明和黄昏走动。泥地上的脚印、树干上的毛、路中间的粪便，都在说它昨夜来过。'],
    behaviour: '耳朵总朝着它最担心的方向。',
    photo: '留在车里或掩体里，用长焦。',
    rule: '保持一百米以上，不挡它的去路。',
  },
  鱼虾蟹贝: {
    line: '安静下来，它就当你是一块石头',
    intro: ['在水里，动作越慢，看到的越多。停在原地两分钟，躲起来的就都出来了。'],
    behaviour: '颜色忽然变深，是在紧张。',
    photo: '靠近了再拍，水会吃掉颜色。',
    rule: '只用眼睛看，手和脚蹼都不碰珊瑚。',
  },
  两栖爬行: {
    line: '太阳好的上午，它在晒太阳',
    intro: ['它的体温跟着周围走，所以早上先晒热，才有力气捕食。下过雨的夜晚也是好时候。'],
    behaviour: '喉部一鼓一鼓，是在呼吸，也是在闻。',
    photo: '从侧面低角度拍，别挡住它的阳光。',
    rule: '不翻它的石头；翻了，请照原样放回去。',
  },
  昆虫: {
    line: '蹲下来，它就是大型动物',
    intro: ['一平方米的草地能看一个上午。先找花，再找花上的它；翅膀合着的时候最好认。'],
    behaviour: '触角不停地动，它靠这个闻路。',
    photo: '无风的清晨，露水还在它身上。',
    rule: '不捉、不装瓶，看完就让它走。',
  },
  植物: {
    line: '它不会走，可以慢慢看',
    intro: ['先看整体的样子，再看叶子怎么长在枝上，最后看树皮。一年里来四次，会认识四个它。'],
    behaviour: '落叶、开花、结果的时间，每年都记一笔。',
    photo: '逆光拍叶脉，退后几步拍它站在哪里。',
    rule: '不摘、不刻字，根上的土也别踩实。',
  },
}

/** The landmarks whose field guides list the species. */
export const placesOf = (key: SpeciesKey): LandmarkInWorld[] =>
  Object.values(landmarks).filter((landmark) =>
    landmark.checklists.some((list) => checklists[list].species.includes(key)),
  )

/** A species of level "one" is only a name in a list, "two" has a card, "three" a page of its own. */
export const infoLevelOf = (key: SpeciesKey, { id }: { id: number }): 'one' | 'two' | 'three' =>
  written[key] || id % 5 > 1 ? 'three' : id % 5 ? 'two' : 'one'

export function speciesText(key: SpeciesKey, { kind, name, latin, order }: Species): SpeciesText {
  const text = written[key]
  if (text) return text
  const [place] = placesOf(key)
  const where = place ? `在${place.name}，${place.season}最容易遇见。` : ''
  const { intro, ...rest } = general[kind]
  return {
    ...rest,
    intro: [`${name}（${latin}）属于${order}。${where}`, ...intro],
    season: place ? `${place.season}，在${place.name}。` : '全年。',
  }
}

/** The text on a card: the species' own sentence, or else its order and Latin name. */
export const speciesDigest = (key: SpeciesKey): string =>
  written[key]?.line ?? `${species[key].order}，${species[key].latin}`

/** "11月到次年3月" goes over the new year; a season without months is the whole year. */
export function monthsOf(season: string): number[] {
  const [first = 1, last = first === 1 ? 12 : first] = (season.match(/\d+(?=月|–)/g) ?? []).map(Number)
  return Array.from({ length: ((last - first + 12) % 12) + 1 }, (_, step) => ((first + step - 1) % 12) + 1)
}

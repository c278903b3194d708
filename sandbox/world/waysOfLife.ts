/*
 * Gives a species the texts of the group it lives like, so that they needn't be written for each
 * species. `wayOfLife` looks at the drawing first, then at the order, then at the kind, and ends
 * with the forest birds when nothing matches. The species of a group get the same object, so a
 * caller that changed it would change it for the others as well.
 */
import { drawingOf } from '../pictures/subjects'
import type { Species } from './species'

/** What holds for all species that live alike: how they are found, understood, photographed and left in peace. */
export interface WayOfLife {
  /**
   * A list, though `way` puts just one text into it.
   */
  intro: string[]
  behaviour: string
  photo: string
  rule: string
}

/**
 * All four parameters are strings, so texts in the wrong order compile without an error. The order
 * is intro, behaviour, photo, rule.
 */
const way = (intro: string, behaviour: string, photo: string, rule: string): WayOfLife => ({
  intro: [intro],
  behaviour,
  photo,
  rule,
})

const waterfowl = way(
  '它白天多在开阔的水面上，早晚到浅处找吃的。先找到整群，再一只一只看嘴和翅膀。',
  '忽然都抬起头不动，就是有什么来了。',
  '蹲下来，镜头贴近水面，等它转向光。',
  '不投喂，不往水里扔东西。它游开了，就是嫌你太近。',
)
const wader = way(
  '它腿长，在浅水里慢慢走，一步一停。早晚在过夜的地方和觅食的地方之间来回，路线每天差不多。',
  '停下不吃、伸直脖子，就是在看你。',
  '守在它来回的路上等，比走近去拍更好。',
  '离巢两百米以上。它一抬头，就往后退。',
)
const shorebird = way(
  '它总在水和岸的交界处找吃的，成群起落。找到一群，先数一数，再慢慢认。',
  '一只飞起来，整群都跟着转弯，像一块布被抖开。',
  '背着太阳站，等它沿着水边自己走近。',
  '不走进鸟群，也别让狗跑过去。它们飞一次，就白吃了半小时。',
)
const penguin = way(
  '它在水里飞，在岸上走。下海和回巢的路每天都是那几条，站远一点，就能看见它们排队经过。',
  '仰头张开翅膀大叫，是在向伴侣报到。',
  '趴低，和它一样高，等它自己走近。',
  '保持五米，不站在它们的路上。',
)
const raptor = way(
  '太阳晒热山坡，空气往上走，它才盘旋起来。上午十点以后，往天上最空的地方看。',
  '收起翅膀往下落，多半是看见了吃的。',
  '对着天空拍，曝光加一档，才看得清翅膀底下。',
  '不靠近巢，不用无人机。',
)
const owl = way(
  '它白天贴着树干或岩石睡觉，天黑才出门。找它要用耳朵，也看看树下有没有吐出来的毛和骨头。',
  '脑袋左右移动，是在估算你有多远。',
  '天刚黑的半小时还有光，不用闪光灯。',
  '不放录音，不把它照醒。',
)
const fowl = way(
  '它在地上刨食，听见沙沙声就停下脚步。早晨和傍晚，会走到路边的空地上。',
  '伸长脖子小步快走，就是准备躲进草里了。',
  '蹲在路的拐弯处等，它常走同一条路。',
  '不追进林子，也不撒米。',
)
const runner = way(
  '它在开阔的草地上走，脖子比草高，老远就看得见。',
  '伸直脖子贴着地坐，多半是在孵蛋。',
  '留在车里，用长焦。',
  '车不离开车辙，也不跟着它跑。',
)
/**
 * Also the last resort of `wayOfLife`: a species whose order and kind are both unlisted gets these
 * texts, whether it is a bird or not.
 */
const forestBird = way(
  '清晨的第一个小时，它离人最近。先站定，听叫声从哪棵树传来，再慢慢举起望远镜。',
  '叫声忽然变急，就是巢在附近，或者来了猛禽。',
  '对准眼睛，背景越远越干净。',
  '不追、不喂、不放录音。',
)
const grazer = way(
  '它早晚出来吃东西，中午找个安稳的地方歇着。地上的脚印和粪便，会告诉你它昨夜走哪条路。',
  '耳朵都转向一边，就是听见了什么。',
  '用长焦，给它要走去的那一边留出空地。',
  '保持一百米以上，不站在它和水、它和孩子之间。',
)
/**
 * Reached through 食肉目, which seals would reach too if their drawing weren't checked first.
 */
const hunter = way(
  '它走得多，露面少，多在清晨、傍晚和夜里。脚印和粪便，比它本身更容易遇见。',
  '停下来盯着你，耳朵往后压，就是嫌你近了。',
  '架好长焦等，追是追不上的。',
  '不跟脚印，不找洞穴，不公布位置。',
)
/**
 * Stands in neither table below. Only the drawing `seal` leads here, so a seal drawn with another
 * subject would get the texts of its order.
 */
const seal = way(
  '它下水找吃的，上岸或上冰睡觉。天晴没有风的时候，躺着的最多。',
  '抬起头盯着你，就是睡不踏实了。',
  '放低镜头从侧面拍，别挡在它和水之间。',
  '远远地看。它往水里挪，就说明太近了。',
)
const whale = way(
  '它隔几分钟到几十分钟，上来换一次气。先找水柱和海鸟，再找背鳍。',
  '背弓得高高的，就是要往深处去，下一次见面要等一会儿。',
  '快门不慢于千分之一秒，对着它前进的方向等。',
  '船不追、不拦，停在一百米外，让它决定要不要靠近。',
)
const primate = way(
  '它白天找吃的，天黑前回到过夜的地方。先听树枝响，再找晃动的叶子。',
  '盯着你、露出牙齿，不是笑，是警告。',
  '等它坐下来吃东西，对准眼睛。',
  '不喂，不对视，吃的收进包里。',
)
const smallMammal = way(
  '它胆子小，眼睛尖。在洞口或水边坐十分钟不动，它就当你不在。',
  '忽然直起身子，或者短短地叫一声，是在告诉别人有危险。',
  '蹲低，对准它常走的那条小路。',
  '不堵洞口，不喂零食。',
)
const marsupial = way(
  '它白天多半在树荫里歇着，太阳落下去才活动。',
  '耳朵各转各的，一边听你，一边听身后。',
  '傍晚的光从侧面来，毛边会发亮。',
  '天黑以后开慢一点，路上都是它们。',
)
/**
 * Chosen by kind, so it serves those of 鱼虾蟹贝 whose order has no entry of its own. Crabs of 十足目 or
 * fish of 鲤形目 never get here.
 */
const reefFish = way(
  '在水里，动作越慢，看到的越多。停在原地两分钟，躲起来的就都出来了。',
  '它有自己的地盘和路线，过一会儿又会从你面前经过。',
  '靠近了再拍，水会吃掉颜色。',
  '只用眼睛看，手和脚蹼都不碰珊瑚。',
)
const riverFish = way(
  '到了产卵的季节，它就逆着水往上游。站在桥上或岸边的高处，看得最清楚。',
  '水面一片一片地抖，就是鱼群到了。',
  '戴上偏光镜，水面的反光就没有了。',
  '不下水，不拦路，不捞鱼。',
)
const jellyfish = way(
  '它没有脑子，也没有心脏，却知道往哪里去。浮在水面不动，等它从身边经过。',
  '伞一张一合，推着自己走，也顺便把吃的扇进来。',
  '逆着光从下面拍，它是透明的。',
  '慢慢划水，不踢脚蹼，一脚就能把它踢碎。',
)
/**
 * Shared by 石珊瑚目 and 帘蛤目, so an edit shows for corals and bivalves alike.
 */
const anchored = way(
  '它长在礁上不会走，身体里的藻类替它晒太阳做饭。浮在上面看，就够清楚了。',
  '影子掠过，它会马上缩回去。',
  '靠近了再拍，水会吃掉颜色。',
  '手和脚蹼都不碰。踩断的一枝，要长好几年。',
)
const crab = way(
  '潮水退了它才出洞。站着别动两分钟，整片滩涂就活过来了。',
  '举起钳子一上一下，是在跟邻居打招呼，也是在赶人。',
  '趴下来，和它一样高。',
  '不挖洞，不装瓶，走在别人走过的地方。',
)
const reptile = way(
  '它的体温跟着周围走，所以早上先晒热，才有力气走动。',
  '它一动不动，不等于睡着了。',
  '从侧面低角度拍，别挡住它的阳光。',
  '不摸，不骑，不挡在它和水之间。',
)
const frog = way(
  '下过雨的夜里最热闹。先关灯听，再顺着声音慢慢找。',
  '喉部一鼓一鼓，是在呼吸；鼓成一个大泡，是在唱歌。',
  '用手电从侧面补光，不用闪光灯。',
  '不用手抓，手上的驱蚊水会伤到它的皮肤。',
)
const insect = way(
  '蹲下来，一平方米的地方就能看一个上午。太阳晒热了它，它才飞得起来。',
  '触角不停地动，它靠这个闻路。',
  '清晨没有风，它还停着不动，最好拍。',
  '不捉、不装瓶，看完就让它走。',
)
const plant = way(
  '先看整体的样子，再看叶子怎么长，最后凑近看花和果。一年里来四次，会认识四个它。',
  '发芽、开花、变色的日子，每年都记一笔。',
  '逆着光拍叶子，再退后几步，拍它站在哪里。',
  '不摘、不刻字，根边的土也别踩实。',
)

/**
 * The keys must equal the `order` of a species character for character. They are plain strings to
 * the compiler, so a misspelt one goes unnoticed and its species fall through to their kind.
 */
const byOrder: Record<string, WayOfLife> = {
  雁形目: waterfowl,
  䴙䴘目: waterfowl,
  鲣鸟目: waterfowl,
  鹤形目: wader,
  鹳形目: wader,
  鹈形目: wader,
  红鹳目: wader,
  鸻形目: shorebird,
  企鹅目: penguin,
  鹰形目: raptor,
  鸮形目: owl,
  鸡形目: fowl,
  鸵鸟目: runner,
  佛法僧目: forestBird,
  雀形目: forestBird,
  犀鸟目: forestBird,
  鹦鹉目: forestBird,
  偶蹄目: grazer,
  奇蹄目: grazer,
  长鼻目: grazer,
  食肉目: hunter,
  鲸目: whale,
  灵长目: primate,
  兔形目: smallMammal,
  啮齿目: smallMammal,
  双门齿目: marsupial,
  鲑形目: riverFish,
  鲤形目: riverFish,
  根口水母目: jellyfish,
  石珊瑚目: anchored,
  帘蛤目: anchored,
  十足目: crab,
  无尾目: frog,
  龟鳖目: reptile,
  鳄目: reptile,
}
/**
 * Asked only when the order is unlisted: an insect of any order missing above gets `insect`. The
 * keys are checked against the kinds of `Species`, and `Partial` allows kinds to be absent, which
 * then end at `forestBird`.
 */
const byKind: Partial<Record<Species['kind'], WayOfLife>> = { 鱼虾蟹贝: reefFish, 昆虫: insect, 植物: plant }

/** Seals belong to the same order as cats and bears, and live quite differently. */
export const wayOfLife = ({ subject, order, kind }: Species): WayOfLife =>
  drawingOf(subject) === 'seal' ? seal : (byOrder[order] ?? byKind[kind] ?? forestBird)

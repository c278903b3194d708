/*
 * Produces the comments below content and keeps them in memory. When a conversation is first asked
 * for, Comments.of has it written from the fixed talks, which talkAbout chooses by the content's
 * id and landmark, and stores the result. Later calls return that same array, so whatever is added
 * to it stays. begin has to run before the first of for content that should start without
 * comments.
 */
import { courses } from './courses'
import { landmarks, type LandmarkInWorld, type LandmarkKey } from './landmarks'
import { moments } from './moments'
import { idsFrom } from './numbered'
import { readers } from './readers'
import { visitorMoments } from './visitorMoments'

export interface CommentInWorld {
  id: number
  /** The id of the entry that this one answers, 0 for a comment. */
  parentId: number
  /** The id of the comment below which a reply stands. A comment has its own id here. */
  threadId: number
  userId: number
  content: string
  place: string
  /**
   * Milliseconds since 1970, as Date.now() counts them.
   */
  at: number
}

/**
 * These names are looked up in readers without a check, so each one needs an entry there.
 */
type Person = 'owl' | 'tit' | 'butterfly' | 'fox' | 'penguin' | 'duck' | 'lotus'

/** Comments with their replies, newest first. A reply that begins with `>` answers the reply before it. */
type Talk = [who: Person, content: string, ...answers: [Person, string][]][]

const aboutSleepingMallards: Talk = [
  [
    'tit',
    '去年冬天在西溪湿地拍到过，一排六只，边上两只都睁着眼。',
    ['owl', '正好是放哨的位置。'],
    ['tit', '>难怪我一动它们就醒了'],
    ['duck', '六点前去，它们还没醒透。'],
    ['butterfly', '带孩子去近吗？'],
    ['tit', '>地铁出来走十分钟'],
    ['lotus', '>门口有热豆浆，冬天救命'],
  ],
  ['butterfly', '孩子听完问我：那它是不是只做半个梦？'],
  ['duck', '我在湖边住了三十年，才知道它们是在轮班。'],
  ['fox', '风大的时候它们会一起转头，很好玩。', ['penguin', '企鹅也这样，背对着风站。']],
  ['lotus', '图三的光太好了，是几点？', ['owl', '早上六点二十，太阳刚过山脊。']],
  ['penguin', '看完想立刻出门，可惜在加班。', ['fox', '楼下的麻雀也可以看。'], ['penguin', '>有道理，中午就去']],
  ['tit', '建议带一块垫子，岸边的草是湿的。'],
  ['duck', '北门进去人少，鸟反而多。', ['butterfly', '谢谢，周末就走北门！']],
  ['lotus', '第二段讲得很清楚，老师上课都没讲这么明白。'],
  ['fox', '海拔高，走慢一点，鸟不会跑。'],
  ['owl', '补一句：请别用闪光灯。', ['duck', '说得对。'], ['lotus', '>也别放鞭炮……真见过。']],
  ['butterfly', '画了一张贴在冰箱上，孩子说要每天看它睡没睡。'],
  ['penguin', '收藏了，等休假。'],
  ['tit', '有没有人一起拼车？', ['fox', '我从西宁出发，还有两个位置。']],
  ['duck', '下雪那天最安静，脚印都看得见。'],
  ['lotus', '原来不是同一种，我一直叫错名字。'],
  ['fox', '望远镜八倍够了，十倍手会抖。'],
  ['owl', '下一篇写换羽，大家想先看哪一种？', ['butterfly', '鸳鸯！'], ['tit', '绿头鸭，夏天完全认不出。']],
  ['penguin', '读到最后一句有点想哭。'],
  ['duck', '今天早上又数了一遍，一百零七只。'],
  ['butterfly', '声音也好听，当闹钟了。'],
  ['lotus', '请问可以转给班里的孩子看吗？', ['owl', '当然可以，写上出处就好。']],
  ['tit', '沙发。'],
]

const aboutPlace = ({ name, season, stay, journey: { from, way } }: LandmarkInWorld): Talk => [
  [
    'tit',
    `去过${name}两次，${season === '全年' ? '哪个月都好' : `${season}最好`}。`,
    ['butterfly', '带孩子去远吗？'],
    ['tit', `>从${from}出发，${way}`],
    ['lotus', '>记下了，明年就去'],
  ],
  ['fox', `在${name}留几天合适？`, ['owl', `${stay}，再多留一天给坏天气。`]],
]

const aboutAnything: Talk = [
  ['butterfly', '念给孩子听，她追着问了一路。'],
  ['penguin', '看完想立刻出门，可惜在加班。', ['fox', '楼下的麻雀也可以看。'], ['penguin', '>有道理，中午就去']],
  ['lotus', '看了三遍，每一遍都有新发现。'],
  ['duck', '活了六十年，头一次知道。', ['tit', '我也是。']],
  ['fox', '出发前先看天气，我白跑过一次。', ['owl', '第二次往往更好看。']],
  ['lotus', '请问可以转给班里的孩子看吗？', ['owl', '当然可以，写上出处就好。']],
  ['owl', '提醒一句：别走出步道，也别留下垃圾。', ['duck', '说得对。'], ['lotus', '>也别放音乐，想听安静的']],
  ['butterfly', '画了一张贴在冰箱上，孩子每天都要看一眼。'],
  ['penguin', '收藏了，等休假。'],
  ['duck', '慢一点看，才看得出门道。'],
  ['tit', '沙发。'],
]

/**
 * Leads from the id of a course or moment to its landmark, or to undefined if it has none. The
 * three tables share one map, so an id that occurred twice would keep the later landmark.
 */
const places = new Map(
  [courses, moments, visitorMoments].flatMap((table) =>
    Object.values<{ id: number; at?: LandmarkKey }>(table).map(({ id, at }) => [id, at] as const),
  ),
)

function talkAbout(contentId: number): Talk {
  if (contentId === courses.mallardSleep.id) return aboutSleepingMallards
  const place = places.get(contentId)
  // Content with a landmark gets two threads about the place first, which makes them the newest.
  // An unknown id gets the general talk alone.
  return [...(place ? aboutPlace(landmarks[place]) : []), ...aboutAnything]
}

const HOUR = 3_600_000

/** The comments and replies about one piece of content. */
function conversation(contentId: number): CommentInWorld[] {
  const said: CommentInWorld[] = []
  const say = (who: Person, content: string, at: number, parentId: number, threadId?: number) => {
    // The first entry of content 9401 gets 9401001, the next 9401002. These ids stay below those
    // of newId as long as the content id has at most six digits.
    const id = contentId * 1000 + said.length + 1
    const { id: userId, place } = readers[who]!
    said.push({ id, parentId, threadId: threadId ?? id, userId, content, place, at })
    return id
  }
  for (const [place, [who, content, ...answers]] of talkAbout(contentId).entries()) {
    // Threads start 17 hours apart, the first 17 hours ago and the second 34. Each answer follows
    // an hour after the entry before it.
    let at = Date.now() - (place + 1) * 17 * HOUR
    const thread = say(who, content, at, 0)
    let last = thread
    for (const [by, answer] of answers) {
      at += HOUR
      // A leading > makes the previous entry the parent, otherwise the comment is. In the first
      // talk about mallards, entry 3 answers entry 2, but entry 4 answers entry 1. The mark itself
      // is removed from the text.
      last = say(by, answer.replace(/^>/, ''), at, answer.startsWith('>') ? last : thread, thread)
    }
  }
  return said
}

/** All conversations. Content has comments from the start, except for moments that users post. */
export class Comments {
  private readonly byContent = new Map<number, CommentInWorld[]>()
  /** The ids of what users write. They lie above those of the first comments. */
  readonly newId = idsFrom(1_000_000_001)

  of(contentId: unknown): CommentInWorld[] {
    // Anything that isn't a number counts as content 0, which has a conversation like any other
    // id.
    const id = Number(contentId) || 0
    const known = this.byContent.get(id) ?? conversation(id)
    this.byContent.set(id, known)
    return known
  }

  begin(contentId: number): void {
    this.byContent.set(contentId, [])
  }

  /** The conversation in which a comment or reply stands. */
  around(commentId: unknown): CommentInWorld[] {
    const id = Number(commentId)
    // Searches only conversations that of or begin has stored already. If none matches, the result
    // is a new array that isn't kept, so entries added to it are lost.
    return [...this.byContent.values()].find((said) => said.some((entry) => entry.id === id)) ?? []
  }
}

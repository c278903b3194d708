/*
 * Makes bookable trips out of the landmarks. Each landmark is paired with its first activity and,
 * where it has one, its second; `walkTo` then derives name, price, schedule and texts from the
 * landmark's stay and journey. The results are built once, when the module loads, under keys
 * numbered by position.
 */
import type { Far } from '../../pictures'
import { landmarks, type LandmarkInWorld } from '../landmarks'
import type { View } from '../pictures'
import type { Trip } from './lines'

/** The number of walks that the shop offers. */
const MOST = 94
const days = ['一日', '两日', '三日', '四日', '五日', '六日', '七日']

/**
 * A land that is not listed here ends up as 'forest' in `categoryOf`.
 */
const byFar: Partial<Record<Far, Trip['category']>> = {
  dunes: 'desert',
  hills: 'desert',
  savanna: 'savanna',
  karst: 'karst',
  peaks: 'peaks',
  summits: 'peaks',
  cliffs: 'peaks',
}

/**
 * The order of the checks decides: sea comes before birds, and birds before ice and water, so a
 * bird guide at a lake gives 'birds', not 'wetland'.
 */
function categoryOf({ view: [, far, near], guides: [guide] }: LandmarkInWorld): Trip['category'] {
  if (guide === 'sea' || near === 'sea') return 'sea'
  if (guide === 'birds') return 'birds'
  if (near === 'ice' || near === 'snow') return 'polar'
  return near === 'water' ? 'wetland' : (byFar[far] ?? 'forest')
}

function walkTo(landmark: LandmarkInWorld, activity: string, place: number): Trip {
  const { name, line, digest, season, view, stay, journey } = landmark
  const { from, way, bed, perDay } = journey
  // Takes the first digit of the stay, or 1 if there is none, and at most the seven lengths that
  // `days` can name.
  const length = Math.min(days.length, Number(/\d/.exec(stay)?.[0] ?? 1))
  // Five days at 800 cost 4000. `was` then adds 200, 240 or 280, depending on the place, and a
  // child pays 1000 less.
  const price = length * perDay
  // The days between the first and the last: five days take three of these lines, and seven take
  // all five.
  const between = [
    `${activity}，下午留给你自己。`,
    '换一个地方，把昨天错过的补上。',
    '不赶路的一天，睡到自然醒。',
    `天气好就再来一次：${activity}。`,
    '留一天给坏天气；天气好，就听领队的。',
  ].slice(0, Math.max(0, length - 2))
  return {
    name: `${name}${activity}${days[length - 1]}`,
    info: `${line}。`,
    category: categoryOf(landmark),
    price,
    was: price + Math.ceil(price / 1000) * 10 * (5 + (place % 3)),
    stock: 40,
    sold: 20 + ((place * 37) % 400),
    keywords: [activity, `${season}最好`],
    choices: { 人群: { 成人: 0, 儿童: -Math.round(price / 40) * 10 } },
    views: [view],
    highlights: digest.split('。').filter(Boolean),
    schedule:
      length === 1
        ? [`早上在${from}集合，${way}。${activity}，傍晚以前回来。`]
        : [`在${from}集合，${way}。`, ...between, `${activity}，然后回${from}解散。`],
    stay: length > 1 ? `${bed}。两人一间。` : '当日往返。',
    traffic: `在${from}集合和解散，往返${from}的大交通不含在内。`,
    included: '领队、食宿、当地交通、门票、保险。',
  }
}

/** First the best-known activity of each landmark, then the second one, in another light and without the animal. */
const known = Object.values(landmarks).map((landmark) => [landmark, landmark.activity.split('、')] as const)
/**
 * First activities stand before all second ones, so the cut at `MOST` drops second activities
 * first. A change of order also moves trips to other `walk` keys.
 */
const walksThere = [
  ...known.map(([landmark, [first]]) => [landmark, first!] as const),
  ...known.flatMap(([landmark, [, second]]) => {
    // Only three parts are kept, which leaves out the animal. Dawn turns to gold and any other
    // light to dawn, so the picture differs from the first walk's.
    const [light, far, near] = landmark.view
    const view = [light === 'dawn' ? 'gold' : 'dawn', far, near] as View
    return second ? [[{ ...landmark, view }, second] as const] : []
  }),
]

export const walks: Record<string, Trip> = Object.fromEntries(
  walksThere.slice(0, MOST).map(([landmark, activity], place) => [`walk${place}`, walkTo(landmark, activity, place)]),
)

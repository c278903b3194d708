/*
 * Writes the travel advice for a landmark as HTML. `trip` covers what to do, when, for how long
 * and at what cost, from the landmark's own facts; `travel` covers packing, food, health and
 * customs, and looks part of it up by climate and country. Both are plain functions that build
 * their texts anew on each call.
 */
import { landmarks, type LandmarkInWorld } from './landmarks'
import { climates } from './landmarks/climates'
import { countries } from './landmarks/countries'
import { sightIn } from './landmarks/sightIn'
import { picture } from './pictures'

/**
 * Wraps each text in its own paragraph, so several arguments give several paragraphs in one
 * string.
 */
const p = (...texts: string[]) => texts.map((text) => `<p style="text-align: justify">${text}</p>`).join('')

/** The day or days of a short trip. */
function days(landmark: LandmarkInWorld): string[] {
  const { stay, season, activity, journey } = landmark
  const { from, way } = journey
  const [first, second] = activity.split('、')
  // A stay that begins with half a day or "1天" gets a single paragraph. Any other stay gets the
  // three below, whatever its length.
  if (/^(半|1天)/.test(stay)) return [`早上从${from}出发，${way}。${first}，傍晚以前回来。`]
  return [
    `<strong>第一天</strong>：从${from}出发，${way}。先熟悉四周，早点睡。`,
    `<strong>第二天</strong>：${first}。${sightIn(landmark, season)}。`,
    `<strong>最后一天</strong>：${second ? `${second}，然后回${from}` : `留给昨天错过的，然后回${from}`}。`,
  ]
}

/** Advice for a trip to a landmark, put together from the landmark's own facts. */
const trip = (landmark: LandmarkInWorld) => {
  const { name, season, stay, activity, digest, now, journey } = landmark
  return {
    activityInfo: p(`来${name}，先安排这几件事：${activity}。`, digest),
    itineraryInfo: p(...days(landmark)),
    seasonInfo:
      p(`最好的时候是${season}。`, ...now.map(([months, line]) => `${months.join('、')}月：${line}。`)) +
      (name === landmarks.qinghaiLake.name ? seasonTable() : ''),
    durationInfo: p(`建议停留${stay}，不算去${journey.from}的路。天气不听安排，时间留宽一点。`),
    budgetInfo: p(
      `一个人一天大约${journey.perDay}元，含食宿、门票和向导。去${journey.from}的路费另算。`,
      '旺季的房间先订好，再买车票和机票。',
    ),
    familyInfo: p('带一本贴纸和一副轻便的望远镜，让孩子记下今天看见的第一种动物。每走四十分钟歇一次。'),
    adjacentInfo: p(`时间宽裕，可以顺路去看看：${journey.nearby}。`),
    lowCInfo: p('自带水杯，垃圾带走；和动物保持距离，它开始看你，就说明太近了。'),
  }
}

/**
 * `trip` adds this table for Qinghai Lake only. It may stand below `trip` because it is first
 * called when `trip` runs, after the module has loaded.
 */
const seasonTable = () =>
  `<h2>月历</h2><h3>一年里的湖</h3><img src="${picture(landmarks.qinghaiLake.view, landmarks.qinghaiLake.id)}" alt="">` +
  '<table><thead><tr><th>月份</th><th>水鸟</th><th>风</th><th>早晚</th><th>路况</th></tr></thead><tbody>' +
  [
    ['4月', '斑头雁回来', '大', '零下', '有薄冰'],
    ['5–6月', '孵蛋，最热闹', '小', '5℃', '好'],
    ['7月', '雏鸟下水', '小', '10℃', '车多'],
    ['10月', '开始南飞', '大', '0℃', '好'],
  ]
    .map((row) => `<tr>${row.map((cell) => `<td>${cell}</td>`).join('')}</tr>`)
    .join('') +
  '</tbody></table>'

/**
 * Landmarks with the same climate share the advice on clothes, shoes and health, and those in the
 * same country share that on money, help and customs.
 */
const travel = ({ name, season, journey }: LandmarkInWorld) => {
  const { clothes, shoes, health } = climates[journey.climate]
  const { money, help, custom } = countries[journey.country]
  return {
    packingInfo: p(`${season}去${name}，请带：${clothes}。`, `鞋：${shoes}。`),
    logisticsInfo: p(`从${journey.from}出发，${journey.way}。`),
    accomodationInfo: p(`${journey.bed}。`),
    foodInfo: p(`${journey.food}。`),
    healthInfo: p(health),
    safetyInfo: p('跟着向导或步道走，不喂动物，不用无人机追它们。'),
    cultureInfo: p(custom),
    currencyInfo: p(money),
    lawInfo: p('捡羽毛、挖植物、带走石头，在保护区里都不允许。'),
    entryInfo: p(help),
  }
}

export const topicTexts = { trip, travel }

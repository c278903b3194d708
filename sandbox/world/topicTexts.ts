import { landmarks, type LandmarkInWorld } from './landmarks'
import { picture } from './pictures'

const p = (...texts: string[]) => texts.map((text) => `<p style="text-align: justify">${text}</p>`).join('')

/** Advice for a trip to a landmark, put together from the landmark's own facts. */
const trip = ({ name, season, stay, activity, digest, now }: LandmarkInWorld) => ({
  activityInfo: p(
    `来${name}，先安排这几件事：${activity}。`,
    digest,
    '上午光线柔和，动物也活跃；中午适合休息和整理照片。',
  ),
  itineraryInfo: p(
    `<strong>第一天</strong>：下午到达，在住处附近走一圈，认一认路，早点睡。`,
    `<strong>第二天</strong>：天亮前出发，${activity.split('、')[0]}；傍晚回到水边或高处看日落。`,
    `<strong>最后一天</strong>：留给昨天错过的地方，不赶路。`,
  ),
  seasonInfo:
    p(`最好的时候是${season}。`, ...now.map(([months, line]) => `${months.join('、')}月：${line}。`)) +
    (name === landmarks.qinghaiLake.name ? seasonTable() : ''),
  durationInfo: p(`建议停留${stay}。第一天往往在路上，至少留出一个完整的清晨。`),
  budgetInfo: p('主要花在交通和住宿上。两三个人拼车，比自己开车省一半；旺季的房间请提前一个月订。'),
  familyInfo: p('带一本贴纸和一副轻便的望远镜，让孩子记下今天看见的第一种动物。每走四十分钟歇一次。'),
  adjacentInfo: p(`时间宽裕，可以把${name}周围的小湿地和村庄连成一条线，慢慢开，随时停。`),
  lowCInfo: p('自带水杯，垃圾带走；和动物保持五十米以上的距离，它开始看你，就说明太近了。'),
})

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

const travel = ({ name, season, at: [latitude] }: LandmarkInWorld) => ({
  packingInfo: p(`${season}去${name}，请带：防风外套、帽子、防晒霜、手电。`, '望远镜挂在胸前，不要放在包里。'),
  logisticsInfo: p('最后一段路多半要坐车。夜里动物会上路，天黑以后请不要开快。'),
  accomodationInfo: p('住得离观察点近一点，比住得好一点重要：最好的一小时在早饭以前。'),
  foodInfo: p('当地的热汤和饼很顶饿。早上出门前，请老板帮忙灌一壶热水。'),
  healthInfo: p(
    Math.abs(latitude) < 24 ? '防蚊比防晒要紧，长袖长裤最可靠。' : '早晚温差大，感冒了就多住一天，不要硬撑。',
  ),
  safetyInfo: p('不离开步道，不喂动物，不用无人机追它们。'),
  cultureInfo: p('拍人之前先问一声；进别人家的草场，走大门。'),
  currencyInfo: p('小店可能只收现金，备一些零钱。'),
  lawInfo: p('捡羽毛、挖植物、带走石头，在保护区里都不允许。'),
  entryInfo: p('遇到紧急情况，先打当地急救电话，再告诉住处的人你在哪一段路上。'),
})

export const topicTexts = { trip, travel }

/*
 * Builds the full page of a trip from the trip itself, its texts, its operator and its first
 * landmark. wholeExperience gathers these and leaves the day plan to itinerary and the pictures to
 * seenLater. The trip's id also decides whether some lists go out as lists or as text, so a reader
 * of these records has to accept each form. Length and destination switch several of the fixed
 * texts.
 */
import type { Operator, WholeExperience } from '../../src/api/records/experience'
import { avatar, plate } from '../pictures'
import type { experiences } from '../world/experiences'
import { departures } from '../world/seasonDays'
import { landmarks } from '../world/landmarks'
import { climates } from '../world/landmarks/climates'
import { lightsAt } from '../world/landmarks/lightsAt'
import { sightIn } from '../world/landmarks/sightIn'
import { monthsIn } from '../world/months'
import { operators } from '../world/operators'
import { picture, type View } from '../world/pictures'
import { tripTexts, type TripText } from '../world/tripTexts'
import { experienceRecord } from './experience'

type Trip = (typeof experiences)[keyof typeof experiences]
type OperatorInWorld = (typeof operators)[string]

/**
 * The link is the operator's name, so renaming an operator means changing its trips as well. A
 * trip whose operator is not listed would yield undefined in spite of the type.
 */
export const operatorOf = ({ operator }: Trip): OperatorInWorld =>
  Object.values(operators).find(({ name }) => name === operator)!

/**
 * The service areas are always JSON text, whereas specialties and capabilities stay lists.
 */
export const operatorRecord = (operator: OperatorInWorld): Operator => ({
  id: operator.id,
  displayName: operator.name,
  legalName: operator.legalName,
  tagline: operator.line,
  logo: avatar({ subject: operator.face, seed: operator.id }),
  image: picture(operator.view, operator.id),
  shortIntro: operator.about,
  specialties: operator.specialties,
  serviceAreas: JSON.stringify(operator.areas),
  capabilities: operator.abilities.map(([icon, text]) => ({ icon: plate({ subject: icon }), text })),
})

/** The backend sends some lists as lists and others as JSON text, so the trips here do both. */
const inSomeForm = <T>({ id }: Trip, list: T[]): T[] | string => (id % 3 === 1 ? JSON.stringify(list) : list)
/**
 * Adds a third form to the two above: id 5 gives joined text, id 4 JSON text and id 6 a plain
 * list.
 */
const words = (trip: Trip, list: (number | string)[]) => (trip.id % 3 === 2 ? list.join('，') : inSomeForm(trip, list))

/** The same place in another light. */
function seenLater({ view: [light, ...place], id, at }: Trip, hours: number): string {
  const lights = lightsAt(landmarks[at[0]!])
  // Steps through the lights of the trip's first landmark and starts over at the end: with five
  // lights, index 3 and 4 hours lead to index 2. The trip's own light must be among them, since an
  // index of -1 could miss the list.
  return picture([lights[(lights.indexOf(light) + hours) % lights.length]!, ...place] as unknown as View, id)
}

/** The trips of one place leave in different weeks. */
const departure = ({ id }: Trip, season: string): string => departures(season, 1, 10 + (id % 9) * 7)[0]!

/** The youngest age for which a trip suits, such as in "10岁以上的孩子和父母". */
const youngest = ({ suits }: TripText): number => Number(/(\d+)岁以上/.exec(suits.join())?.[1] ?? 6)

/** Long trips have an arrival day and a farewell day. Each entry between the two covers several days. */
function itinerary(trip: Trip, { days }: TripText): WholeExperience['itineraryVos'] {
  // Each entry gets two pictures and moves on by two lights: entry 0 uses hours 1 and 2, entry 1
  // uses 3 and 4.
  const images = (index: number) =>
    inSomeForm(
      trip,
      [1, 2].map((hours) => seenLater(trip, hours + 2 * index)),
    )
  // With one text for each day, nothing has to be spread, and the texts cover arrival and farewell
  // themselves.
  if (trip.days === days.length)
    return days.map(([title, activitySummary], index) => ({
      dayNo: index + 1,
      title,
      activitySummary,
      images: images(index),
    }))
  const between = trip.days - 2
  // Drops texts beyond the number of days in between, so that each remaining entry covers at least
  // one day.
  const told = days.slice(0, between)
  // Spreads the days in between over the texts, starting on day 2. A trip of 10 days with 3 texts
  // has 8 such days and starts its entries on days 2, 4 and 7. The next start would be day 10, the
  // farewell, so the entries cover 2–3, 4–6 and 7–9.
  const startOf = (index: number) => 2 + Math.floor((index * between) / told.length)
  const middle = told.map(([title, text], index) => {
    const [first, last] = [startOf(index), startOf(index + 1) - 1]
    const activitySummary = last > first ? `第${first}–${last}天。${text}` : text
    return { dayNo: first, title, activitySummary, images: images(index) }
  })
  const [first, last] = [trip.at[0]!, trip.at.at(-1)!].map((key) => landmarks[key].journey.from)
  // The arrival stands last although it is day 1, so the order of the days lies in dayNo and not
  // in the position.
  return [
    ...middle,
    { dayNo: trip.days, title: '告别，返程', activitySummary: `回到${last}，送到车站或机场。` },
    { dayNo: 1, title: `抵达${first}`, natureFocus: '在集合点见面，领装备，听向导讲规矩。晚饭后早点休息。' },
  ]
}

/**
 * Landmark ids from this number on count as abroad, so new landmarks have to be numbered
 * accordingly.
 */
const FIRST_ABROAD = 101

/** A trip as its own page shows it. */
export function wholeExperience(key: keyof typeof experiences, trip: Trip): WholeExperience {
  // The minimum age is read out of these texts: "10岁以上" in the suits gives 10, and without such a
  // phrase it is 6.
  const texts = tripTexts[key]
  const operator = operatorOf(trip)
  const place = landmarks[trip.at[0]!]
  // A trip without a season of its own takes that of its first landmark. The departure date, the
  // available months and the summary all use this one value, so they agree.
  const season = trip.season ?? place.season
  const { clothes, shoes, health } = climates[place.journey.climate]
  // Only the first landmark is tested. The result decides the insurance texts and whether the visa
  // notes are present at all.
  const isAbroad = place.id >= FIRST_ABROAD
  const isShort = trip.days === 1
  // The fields of experienceRecord come first, so those written below replace any of the same
  // name. Inclusions that don't apply stay in the object as null, such as lodging for a trip
  // without nights, while exclusions go out as JSON text.
  return {
    ...experienceRecord(trip),
    durationDays: trip.days,
    durationNights: trip.nights,
    subtitle: texts.line,
    departureDate: departure(trip, season),
    mediaOverview: [0, 1, 2, 3, 4].map((hours) => ({ sourceUrl: seenLater(trip, hours) })),
    highlights: inSomeForm(
      trip,
      texts.points.map(([icon, title, description]) => ({ image: plate({ subject: icon }), title, description })),
    ),
    suitableAudiences: inSomeForm(
      trip,
      texts.suits.map((text) => ({ text })),
    ),
    availableMonths: words(trip, monthsIn(season)),
    seasonSummary: `这条线${season}出发。${sightIn(place, season)}。`,
    itineraryVos: itinerary(trip, texts),
    minAge: youngest(texts),
    inclusions: {
      保险: isAbroad ? '境外旅行险，含紧急救援' : '旅行意外险',
      随团服务人员: '一名领队，一名当地向导',
      交通: isShort ? null : '集合点往返及行程中的车船',
      住宿: trip.nights ? `${trip.nights}晚，两人一间` : null,
      餐食: isShort ? '热茶和点心' : '行程中的早餐和晚餐',
      门票及活动: '行程中写明的都包含',
      观察手册: '每人一本，可以带回家',
    },
    exclusions: JSON.stringify({
      其他: isShort ? '往返交通和午餐' : '往返大交通、单人房差价、个人消费',
      ...(isAbroad && { '签证/签注': '自理，出发前会发材料清单' }),
    }),
    ...(isAbroad && { visaInfo: '护照有效期须在返程后六个月以上。需要签证的目的地，请在出发前四十五天交齐材料。' }),
    bookingRequirements: ['提交预订后，一个工作日内会有人打电话确认', '未满18岁须由监护人同行'],
    travelNotice: inSomeForm(trip, [
      { title: '衣物', content: clothes },
      { title: '鞋', content: shoes },
      { title: '身体', content: health },
      { title: '药品', content: '自己常用的药，以及晕车药' },
    ]),
    cancellationSummary:
      '出发前30天以上取消，全额退款。\n出发前15–29天，退70%。\n出发前7–14天，退40%。\n出发前7天以内不退款，可以改期一次。',
    safetySummary: '天气和动物都不听安排。向导有权缩短或更换当天的行程，安全永远在前面。',
    insuranceSummary: isAbroad ? '已含保额五十万元的境外旅行险。' : '已含保额三十万元的旅行意外险。',
    responsibilitySummary:
      '不追赶、不投喂、不触摸野生动物。\n不带走石头、羽毛和贝壳。\n拍到的巢穴和幼崽，请不要公布位置。',
    warmTips: '带一只保温杯，少买瓶装水',
    operator: operatorRecord(operator),
  }
}

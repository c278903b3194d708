/*
 * Turns a loosely filled experience record into strings and lists that can be shown without checks
 * for null. `detailOf` asks one small function per field, and these choose among several sources
 * and drop entries without text. The lists of fees, notices and services are made first, because
 * together they also decide `hasServiceContent`.
 */
import type { ItineraryDay, WholeExperience } from '@/api/records/experience'
import { priceFigure, tripLength } from '@/utils/experienceFacts'
import { listOf } from '@/utils/listOf'
import { firstText, parseJsonArray, textOf } from '@/utils/looseFields'
import { feesIn } from './feesIn'
import { noticesOf } from './noticesOf'

/** Makes the fields of the page from a merchant's record. Merchants put the same fact into different fields. */
export function detailOf(record: WholeExperience) {
  const { displayImage = '', operator } = record
  const gallery = galleryOf(record)
  const includes = includesOf(record)
  const costItems = feesIn(record.inclusions, COSTS)
  const excludedFees = feesIn(record.exclusions, EXCLUDED)
  const travelNotices = noticesOf(record)
  return {
    title: firstText(record, 'title', 'shortTitle'),
    subtitle: textOf(record.subtitle),
    heroImage: displayImage || gallery[0] || '',
    price: priceOf(record),
    facts: [tripLength(record), record.departureDate && `${record.departureDate}出发`].filter(Boolean),
    features: featuresOf(record),
    suitable: audiencesOf(record),
    months: parseJsonArray(record.availableMonths).map((month) => textOf(month).replace(/^\d+$/, '$&月')),
    seasonDesc: textOf(record.seasonSummary),
    gallery,
    route: routeOf(record),
    /** The page doesn't draw these icons and texts. Only their pictures are loaded with the others. */
    includes,
    hasServiceContent: [costItems, excludedFees, travelNotices, includes].some((list) => list.length),
    costItems,
    excludedFees,
    travelNotices,
    operator: {
      id: operator?.id ?? '',
      logo: firstText(operator, 'logo', 'image'),
      displayName: textOf(operator?.displayName),
      legalName: textOf(operator?.legalName),
      tagline: textOf(operator?.tagline),
    },
  }
}
export type ExperienceDetail = ReturnType<typeof detailOf>

/**
 * The order here is the order of the rows, whatever the order in the record. The names must be
 * spelled as in the record, or the fee falls behind the known ones.
 */
const COSTS = ['交通', '住宿', '餐食', '随团服务人员', '用车', '门票及活动', '接送', '保险', '签证/签注']
const EXCLUDED = ['签证/签注', '其他']

/**
 * An empty figure means that no price is given, so the sign goes too. Each currency but USD, also
 * a missing one, gets the ¥ sign.
 */
function priceOf({ referencePrice, currency }: WholeExperience) {
  const figure = priceFigure(referencePrice)
  return figure ? { sign: currency === 'USD' ? '$' : '¥', figure } : { sign: '', figure: '待询价' }
}

/** The gallery contains the cover. */
function galleryOf({ mediaOverview, displayImage }: WholeExperience): string[] {
  const pictures = listOf(mediaOverview).map((item) => firstText(item, 'sourceUrl'))
  // A cover that is among the media keeps its place there, otherwise it goes first: cover c with
  // media a gives c, a, but with media a, c it gives a, c. The set drops repeated addresses and
  // the filter the empty one.
  return [
    ...new Set([...(displayImage && !pictures.includes(displayImage) ? [displayImage] : []), ...pictures]),
  ].filter(Boolean)
}

/**
 * An entry with only a picture is dropped, since the fallback icon would otherwise keep even empty
 * entries.
 */
const featuresOf = ({ highlights }: WholeExperience) =>
  parseJsonArray(highlights)
    .map((item) => ({
      icon: firstText(item, 'image', 'img', 'iconUrl', 'cover', 'coverImage', 'icon') || '亮',
      title: firstText(item, 'title'),
      desc: firstText(item, 'description', 'desc'),
    }))
    .filter(({ title, desc }) => title || desc)

function audiencesOf({ suitableAudiences, productPositioning }: WholeExperience): string[] {
  const given = parseJsonArray(suitableAudiences)
  // The positioning stands in only for an empty list. A list whose entries have no text gives an
  // empty result instead.
  const texts = given.length
    ? given.map((item) => firstText(item, 'text', 'title', 'description'))
    : [textOf(productPositioning)]
  return texts.filter(Boolean)
}

/**
 * A missing or non-numeric day counts as 0 and sorts before day 1.
 */
const placeOf = ({ dayNo }: ItineraryDay) => Number(dayNo) || 0
/**
 * `filter` makes a new array, so the sort leaves the record's own list in its order. The pattern
 * needs at least one character, which keeps a day without a number from becoming a bare "D".
 */
const routeOf = ({ itineraryVos }: WholeExperience) =>
  listOf(itineraryVos)
    .filter(Boolean)
    .sort((one, other) => placeOf(one) - placeOf(other))
    .map((day) => ({
      day: textOf(day.dayNo).replace(/^.+$/, 'D$&'),
      title: textOf(day.title),
      desc: firstText(day, 'activitySummary', 'natureFocus'),
      images: parseJsonArray(day.images).map(textOf),
    }))

function includesOf(record: WholeExperience) {
  const told = parseJsonArray(record.serviceOverview).map((item) => ({
    icon: firstText(item, 'icon', 'iconUrl', 'image', 'img') || '•',
    text: firstText(item, 'description', 'desc', 'text', 'title', 'name', '描述'),
  }))
  const otherwise = [
    { icon: '车', text: textOf(record.vehicleMode) },
    { icon: '宿', text: textOf(record.accommodationLevel) },
    { icon: '餐', text: textOf(record.mealPlan) },
    { icon: '龄', text: record.minAge ? `${record.minAge}岁起` : '' },
    { icon: '舒', text: textOf(record.comfortLevel) },
    { icon: '体', text: textOf(record.physicalLevel) },
  ]
  // The two sources are never mixed. One service entry with a text is enough to hide all the
  // single fields, and these count only when no entry has one.
  const found = [told, otherwise].map((list) => list.filter(({ text }) => text))
  return found.find((list) => list.length) ?? []
}

/*
 * Leads a push message to its page: `openTarget` looks the message's kind up in the `targets`
 * table and runs the function found there with the whole payload. All entries but `system` and
 * `landmarkMap` end in `open`, which does nothing when the page in front already shows the same
 * content. An entry picks from the payload the fields that its page needs, so a new kind takes one
 * more entry in the table.
 */
import type { Id } from '@/api/records/common'
import { routeAndQuery, type QueryInput } from '@/platform/address'
import { isIos } from '@/platform/device'
import { openPage, pageStack } from '@/platform/navigation'
import { contentPages } from '@/utils/contentPages'
import { textsIn } from '@/utils/texts'
import { targetOfAddress } from './openAddress'
import { openMapAt } from './openMapAt'
import { getServerNo } from './updateCheck'

/** Which fields a message carries depends on its kind. */
export interface PushPayload {
  kind?: string
  id?: Id
  type?: string
  collectIds?: string
  uniappUrl?: string
  title?: string
  androidCount?: number
  iosCount?: number
}

type Open = (payload: PushPayload) => unknown

/** Values that tell more about a page's content, but not which content it is. */
const DETAILS = ['title', 'collectIds', 'isPlayAudio']

/**
 * Checks only the parameters asked for, so extra ones of the front page don't matter, and without
 * parameters the route alone decides. Keys in `DETAILS` pass whatever their value: an article with
 * id 7 in front counts as the same one even if the message names another collection. With no page
 * open the answer is false.
 */
function isInFront(path: string, input: QueryInput): boolean {
  const front = pageStack().at(-1)
  const { route, query } = routeAndQuery(path, input)
  const isSame = ([key, value]: [string, string]) => DETAILS.includes(key) || front?.query[key] === value
  return front?.route === route && Object.entries(query).every(isSame)
}

/** Opens a page, unless it is in front already and shows the same content. */
function open(path: string, query: QueryInput = {}): void {
  if (!isInFront(path, query)) void openPage(path, query)
}

function openBanner({ uniappUrl = '' }: PushPayload): void {
  const { path, query } = targetOfAddress(uniappUrl)
  open(path, query)
}

const firstCollection = ({ collectIds }: PushPayload) => textsIn(collectIds)[0]

const openHome: Open = () => open('/pages/newHome/newHome')

/**
 * Types are compared in capitals here, but in small letters in `openCourse`. A moment of another
 * type opens nothing.
 */
const openMoment: Open = ({ id, type }) => {
  if (type === 'VIDEO') return open(contentPages.filmMoment, { id })
  if (type === 'IMAGE') return open(contentPages.pictureMoment, { id })
}

/**
 * Video and audio pages take the collection as `id` and the course as `courseId`, while the
 * article page takes the course as `id`. With id 12 and a first collection 5, a video opens with
 * id 5 and courseId 12, an article with id 12 and collectIds 5.
 */
const openCourse: Open = (payload) => {
  const { id, type } = payload
  const collection = firstCollection(payload)
  if (type === 'video') {
    const query = { id: collection, title: 'null', courseId: id }
    return open(contentPages.video, query)
  }
  if (type === 'audio') return open(contentPages.audio, { id: collection, courseId: id })
  return open(contentPages.article, { id, collectIds: collection })
}

const targets: Record<string, Open> = {
  moment: openMoment,
  topic: ({ id }) => open(contentPages.topic, { id }),
  system: () => getServerNo(true),
  course: openCourse,
  articleAudio: (payload) =>
    open(contentPages.article, { id: payload.id, collectIds: firstCollection(payload), isPlayAudio: true }),
  home: openHome,
  // The title travels on iOS only. As it is one of `DETAILS`, it never decides whether the page
  // opens again.
  homeGroup: ({ id, title }) => open('/pages/newHome/pastIssuesSpecialSubject', { id, title: isIos() ? title : null }),
  banner: openBanner,
  randomCalendar: () => open('/pages/naturalCalendar/newList'),
  storeProduct: ({ id }) => open(contentPages.pointsGoods, { id }),
  explore: () => open('/pages/explore/explore'),
  landmark: ({ id }) => open(contentPages.landmark, { id }),
  landmarkMap: ({ id }) => openMapAt(id ?? null),
  landmarkThemeMap: ({ id }) => open(contentPages.themeMap, { id }),
  landmarkHotTheme: ({ id }) => open('/pages/explore/filterResults', { type: 4, KeywordIds: id }),
  speciesChecklist: ({ id }) => open(contentPages.checklist, { id }),
  species: ({ id }) => open(contentPages.species, { id }),
  travelAssistant: () => open('/pages/explore/plan/index'),
  fastPlanner: ({ id }) => open('/pages/explore/plan/newResult', { id, isFastTravel: true }),
}

/**
 * Asks for own keys only, since a kind such as `constructor` would otherwise find a function that
 * every object inherits.
 */
export const hasTarget = (kind = ''): boolean => Object.hasOwn(targets, kind)

/** Opens the page that belongs to a message's kind, or the home tab for an unknown kind. */
export function openTarget(payload: PushPayload): void {
  const { kind = '' } = payload
  const lead = hasTarget(kind) ? targets[kind]! : openHome
  lead(payload)
}

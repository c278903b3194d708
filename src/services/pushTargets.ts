import type { Id } from '@/api/records/common'
import { isIos } from '@/platform/device'
import { openPage } from '@/platform/navigation'
import { useAppStore } from '@/store'
import { openAddress } from './openAddress'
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

const ARTICLE = '/pages/newKnowledge/article/courseArticle'
const firstCollection = ({ collectIds }: PushPayload) => collectIds && String(collectIds).split(',')[0]

const openHome: Open = () => openPage('/pages/newHome/newHome')

const openMoment: Open = ({ id, type }) => {
  if (type === 'VIDEO') return openPage('/pages/newKnowledge/sliderVideo/sliderVideo', { id })
  if (type === 'IMAGE') return openPage('/pages/newKnowledge/article/article', { id })
}

const openCourse: Open = (payload) => {
  const { id, type } = payload
  const collection = firstCollection(payload)
  if (type === 'video') {
    const query = { id: collection, title: 'null', courseId: id }
    return openPage('/pages/newKnowledge/courseDetail/newCourseDetail', query)
  }
  if (type === 'audio') return openPage('/pages/adudioPage/index', { id: collection, courseId: id })
  return openPage(ARTICLE, { id, collectIds: collection })
}

const targets: Record<string, Open> = {
  moment: openMoment,
  topic: ({ id }) => openPage('/pages/active/active', { id }),
  system: () => getServerNo(true),
  course: openCourse,
  articleAudio: (payload) =>
    openPage(ARTICLE, { id: payload.id, collectIds: firstCollection(payload), isPlayAudio: true }),
  home: openHome,
  homeGroup: ({ id, title }) =>
    openPage('/pages/newHome/pastIssuesSpecialSubject', { id, title: isIos() ? title : null }),
  banner: ({ uniappUrl = '' }) => openAddress(uniappUrl),
  randomCalendar: () => openPage('/pages/naturalCalendar/newList'),
  storeProduct: ({ id }) => openPage('/pages/user/goodExchange/integralGoodsDetail', { id }),
  explore: () => openPage('/pages/explore/explore'),
  landmark: ({ id }) => openPage('/pages/explore/exploreDetail', { id }),
  landmarkMap: ({ id }) => {
    useAppStore().setSearchId(id ?? null)
    return openPage('/pages/explore/explore')
  },
  landmarkThemeMap: ({ id }) => openPage('/pages/explore/secondExplore', { id }),
  landmarkHotTheme: ({ id }) => openPage('/pages/explore/filterResults', { type: 4, KeywordIds: id }),
  speciesChecklist: ({ id }) => openPage('/pages/explore/list', { id }),
  species: ({ id }) => openPage('/pages/species/speciesDetail', { id }),
  travelAssistant: () => openPage('/pages/explore/plan/index'),
  fastPlanner: ({ id }) => openPage('/pages/explore/plan/newResult', { id, isFastTravel: true }),
}

export const hasTarget = (kind = ''): boolean => Object.hasOwn(targets, kind)

/** What a tap on a message opens: by its kind, else the home tab. */
export function openTarget(payload: PushPayload): void {
  const { kind = '' } = payload
  const open = hasTarget(kind) ? targets[kind]! : openHome
  open(payload)
}

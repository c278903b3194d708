import type { CourseWaterfallItem } from '../../src/api/records/feeds'
import type { GuideGroup, GuideItem, GuidePage } from '../../src/api/records/landmark'
import { authorOf, faceOf } from '../world/authors'
import { checklists } from '../world/checklists'
import { courses, type Course } from '../world/courses'
import { guides } from '../world/guides'
import { landmarks, type LandmarkInWorld } from '../world/landmarks'
import { coverOf, formOf, moments } from '../world/moments'
import { picture } from '../world/pictures'
import { visitorMoments } from '../world/visitorMoments'
import { pageOfGroups } from './pageOfGroups'

const all: (Course & { id: number })[] = Object.values(courses)

const courseItem = ({ id, title, digest, view, length }: (typeof all)[number]): GuideItem => ({
  type: 'course',
  id,
  coursecollectname: title,
  articleExcerpt: digest,
  coursecollectpic: picture(view, id),
  ...(length && { coursecategoryid: 'video', convertDurations: length }),
})

/** Qinghai Lake has enough items for several pages, every other landmark three in each guide. */
function itemsOf(landmark: LandmarkInWorld): [label: GuideGroup, item: GuideItem][] {
  const isHere = ({ at }: Course) => at !== undefined && landmarks[at].id === landmark.id
  const sorted = [...all.filter(isHere), ...all.filter((course) => !isHere(course))]
  const perGuide = landmark.id === landmarks.qinghaiLake.id ? 25 : 3
  const chapters = landmark.guides.flatMap((key, chapter) =>
    sorted
      .slice(chapter * perGuide, (chapter + 1) * perGuide)
      .map((course): [GuideGroup, GuideItem] => [
        { labelId: guides[key].id, label: guides[key].name },
        courseItem(course),
      ]),
  )
  const lists = landmark.checklists.map((key): [GuideGroup, GuideItem] => {
    const { id, name, view, species } = checklists[key]
    const item = {
      type: 'speciesChecklist',
      id,
      name,
      cover: picture(view, id),
      description: `${species.length}种动植物`,
    }
    return [{ labelId: 99, label: '物种手册' }, item]
  })
  return [...chapters, ...lists]
}

export function guidePage(landmark: LandmarkInWorld, page: number, limit: number): GuidePage {
  const items = itemsOf(landmark)
  const records = pageOfGroups(items, page, limit, ({ labelId }) => labelId).map(
    ([label, landmarkContentRelationVos]) => ({ ...label, landmarkContentRelationVos }),
  )
  return { records, current: page, pages: Math.ceil(items.length / limit), total: items.length }
}

/** The moments that users have posted from a landmark. */
export function momentsOf(landmark: LandmarkInWorld): CourseWaterfallItem[] {
  const here = [...Object.values(moments), ...Object.values(visitorMoments)].filter(
    ({ at }) => landmarks[at].id === landmark.id,
  )
  return here.map((moment) => {
    const { id, title, film } = moment
    const author = authorOf(id)
    return {
      id,
      title,
      type: film ? 'VIDEO' : 'IMAGE',
      coverUrl: coverOf(moment, formOf(id)),
      uid: author.id,
      nickname: author.nickname,
      userAvatar: faceOf(author),
    }
  })
}

/*
 * Groups the courses into collections and finds the collection of a given course. Articles are
 * sorted in by their first tag alone, so later tags have no effect here. Films are divided between
 * two video collections, and the audio collection reuses articles that have a species.
 */
import { courses, type Course } from './courses'
import { numbered } from './numbered'

type CollectionKind = 'articlePicture' | 'video' | 'audio'
type CourseKey = keyof typeof courses

export interface Collection {
  name: string
  description: string
  kind: CollectionKind
  courses: CourseKey[]
}

const keys = Object.keys(courses) as CourseKey[]
const read = (key: CourseKey): Course => courses[key]

/** The articles of some subjects, in the order in which they were written. */
const articles = (name: string, description: string, ...subjects: string[]): Collection => ({
  name,
  description,
  kind: 'articlePicture',
  courses: keys.filter((key) => !read(key).isFilm && subjects.includes(read(key).tags[0] ?? '')),
})
/**
 * The two video collections cut this list at half its length, rounded up: five films would give
 * three and two.
 */
const films = keys.filter((key) => read(key).isFilm)

/**
 * The order matters to collectionOf, which returns the first match. It skips audio, because the
 * courses of bedtime are articles that can also stand in a collection of their subject. The slice
 * there takes indexes 4 to 15, at most twelve.
 */
export const collections = numbered<string, Collection>(9501, {
  birds: articles('认识身边的鸟', '从第一副望远镜到第一百种鸟。', '观鸟入门', '鸟类行为', '雁鸭类', '候鸟'),
  mammals: articles('兽迹', '看不见它们的时候，就看它们留下的东西。', '哺乳动物', '大猫', '灵长类', '草原动物'),
  sea: articles('潮水以下', '在海里，慢一点才看得见。', '海洋', '鲸豚', '极地'),
  land: articles('山、水和石头的年纪', '风景是怎样变成现在这样的。', '地质', '沙漠', '高原', '湿地', '星空'),
  small: articles('蹲下来看', '昆虫和植物，都在脚边。', '昆虫', '植物'),
  travel: articles('出发以前', '带什么，怎么走，孩子累了怎么办。', '旅行准备', '亲子', '摄影'),
  fieldDays: {
    name: '野外的一天',
    description: '每集一个地方，从天亮到天黑。不赶路，也不解说太多。',
    kind: 'video',
    courses: films.slice(0, Math.ceil(films.length / 2)),
  },
  animalsAtWork: {
    name: '动物也上班',
    description: '觅食、筑巢、赶路：它们今天的安排。',
    kind: 'video',
    courses: films.slice(Math.ceil(films.length / 2)),
  },
  bedtime: {
    name: '睡前听自然',
    description: '十二个晚上，十二种声音。关了灯再听。',
    kind: 'audio',
    courses: keys.filter((key) => !read(key).isFilm && read(key).about).slice(4, 16),
  },
})

/** The collection of an article or film. One article belongs to none. */
export const collectionOf = (key: CourseKey) =>
  key === 'firstBinoculars'
    ? undefined
    : Object.values(collections).find(({ kind, courses: listed }) => kind !== 'audio' && listed.includes(key))

/*
 * Holds a fixed list of related films. Each film is put together from shared parts for its kind,
 * its author and its cover's size, and the finished list repeats all films in the same order.
 */
import type { CourseWaterfallItem } from '@/api/records/feeds'
import aBu from '@/static/related/a-bu.webp'
import beaver from '@/static/related/beaver.webp'
import birdIsland from '@/static/related/bird-island.webp'
import butterflies from '@/static/related/butterflies.webp'
import chenMo from '@/static/related/chen-mo.webp'
import tiger from '@/static/related/tiger.webp'
import whale from '@/static/related/whale.webp'

const byChenMo = { uid: 20004, author: '陈默', authorAvatar: chenMo, collect_ids: '9507' }
const byABu = { uid: 20005, author: '阿布', authorAvatar: aBu, collect_ids: '9508' }
/**
 * `as const` keeps the literal type 'course', which would otherwise widen to string.
 */
const film = { t: 'course', type: 'course' } as const
/**
 * The covers have the proportions 3:4, 1:1 and 3:2 at a width of 440.
 */
const tall = { width: 440, height: 587 }
const square = { width: 440, height: 440 }
const wide = { width: 440, height: 293 }

/**
 * Five films make ten entries. Both entries of a film have the same `id`, so only `copy` tells
 * them apart. They also share one `coverSize` object.
 */
const films: CourseWaterfallItem[] = [
  { ...film, ...byChenMo, id: 1061, title: '五月的鸟岛，一天有多吵', coverUrl: birdIsland, coverSize: tall },
  { ...film, ...byChenMo, id: 1062, title: '布氏鲸张嘴的三秒钟', coverUrl: whale, coverSize: square },
  { ...film, ...byABu, id: 1071, title: '几百万只帝王蝶飞起来的声音', coverUrl: butterflies, coverSize: square },
  { ...film, ...byABu, id: 1069, title: '沿着雪地里的虎脚印，走两公里', coverUrl: tiger, coverSize: tall },
  { ...film, ...byChenMo, id: 1065, title: '河狸盖房子的一个秋天', coverUrl: beaver, coverSize: wide },
]

/** The list ships with the app, including its pictures. It shows each film twice. */
export const relatedList: CourseWaterfallItem[] = [1, 2].flatMap((copy) => films.map((item) => ({ ...item, copy })))

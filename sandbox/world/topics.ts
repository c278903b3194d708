/*
 * Holds the texts and views of the topics that people can post to, keyed by readable names.
 * `numbered` takes this table together with 9001 to make the exported `topics`. The keys of the
 * table also become `TopicKey`, so an entry added here extends the type by itself.
 */
import { numbered } from './numbered'
import type { View } from './pictures'

/** A topic about which everybody is invited to post. */
interface Topic {
  title: string
  digest: string
  /** A view without an animal, since texts cover the picture's foot. */
  view: View
}

/**
 * `satisfies` checks each entry against `Topic` but keeps the literal keys. With an annotation as
 * `Record<string, Topic>`, `TopicKey` would be plain `string` and a misspelt key would compile.
 */
const entries = {
  firstBird: {
    title: '今天遇见的第一只鸟',
    digest: '不用去远方。拍下出门后看见的第一只鸟，写上时间和地点，认不出来也没关系，会有人告诉你。',
    view: ['day', 'forest', 'meadow'],
  },
  footprints: {
    title: '雪地里的脚印是谁的',
    digest: '放一枚硬币或一只手套在旁边，再拍照。大小和方向，能说出一半的故事。',
    view: ['dawn', 'peaks', 'snow'],
  },
  sameTree: {
    title: '同一棵树的十二个月',
    digest: '选一棵每天都会路过的树，每个月在同一个位置拍一张。十二张排在一起，你会吓一跳。',
    view: ['gold', 'hills', 'meadow'],
  },
  childNotes: {
    title: '孩子的自然笔记',
    digest: '画得像不像不重要，写下它在做什么就好。每周我们会选十页，请博物画老师回信。',
    view: ['mist', 'forest', 'ferns'],
  },
  roofBirds: {
    title: '屋顶上的邻居',
    digest: '麻雀、白鹡鸰，还是那只总来讨饭的喜鹊？抬头拍一张。',
    view: ['day', 'hills', 'meadow'],
  },
  tideLine: {
    title: '退潮后留下了什么',
    digest: '贝壳、海草、一串脚印。拍完请放回原处。',
    view: ['dusk', 'cliffs', 'sand'],
  },
  nightSounds: {
    title: '录下今晚的声音',
    digest: '虫、蛙、猫头鹰，或者什么都没有。三十秒就好。',
    view: ['night', 'forest', 'ferns'],
  },
  waterMirror: {
    title: '倒影比风景好看',
    digest: '等到没有风的那一分钟。',
    view: ['dawn', 'peaks', 'water'],
  },
  windowSill: {
    title: '窗台上的访客',
    digest: '不出门也能看见的自然。谁来过，几点来的？',
    view: ['mist', 'hills', 'meadow'],
  },
  slowWalk: {
    title: '一公里走两小时',
    digest: '越慢看见得越多。把这一路的发现排成九张。',
    view: ['gold', 'forest', 'ferns'],
  },
  whaleWatch: {
    title: '第一次看见鲸',
    digest: '照片糊了也没关系，把那一刻写下来。',
    view: ['day', 'cliffs', 'sea'],
  },
} satisfies Record<string, Topic>

export type TopicKey = keyof typeof entries
export const topics = numbered<TopicKey, Topic>(9001, entries)

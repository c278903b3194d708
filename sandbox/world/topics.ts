import { numbered } from './numbered'
import type { View } from './pictures'

/** What everybody is invited to post about. */
interface Topic {
  title: string
  digest: string
  view: View
}

const entries = {
  firstBird: {
    title: '今天遇见的第一只鸟',
    digest: '不用去远方。拍下出门后看见的第一只鸟，写上时间和地点，认不出来也没关系，会有人告诉你。',
    view: ['day', 'forest', 'meadow', 'bird'],
  },
  footprints: {
    title: '雪地里的脚印是谁的',
    digest: '放一枚硬币或一只手套在旁边，再拍照。大小和方向，能说出一半的故事。',
    view: ['dawn', 'forest', 'snow'],
  },
  sameTree: {
    title: '同一棵树的十二个月',
    digest: '选一棵每天都会路过的树，每个月在同一个位置拍一张。十二张排在一起，你会吓一跳。',
    view: ['gold', 'hills', 'meadow'],
  },
  childNotes: {
    title: '孩子的自然笔记',
    digest: '画得像不像不重要，写下它在做什么就好。每周我们会选十页，请博物画老师回信。',
    view: ['dawn', 'forest', 'meadow', 'chipmunk'],
  },
} satisfies Record<string, Topic>

export type TopicKey = keyof typeof entries
export const topics = numbered<TopicKey, Topic>(9001, entries)

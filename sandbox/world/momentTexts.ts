import { coatOf } from '../pictures/coats'
import { filmTexts } from './filmTexts'
import { landmarks } from './landmarks'
import type { Moment } from './moments'
import type { View } from './pictures'
import { pictureTexts } from './pictureTexts'
import { topics, type TopicKey } from './topics'

export interface MomentText {
  text: string
  topic?: TopicKey
  tags?: string[]
}

/** A picture joins the first topic that shares an animal, a light or a ground with it. */
const subjects: [TopicKey, string[]][] = [
  ['whaleWatch', ['whale']],
  ['roofBirds', ['black-bird']],
  ['firstBird', ['bird', 'duck', 'goose', 'swan', 'crane', 'penguin']],
  ['childNotes', ['chipmunk', 'turtle', 'monkey', 'giraffe', 'seal', 'ewe', 'water-buffalo']],
  ['nightSounds', ['night']],
  ['footprints', ['snow', 'ice', 'leopard']],
  ['tideLine', ['sand', 'sea']],
  ['waterMirror', ['water']],
  ['windowSill', ['mist']],
  ['slowWalk', ['ferns', 'meadow']],
]

/** The topic that a picture suits. */
export const topicOf = (view: View): TopicKey =>
  subjects.find(([, parts]) => view.some((part) => parts.includes(coatOf(part!)?.of ?? part!)))?.[0] ?? 'sameTree'

export interface WrittenMoment {
  text: string
  topic?: string
  landmark: string
  tags: string[]
}

/** The text under a moment, and the names by which others find the moment. */
export function writtenOf({ title, film, view, at }: Moment): WrittenMoment {
  const { text = '', topic, tags = [] } = (film ? filmTexts : pictureTexts)[title] ?? {}
  const joined = topic ?? (film ? undefined : topicOf(view))
  return { text, topic: joined && topics[joined].title, landmark: landmarks[at].name, tags }
}

/*
 * Keeps the table of authors and assigns one of them to a piece of content by its id, so that
 * content needs no author field of its own.
 */
import { avatar, type Subject } from '../pictures'
import { numbered } from './numbered'

/** An author of articles, films, sounds and moments. */
export interface Author {
  nickname: string
  line: string
  face: Subject
}

export const authors = numbered<string, Author>(20_001, {
  linWan: { nickname: '林晚', line: '观鸟二十年，还在认麻雀', face: 'owl' },
  heYe: { nickname: '贺野', line: '高原向导，冬天写字', face: 'ox' },
  suQing: { nickname: '苏青', line: '植物画师，随身带放大镜', face: 'lotus' },
  chenMo: { nickname: '陈默', line: '在海上的时间比在岸上多', face: 'whale' },
  aBu: { nickname: '阿布', line: '护林员的儿子，现在也是护林员', face: 'deer' },
  luXiaoman: { nickname: '陆小满', line: '带两个孩子走了四十个保护区', face: 'duck' },
  wenYan: { nickname: '闻雁', line: '录鸟叫的人', face: 'bean-goose' },
  qiaoZhi: { nickname: '乔之', line: '夜里看虫，白天睡觉', face: 'butterfly' },
})

/**
 * The remainder picks the place in the table: with eight authors, id 20 gives index 4. Adding or
 * removing an author therefore reassigns much of the content.
 */
export const authorOf = (id: number) => Object.values(authors)[id % Object.keys(authors).length]!
export const faceOf = ({ id, face }: { id: number; face: Subject }): string => avatar({ subject: face, seed: id })

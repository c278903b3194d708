/*
 * Compares the HTML of a description with fixed strings, character by character, then checks the
 * escaping of names and the record built for pictures and for a film.
 */
import { expect, test } from 'vitest'
import { inlineTag, momentDescription, momentPost } from './momentPost'

const EMPTY = '<p><br></p>'
/**
 * The space in the name stays unencoded in the address.
 */
const TOPIC =
  '<p><a class="topic-tags" style="color: #516850; font-size: 28rpx; text-decoration: none;" href="https://app?name=观 鸟&identification=#观 鸟#">#观 鸟</a></p>'
const LANDMARK =
  '<p><a class="landmark-tags" style="color: #516850; font-size: 28rpx;text-decoration: none;" href="https://app?name=湖&identification=#湖#">#湖</a></p>'
const TAG =
  '<a class="tag-tags" style="color: #516850; margin-right: 5px;text-decoration: none; font-size: 28rpx; margin-right: 8rpx" href="https://app?name=鹅&identification=#鹅#">#鹅</a>'
/**
 * Differs from TAG in its style and in the space after the name, which lies inside the link.
 */
const SPACED =
  '<a class="tag-tags" style="color: #516850; text-decoration: none; font-size: 28rpx; margin-right: 8rpx" href="https://app?name=鹅&identification=#鹅#">#鹅 </a>'

test('a description is exactly the written text and its links', () => {
  expect(momentDescription(EMPTY, { topic: '', landmark: null })).toBe('')
  expect(momentDescription(EMPTY, { topic: '观 鸟' })).toBe(TOPIC)
  const names = { topic: '观 鸟', landmark: '湖', tags: ['鹅', '鹅'] }
  // Topic and landmark each get a paragraph, the tags share one, and a repeated tag is linked
  // twice.
  expect(momentDescription('<p>早</p>', names)).toBe(`<p>早</p>${TOPIC}${LANDMARK}<p>${TAG}${TAG}</p>`)
  expect(momentDescription('', { tags: ['鹅'] }, true)).toBe(`<p>${SPACED}</p>`)
  expect(inlineTag('鹅')).toBe(TAG.replace('>#鹅<', '>#鹅#<'))
})

test('special characters in a name cannot break its link', () => {
  const [shown] = [momentDescription('', { topic: '"><img src=x>&' })]
  // The & before identification separates parameters and stays as it is; only the name is escaped.
  expect(shown).toContain('name=&quot;&gt;&lt;img src=x&gt;&amp;&identification')
  expect(shown).not.toContain('<img')
})

test('pictures have the first one as cover, and a film has a cover of its own', () => {
  const draft = { title: '早', description: '', topicId: null, landmarkId: 3, tagIds: [12, 7] }
  const common = { ...draft, tagIds: '12,7', address: null, lat: null, lng: null }
  // Two addresses mean two pictures here, but a film and its cover in the next case.
  expect(momentPost('img', { ...draft, addresses: ['a', 'b'] })).toEqual({ ...common, url: 'a,b', coverUrl: 'a' })
  expect(momentPost('video', { ...draft, addresses: ['v', 'c'] })).toEqual({ ...common, url: 'v', coverUrl: 'c' })
})

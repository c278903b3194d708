/*
 * Checks how groups of guide items from successive pages are joined, how the last page is told and
 * how a link finds its group. The cases share two sample pages.
 */
import { expect, it } from 'vitest'
import type { GuideGroup } from '@/api/records/landmark'
import { findGroup, isLastGuidePage, itemsOf, joinedGroups } from './guideGroups'

const group = (labelId: number, label: string, ...items: [id: number, name: string][]): GuideGroup => ({
  labelId,
  label,
  landmarkContentRelationVos: items.map(([id, name]) => ({ type: 'course', id, name })),
})
/**
 * Group 2 goes on over both pages and item 3 is on both, so the six entries are five different
 * items.
 */
const pages = [
  [group(1, '观鸟', [1, 'a'], [2, 'b']), group(2, '植物 图鉴', [3, 'c'])],
  [group(2, '植物 图鉴', [3, 'c′'], [4, 'd']), group(3, '地质', [5, 'e'])],
]

it('joins a group that goes on over two pages, and keeps the later copy of an item in the earlier place', () => {
  const joined = joinedGroups(pages.flat())
  expect(joined.map((one) => itemsOf(one).map(({ name }) => name))).toEqual([['a', 'b'], ['c′', 'd'], ['e']])
})

it('does not join headings without an id', () => {
  const bare = [{ label: '观鸟' }, { label: '地质', labelId: null }, { label: '地质' }]
  expect(joinedGroups(bare).map(({ label }) => label)).toEqual(['观鸟', '地质'])
})

it.each([
  ['no records', { records: null, pages: 3 }, true],
  ['pages told, more to come', { records: pages[1], current: '2', pages: 3 }, false],
  ['pages told, the last one', { records: pages[1], pages: 2 }, true],
  ['all items there', { records: pages[1], total: 5 }, true],
  ['items missing', { records: pages[1], total: 6 }, false],
  ['nothing told, a short page', { records: pages[1] }, true],
])('tells the end: %s', (_, answer, isLast) => {
  // The page asked for is 2, which decides the case that tells 2 pages but no current one. A total
  // of 6 isn't reached because the repeated item counts once.
  expect(isLastGuidePage(answer, pages.flat(), 2)).toBe(isLast)
})

it.each([
  ['植物图鉴', '3', 2],
  ['没有', '3', 3],
  ['没有', '', -1],
])('finds the group of %s or %s', (name, id, place) => {
  // The groups aren't joined here, so group 2 stands at the places 1 and 2 and the first one wins.
  // Its name is found although the label has a space.
  expect(findGroup(pages.flat(), name, id)).toBe(place === 2 ? 1 : place)
})

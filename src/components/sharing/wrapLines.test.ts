/*
 * Checks wrapLines with string length as the measure, by which the swan counts 2 and fills its
 * line.
 */
import { expect, test } from 'vitest'
import { wrapLines } from './wrapLines'

test.for([
  ['十万只水鸟的夏天', 3, ['十万只', '水鸟的', '夏天']],
  ['湖🦢鸟', 2, ['湖', '🦢', '鸟']],
  ['天亮了。“走吧。”', 4, ['天亮了。', '“走', '吧。”']],
  ['鹤', 0, ['鹤']],
  ['', 3, []],
] as const)('"%s" in lines of %i', ([text, room, lines]) => {
  expect(wrapLines(text, room, (line) => line.length)).toEqual(lines)
})

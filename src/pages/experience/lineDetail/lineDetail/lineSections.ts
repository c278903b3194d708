import type { LineInfo } from '@/api/records/goods'

const names = {
  background: '活动背景',
  schedule: '活动日程',
  highlights: '活动亮点',
  details: '活动详情',
  accommodation: '食宿安排',
  traffic: '活动交通',
  feeInclude: '费用说明',
  matters: '注意事项',
} as const

export interface LineSection {
  name: string
  html: string
}

/** The texts of a line that are not empty, in the order of a trip. */
export const sectionsOf = (line: LineInfo): LineSection[] =>
  Object.entries(names).flatMap(([field, name]) => {
    const html = line[field as keyof typeof names]
    return html ? [{ name, html }] : []
  })

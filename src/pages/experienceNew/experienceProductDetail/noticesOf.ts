/*
 * Collects the notices of an experience under fixed headings, in a fixed order, and leaves out
 * those without text. Fields that may hold a list go through `formatNoticeContent`, which gets
 * each line from `lineOf`, and the others are taken as plain text.
 */
import type { WholeExperience } from '@/api/records/experience'
import { firstText, parseJsonArray, textOf } from '@/utils/looseFields'

function lineOf(item: unknown): string {
  if (typeof item === 'string') return item
  // The colon appears only between two parts, so an entry with just a name gives the name alone.
  const texts = [firstText(item, 'title', 'name'), firstText(item, 'content', 'description', 'desc', 'text')]
  return texts.filter(Boolean).join('：')
}

/** Makes one line of each entry. The notice may be a list, its JSON, or words with commas. */
function formatNoticeContent(notice: unknown): string {
  const lines = parseJsonArray(notice).map(lineOf).filter(Boolean)
  // A text that yields no lines is shown as it stands, but an array without usable entries gives
  // no notice.
  return lines.join('\n') || (Array.isArray(notice) ? '' : textOf(notice))
}

export const noticesOf = (record: WholeExperience): { title: string; content: string }[] =>
  [
    { title: '签证信息', content: textOf(record.visaInfo) },
    { title: '预订须知', content: formatNoticeContent(record.bookingRequirements) },
    { title: '出行须知', content: formatNoticeContent(record.travelNotice) },
    { title: '违约条款', content: textOf(record.breachTerms) },
    { title: '取消 / 退款说明', content: textOf(record.cancellationSummary) },
    { title: '安全提示与限制', content: textOf(record.safetySummary) },
    { title: '保险说明', content: textOf(record.insuranceSummary) },
    { title: '责任旅行与保护规范', content: textOf(record.responsibilitySummary) },
    { title: '温馨提示', content: formatNoticeContent(record.warmTips) },
  ].filter(({ content }) => content)

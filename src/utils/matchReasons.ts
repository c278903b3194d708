import type { PlannerMatch, Priority } from '@/api/records/planner'

const seasons: Record<number, string> = { 100: '季节最佳', 85: '时间可行' }
const regions: Record<number, string> = { 100: '目标地区', 60: '临近国家', 30: '位于同一洲' }

const reasons: Record<Priority, (match: PlannerMatch, themes: string) => string | undefined> = {
  month: ({ monthMatchPercentage = 0 }) => seasons[monthMatchPercentage],
  region: ({ regionalMatchCount = 0 }) => regions[regionalMatchCount],
  theme: ({ matchedTheme }, themes) => matchedTheme && `${themes}主题契合`,
}

/** The reasons why a place was chosen, one for each priority. A priority that gives no reason has an empty text. */
export const matchReasons = (match: PlannerMatch, priorities: Priority[], themes: string): string[] =>
  priorities.map((priority) => reasons[priority]?.(match, themes) ?? '')

export const HOME_THEME = 'home-theme'
/** The log knows this name with a zero-width non-joiner at its end. */
export const PAST_ISSUES = 'home-past-issues-subject\u200c'

const titles: Record<string, string> = { [HOME_THEME]: '首页主题', [PAST_ISSUES]: '首页往期专题' }
export const moduleTitlePrefix = (moduleType: string): string => titles[moduleType] ?? '首页'

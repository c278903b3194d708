/** The themes of the moment feed, each with its name at the backend and the names under which a tap is logged. */
export const momentTabs = [
  { label: '为你推荐', tab: 'all', code: 'moment-rec', event: 'momentRecClick' },
  { label: '动物', tab: 'animal', code: 'moment-animals', event: 'momentAnimalsClick' },
  { label: '旅行', tab: 'travel', code: 'moment-tourism', event: 'momentTourismClick' },
  { label: '创意', tab: 'creativity', code: 'moment-creativity', event: 'momentCreativityClick' },
  { label: '治愈', tab: 'cure', code: 'moment-cure', event: 'momentCureClick' },
] as const

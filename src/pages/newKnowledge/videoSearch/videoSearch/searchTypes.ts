/** The names for the log, depending on where a search began. */
interface SearchType {
  /** The beginning of all texts and component names. */
  title: string
  component: string
  scene: string
  event: string
  entrance: 'index' | 'subject'
}

export const searchTypes: Record<string, SearchType | undefined> = {
  home: { title: '首页', component: 'home-search', scene: 'home_search', event: 'homeSearch', entrance: 'index' },
  newKnowledge: {
    title: '专题',
    component: 'knowledge-search',
    scene: 'knowledge_search',
    event: 'knowledgeSearch',
    entrance: 'subject',
  },
  travelPlan: {
    title: '旅行',
    component: 'travel-search',
    scene: 'travel_search',
    event: 'travelSearch',
    entrance: 'subject',
  },
}

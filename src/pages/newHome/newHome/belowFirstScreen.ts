/** What stands below the first screen of the home tab. It loads in one file once that screen shows. */
export { default as ArticleCollect } from '@/components/ArticleCollect.vue'
export { default as HomeActive } from '@/components/HomeActive.vue'
export { default as ThemeLabels } from './ThemeLabels.vue'

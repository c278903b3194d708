import { computed } from 'vue'
import type { LevelThemes } from '@/api/records/keywords'
import { useAppStore } from '@/store'
import type { Choice } from './useChoice'

/** The sub-themes of the trip that is being planned: the planner and its theme picker hand them to each other. */
export function usePlannedThemes() {
  const store = useAppStore()
  return {
    planned: computed<Choice[]>(() =>
      store.selectedThemeIdList.map((id, place) => ({ id, name: store.selectedThemeNameList[place] ?? '' })),
    ),
    /** The levels under which the themes stand. */
    levels: computed(() => store.levelThemeIds),
    plan(themes: Choice[], levels: LevelThemes[]): void {
      store.setSelectedThemeIdList(themes.map(({ id }) => id))
      store.setSelectedThemeNameList(themes.map(({ name }) => name))
      store.setLevelThemeIds([...levels])
    },
  }
}

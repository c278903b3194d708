import { watch } from 'vue'
import { getLandmarkKeywordLevel } from '@/api/courseApi'
import type { NamedTag } from '@/api/records/common'
import { useChoice } from '@/composables/useChoice'
import { useWholeList } from '@/composables/usePagedList'
import { usePlannedThemes } from '@/composables/usePlannedThemes'
import { withoutTheme } from '@/utils/levelThemes'
import type { TripChoice } from '@/utils/plannerContext'
import { sameId } from '@/utils/sameId'

/** The themes of the trip. When there are sub-themes, only the themes above them are chosen. */
export function useThemeChoice(start: TripChoice | null) {
  const { planned: subThemes, levels, plan } = usePlannedThemes()
  if (start) {
    // The trip does not tell which theme a sub-theme belongs to, so all themes stay until the last sub-theme is gone.
    const secondId = start.subThemes.map(({ id }) => id)
    plan(start.subThemes, secondId.length ? start.themes.map(({ id }) => ({ id, secondId })) : [])
  }

  const { items: themes, state, reload } = useWholeList<NamedTag>(getLandmarkKeywordLevel)
  const { chosen, isChosen, toggle } = useChoice(Infinity, '', start?.themes)

  function followSubThemes(): void {
    const known = [...themes.value, ...chosen.value]
    chosen.value = levels.value.map(({ id }) => known.find((theme) => sameId(theme.id, id)) ?? { id, name: '' })
  }
  // The picker hands over a new list after each 确定. An empty list that replaces an empty one is not a change.
  watch(levels, (now, before) => {
    if (now.length || before.length) followSubThemes()
  })
  watch(themes, ([first]) => {
    if (levels.value.length) followSubThemes()
    else if (first && !start) toggle(first)
  })

  return {
    themes,
    state,
    reload,
    chosen,
    isChosen,
    toggle,
    subThemes,
    removeSubTheme({ id }: NamedTag): void {
      const left = subThemes.value.filter((theme) => !sameId(theme.id, id))
      plan(left, withoutTheme(levels.value, id))
    },
  }
}

import { onMounted, watch } from 'vue'
import type { Id } from '@/api/records/common'
import { useAppStore } from '@/store'
import { isAbout } from '@/utils/contentKind'
import { useSelection } from './useSelection'
import { useWaterfall, type FeedItems } from './useWaterfall'

/** The props that every feed gets from its host. */
interface Given<T> {
  /** The page that was loaded last; page 1 starts the feed afresh. */
  list: T[]
  curPage: number
  curSelectId: Id[]
  ifDeleteData: boolean
}
interface Tell {
  (event: 'editSelectId', ids: Id[]): void
  (event: 'setIfDeleteData', deleting: false): void
  /** The user dislikes an author, so the host should load the feed anew. */
  (event: 'setRefreshTime'): void
}

/** A waterfall that adds each page from its host, removes cards that the user dislikes, and lets cards be chosen. */
export function useFeed<T extends { id: Id }>(props: Given<T>, emit: Tell, items: FeedItems<T>) {
  const store = useAppStore()
  const cards = useWaterfall<T>(items)

  onMounted(() => cards.lay(props.list))
  watch(
    () => props.list,
    () => {
      if (props.curPage === 1) cards.clear()
      cards.lay(props.list)
    },
  )
  watch(
    () => store.disliked,
    (disliked) => {
      if (!disliked.id) return
      cards.remove((item) => isAbout(disliked, item), true)
      if (store.reportType === 'author') emit('setRefreshTime')
    },
  )

  const selection = useSelection(props, emit)
  watch(
    () => props.ifDeleteData,
    (deleting) => {
      if (!deleting) return
      cards.keep(({ id }) => !selection.isChosen(id))
      emit('setIfDeleteData', false)
    },
  )

  return { ...cards, ...selection }
}

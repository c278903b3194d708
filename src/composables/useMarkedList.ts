import { watch } from 'vue'
import { useAppStore } from '@/store'
import { afterMarks, lateMarks } from './useMark'
import { usePagedList, type PagedList } from './usePagedList'

/** A paged list that shows what the user has marked. It loads again after marks that it did not wait for. */
export function useMarkedList<T>(...[load, options]: Parameters<typeof usePagedList<T>>): PagedList<T> {
  const store = useAppStore()
  const list = usePagedList<T>((page, size) => afterMarks(() => load(page, size)), options)
  watch(lateMarks, () => store.isLogin && void list.renew())
  return list
}

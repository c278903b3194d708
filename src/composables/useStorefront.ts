import { computed, ref, shallowRef, type Ref } from 'vue'
import {
  getHostLines,
  getHostProducts,
  getLineCategory,
  getLoginActivitys,
  getLoginHostLines,
  getLoginHostProducts,
  getLoginProductCategory,
  getNotLoginActivitys,
  getNotLoginProductCategory,
} from '@/api/goodsApi'
import type { ListedActivity } from '@/api/records/activities'
import type { GoodsCategory } from '@/api/records/goods'
import { useAppStore } from '@/store'
import { listOf } from '@/utils/listOf'
import { useAutoReload } from './useAutoReload'
import { useHotGoods, useHotLines } from './useHotGoods'
import { usePage } from './usePage'
import type { ListState } from './usePagedList'

const shops = {
  goods: {
    title: '专属福利',
    type: '5',
    categories: (isLogin: boolean) => (isLogin ? getLoginProductCategory() : getNotLoginProductCategory()),
    useHot: (isLogin: boolean) => useHotGoods(isLogin ? getLoginHostProducts : getHostProducts, { immediate: false }),
  },
  line: {
    title: '开启浪漫之旅',
    type: '4',
    categories: () => getLineCategory(),
    useHot: (isLogin: boolean) => useHotLines(isLogin ? getLoginHostLines : getHostLines),
  },
}

/** The contents of a shop's landing page: its categories, its specials and its popular offers. */
export function useStorefront(shop: keyof typeof shops) {
  const { title, type, categories, useHot } = shops[shop]
  const { forView } = usePage()
  const { isLogin } = useAppStore()
  const { items, state, more, reload } = useHot(isLogin)

  const rightClassData = shallowRef<GoodsCategory[]>()
  const specials = shallowRef<ListedActivity[]>()
  const bookshelf = computed(() => ({
    title,
    list: listOf(specials.value).map(({ id, activityName, activityPic }) => ({
      id,
      activityName,
      activityPic,
      activityImg: activityPic,
    })),
  }))
  /** True until the specials have come, since they would push the rest of the page down. */
  const isSkeletonShow = ref(true)
  const isMissing = ref(false)
  const areCategoriesComing = computed(() => !rightClassData.value && !isMissing.value)

  async function fill<T>(list: Ref<T[] | undefined>, answer: Promise<{ data: T[] }>): Promise<void> {
    try {
      list.value = listOf((await forView(answer)).data)
    } catch {
      isMissing.value = true
    }
  }
  const getCategories = () => fill(rightClassData, categories(isLogin))
  async function getActivitys(): Promise<void> {
    const ask = isLogin ? getLoginActivitys : getNotLoginActivitys
    await fill(specials, ask({ activityName: '', type }))
    isSkeletonShow.value = false
  }

  void getCategories()
  void reload()
  void getActivitys()

  function loadMissing(): void {
    if (!isMissing.value) return
    isMissing.value = false
    void getCategories()
    void getActivitys()
  }
  useAutoReload(() => isMissing.value, loadMissing)

  /** Without any contents, the page tells whether some are still to come or have failed. */
  const pageState = computed((): ListState => {
    const parts = [rightClassData.value, specials.value]
    if (state.value !== 'empty' || parts.some((part) => part?.length)) return state.value
    if (isMissing.value) return 'emptyFailed'
    return parts.every(Boolean) ? 'empty' : 'first'
  })

  return {
    rightClassData,
    areCategoriesComing,
    bookshelf,
    isSkeletonShow,
    items,
    state: pageState,
    /** A second try for the offers also asks for the other parts that did not come. */
    more: () => {
      loadMissing()
      return more()
    },
  }
}

import { computed, ref, shallowRef, type Ref } from 'vue'
import {
  getLineCategory,
  getLoginActivitys,
  getLoginProductCategory,
  getNotLoginActivitys,
  getNotLoginProductCategory,
} from '@/api/goodsApi'
import type { ListedActivity } from '@/api/records/activities'
import type { GoodsCategory } from '@/api/records/goods'
import { useAppStore } from '@/store'
import { listOf } from '@/utils/listOf'
import { useAutoReload } from './useAutoReload'
import { usePage } from './usePage'

const shops = {
  goods: {
    title: '专属福利',
    type: '5',
    categories: (isLogin: boolean) => (isLogin ? getLoginProductCategory() : getNotLoginProductCategory()),
  },
  line: { title: '开启浪漫之旅', type: '4', categories: () => getLineCategory() },
}

/** What stands above the offers of a shop: its categories and its specials. */
export function useStorefront(shop: keyof typeof shops, loadOffers: () => unknown) {
  const { title, type, categories } = shops[shop]
  const { forView } = usePage()
  const { isLogin } = useAppStore()

  const rightClassData = shallowRef<GoodsCategory[]>([])
  const specials = shallowRef<ListedActivity[]>([])
  const bookshelf = computed(() => ({
    title,
    list: specials.value.map(({ id, activityName, activityPic }) => ({
      ...{ id, activityName, activityPic },
      activityImg: activityPic,
    })),
  }))
  /** Until it is known whether there are specials, which would push all else down. */
  const isSkeletonShow = ref(true)
  const isMissing = ref(false)

  async function fill<T>(list: Ref<T[]>, answer: Promise<{ data: T[] }>): Promise<void> {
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
  void loadOffers()
  void getActivitys()

  function loadMissing(): void {
    if (!isMissing.value) return
    isMissing.value = false
    void getCategories()
    void getActivitys()
  }
  useAutoReload(() => isMissing.value, loadMissing)

  return { rightClassData, bookshelf, isSkeletonShow, loadMissing }
}

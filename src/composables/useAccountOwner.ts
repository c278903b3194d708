import { computed, ref, watch } from 'vue'
import { toast } from '@/platform/feedback'
import { useAppStore } from '@/store'
import { sameId } from '@/utils/sameId'
import type { Page } from './usePage'

/**
 * For a page about what is the signed-in user's own, like a form about the account. The page closes when another user
 * logs in, here or in another window. The same user, logged in again, goes on with it.
 */
export function useAccountOwner(page: Page) {
  const store = useAppStore()
  const owner = ref(store.userInfo.uid)

  watch(
    () => store.userInfo.uid,
    (uid) => {
      owner.value ??= uid
      if (!uid || sameId(uid, owner.value)) return
      void toast('登录账号已更换，请重新操作', { ms: 2000 })
      void page.close()
    },
  )

  /**
   * Answers false when another user has logged in. Call it right before the account changes: a new login may exist whose
   * user is not known yet.
   */
  async function isSameAccount(): Promise<boolean> {
    if (store.isLogin && !store.userInfo.uid) await store.getUser()
    return !store.isLogin || sameId(store.userInfo.uid, owner.value)
  }

  /** False while nobody is logged in, and until it is known who has logged in anew. */
  const isOwnerHere = computed(() => store.isLogin && (!owner.value || sameId(store.userInfo.uid, owner.value)))

  return { isSameAccount, isOwnerHere }
}

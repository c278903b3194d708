/*
 * Holds whether the user has collected the line and toggles this on the server. The flag follows
 * each new line synchronously, and a missing line counts as not collected.
 */
import { ref, watch, type Ref } from 'vue'
import type { Rejection } from '@/api/apiClient'
import type { Line } from '@/api/records/goods'
import { addLineCollect, delLineCollect } from '@/api/userApi'
import { useSubmit } from '@/composables/useSubmit'
import { toast } from '@/platform/feedback'
import { preLoginFun } from '@/services/preLogin'
import { handleErrorMessage } from '@/utils/errors'

/** Whether the user has collected the line. */
export function useLineCollect(line: Readonly<Ref<Line | null>>) {
  const isCollected = ref(false)
  watch(line, (given) => (isCollected.value = Boolean(given?.storeInfo.userCollect)), { flush: 'sync' })

  const { submit: setCollect } = useSubmit(async () => {
    try {
      const on = !isCollected.value
      await (on ? addLineCollect : delLineCollect)(line.value!.storeInfo.id)
      // Set only after the request has succeeded, so a failure leaves the former state on the
      // page.
      isCollected.value = on
      void toast(on ? '收藏成功' : '取消收藏', { ms: 2000 })
    } catch (refusal) {
      // The request isn't sent again after the login, so the user has to tap once more.
      if ((refusal as Rejection).toLogin) await preLoginFun()
      else handleErrorMessage(refusal)
    }
  })
  return { isCollected, setCollect }
}

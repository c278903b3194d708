import { inject, ref, type Ref } from 'vue'
import { frontScope, isAppShown, onPageHide, onPageShow, pageScopeKey } from '@/platform/lifecycle'

/** Whether somebody can see the page: it lies below no other one, and the app is not in the background. */
export function useInSight(): Readonly<Ref<boolean>> {
  const scope = inject(pageScopeKey, null)
  // A component that is created late has missed the first `show`.
  const isInSight = ref(isAppShown() && (!scope || scope === frontScope()))
  onPageShow(() => (isInSight.value = true))
  onPageHide(() => (isInSight.value = false))
  return isInSight
}

import { onPageHide, onPageUnload } from '@/platform/lifecycle'
import { useAppStore } from '@/store'

/** Lowers the flag "a page waits for a login" when the page is hidden or closed. */
export function lowersAuthorizationFlag(): void {
  const lower = () => useAppStore().updateAuthorizationPage(false)
  onPageHide(lower)
  onPageUnload(lower)
}

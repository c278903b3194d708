import { onPageHide, onPageUnload } from '@/platform/lifecycle'
import { useAppStore } from '@/store'

/** That a page waits for a login no longer counts once the page is out of sight. */
export function lowersAuthorizationFlag(): void {
  const lower = () => useAppStore().updateAuthorizationPage(false)
  onPageHide(lower)
  onPageUnload(lower)
}

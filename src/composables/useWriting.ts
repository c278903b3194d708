import { onScopeDispose } from 'vue'
import { onPageUnload } from '@/platform/lifecycle'
import { startWriting } from '@/services/writing'

/**
 * For a page with a form. From the first call of the answered function on, the user has begun what they would lose if the
 * app ended by itself, or if it left the page after a login that has run out.
 */
export function useWriting(): () => void {
  let end: (() => void) | undefined
  const stop = () => end?.()
  onPageUnload(stop)
  onScopeDispose(stop)
  return () => void (end ??= startWriting())
}

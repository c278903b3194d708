import { onScopeDispose } from 'vue'
import { onPageUnload } from '@/platform/lifecycle'
import { begunForms } from '@/services/writing'

/**
 * For a page with a form. From the first call of the answered function on, the user has begun what they would lose if the
 * app ended by itself, or if it left the page after a login that has run out.
 */
export function useWriting(): () => void {
  const form = {}
  const end = () => void begunForms.delete(form)
  onPageUnload(end)
  onScopeDispose(end)
  return () => void begunForms.add(form)
}

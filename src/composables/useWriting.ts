import { onScopeDispose } from 'vue'
import { onPageUnload } from '@/platform/lifecycle'
import { begunForms } from '@/services/writing'

/**
 * For a form in which the user also chooses things. Call what it returns when the user begins to fill the form in. Until
 * the page closes, the app then neither ends by itself nor leaves the page after a login that has run out. A typed text
 * alone has that effect too, without this.
 */
export function useWriting(): () => void {
  const form = {}
  const end = () => void begunForms.delete(form)
  onPageUnload(end)
  onScopeDispose(end)
  return () => void begunForms.add(form)
}

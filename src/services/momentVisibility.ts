import type { Id } from '@/api/records/common'
import { isPublic } from '@/api/userApi'
import { handleErrorMessage } from '@/utils/errors'

/** Who may see a moment: everyone, or its author only. */
export type Visibility = 'open' | 'privacy'

/** Told at once. When the backend refuses, who may see it as before is told again. */
export async function setVisibility(
  id: Id,
  before: Visibility,
  chosen: Visibility,
  tell: (visibility: Visibility) => void,
): Promise<void> {
  tell(chosen)
  try {
    await isPublic({ id, status: chosen === 'open' ? 1 : 0 })
  } catch (refusal) {
    tell(before)
    handleErrorMessage(refusal)
  }
}

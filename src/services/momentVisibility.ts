import type { Id } from '@/api/records/common'
import { isPublic } from '@/api/userApi'
import { handleErrorMessage } from '@/utils/errors'

/** Who may see a moment: everyone, or its author only. */
export type Visibility = 'open' | 'privacy'

/** Lists show the new visibility at once. When the backend refuses it, they show the former one again. */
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

import type { Id } from '@/api/records/common'
import { isPublic } from '@/api/userApi'
import { useAppStore } from '@/store'
import { handleErrorMessage } from '@/utils/errors'

/** Who may see a moment: everyone, or its author only. */
export type Visibility = 'open' | 'privacy'

/**
 * The lists of all open pages know the new visibility at once, and the former one again when the backend refuses. `tell`
 * reaches the moment's own page, unless that has closed.
 */
export async function setVisibility(
  id: Id,
  before: Visibility,
  chosen: Visibility,
  tell: (visibility: Visibility) => void,
): Promise<void> {
  function show(visibility: Visibility): void {
    useAppStore().setOpenPrivacyObj({ id, isPublic: visibility })
    tell(visibility)
  }
  show(chosen)
  try {
    await isPublic({ id, status: chosen === 'open' ? 1 : 0 })
  } catch (refusal) {
    show(before)
    handleErrorMessage(refusal)
  }
}

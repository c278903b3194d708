import type { Id } from '@/api/records/common'
import type { ChainRef } from '@/log/behaviorChain'
import { openPage } from '@/platform/navigation'
import { storage } from '@/store/storage'

/** What the editor reads first, and what the tag picker may have left there. */
const keys = {
  topic: { id: 'activeId', name: 'activeTagName', picked: 'activeTagId' },
  landmark: { id: 'globalLandId', name: 'globalLandTagName', picked: 'globalLandTagId' },
} as const

interface Subject {
  id: Id
  name: string | undefined
}

/** Opens the editor for a moment about a topic or a landmark. When it doesn't open, the next moment is not about it. */
export async function openMomentEditor(
  kind: keyof typeof keys,
  subject: Subject,
  chainRef?: ChainRef | null,
): Promise<void> {
  const { id, name, picked } = keys[kind]
  storage.remove(picked)
  storage.set(id, subject.id)
  storage.set(name, subject.name ?? '')
  if (await openPage('/pages/public/childIndex', { chainRef })) return
  storage.remove(id)
  storage.remove(name)
}

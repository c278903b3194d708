import { pageStack } from '@/platform/navigation'
import { holdsTyped } from '@/platform/typing'
import { holdsDraft } from './drafts'

/** The forms that their users have begun, perhaps without typing, and not left yet. */
export const begunForms = new Set<object>()

/** Whether the user would lose something if the app ended by itself, or left the page after a login that has run out. */
export const isWriting = (): boolean => begunForms.size > 0 || holdsTyped() || pageStack().some(holdsDraft)

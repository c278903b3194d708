import type { Id } from '@/api/records/common'
import { mayHaveWorked } from './errors'
import { listOf } from './listOf'

/**
 * Saves a form. The backend may have added its record although the answer was lost. The next try then looks for that
 * record and changes it, also when the user has corrected the form meanwhile, so that there are never two. For records
 * that can't be changed, like a comment, there is `sendOnce`.
 */
export function saveOnce<Form extends { id?: Id }, T extends { id: Id }>(
  save: (form: Form) => Promise<unknown>,
  list: () => Promise<{ data: T[] }>,
  isSame: (record: T, sent: Form) => boolean,
) {
  /** What was sent last without an answer. */
  let doubted: Form | undefined

  async function idOfAdded(sent: Form): Promise<Id | undefined> {
    return sent.id ?? listOf((await list()).data).find((record) => isSame(record, sent))?.id
  }

  return async (form: Form): Promise<void> => {
    const id = form.id ?? (doubted && (await idOfAdded(doubted)))
    const sent = id ? { ...form, id } : form
    try {
      await save(sent)
    } catch (failure) {
      if (mayHaveWorked(failure)) doubted = sent
      throw failure
    }
  }
}

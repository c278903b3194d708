import { mayHaveWorked } from './errors'

interface Sending<Sent, Stored extends Sent> {
  /** It differs when the user has corrected something. */
  content: string
  send: () => Promise<Sent>
  /** Finds what the backend has stored of this sending. */
  find: () => Promise<Stored | undefined>
  remove: (stored: Stored) => Promise<unknown>
}

/**
 * Sends what can't be changed once it is stored, like a comment; for other records there is `saveOnce`. The backend may
 * have stored it although the answer was lost. The next try then does not send the same content again, and corrected
 * content takes its place.
 */
export function sendOnce<Sent, Stored extends Sent>() {
  /** What was sent without an answer. */
  let doubted: Sending<Sent, Stored> | undefined

  return {
    async send(next: Sending<Sent, Stored>): Promise<Sent> {
      const stored = await doubted?.find()
      const isSame = doubted?.content === next.content
      if (stored && !isSame) await next.remove(stored)
      doubted = undefined
      if (stored && isSame) return stored
      try {
        return await next.send()
      } catch (failure) {
        if (mayHaveWorked(failure)) doubted = next
        throw failure
      }
    },

    /** For users who give up what they have sent. */
    async withdraw(): Promise<void> {
      const stored = await doubted?.find()
      if (stored) await doubted?.remove(stored)
      doubted = undefined
    },
  }
}

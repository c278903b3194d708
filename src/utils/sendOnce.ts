import { mayHaveWorked, OVER } from './errors'

interface Sending<Sent, Stored extends Sent> {
  /** It differs when the user has corrected something. */
  content: string
  send: () => Promise<Sent>
  /** Finds what the backend has stored of this sending. */
  find: () => Promise<Stored | undefined>
  /** Missing where users can't delete what they have sent. */
  remove?: (stored: Stored) => Promise<unknown>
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
      if (stored && !isSame) await next.remove?.(stored)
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
      if (stored) await doubted?.remove?.(stored)
      doubted = undefined
    },
  }
}

/**
 * Users may write the same words again, so an older comment must not be taken for the one that is sent. `find` finds only
 * what has come since `look`, and nothing when the list could not be read then: a comment may stand twice, but none is
 * lost. `read` answers the newest comments with the same words.
 */
export function newcomers<T>(read: (limit: number) => Promise<T[]>, isSame: (one: T, other: T) => boolean) {
  let older: T[] | undefined

  return {
    /** It reads further than `find`, since older comments move up when others are deleted. */
    async look(): Promise<void> {
      older = await read(20).catch((failure) => {
        if (failure === OVER) throw failure
        return undefined
      })
    },
    find: async (): Promise<T | undefined> =>
      older && (await read(10)).find((one) => !older?.some((other) => isSame(one, other))),
  }
}

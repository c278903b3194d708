const MINUTE = 60_000

/** As the backend writes times. The phone beside the sandbox reads them as its own. */
export const dateTime = (time: number): string =>
  new Date(time - new Date(time).getTimezoneOffset() * MINUTE).toISOString().slice(0, 19).replace('T', ' ')

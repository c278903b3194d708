const MINUTE = 60_000

/** A time as the backend writes it, in the time zone of this machine, which is also the app's. */
export const dateTime = (time: number): string =>
  new Date(time - new Date(time).getTimezoneOffset() * MINUTE).toISOString().slice(0, 19).replace('T', ' ')

/** The longest time in ms that a test waits for one thing to happen. Only a failing test waits that long. */
export const PATIENCE = Number(process.env.PATIENCE) || 60_000

/** How long a test waits, in ms, for one thing to happen. Only what will never happen takes that long. */
export const PATIENCE = Number(process.env.PATIENCE) || 60_000

/** What ought to be a list; anything else counts as an empty one. */
export const listOf = <T>(value: T[] | null | undefined): T[] => (Array.isArray(value) ? value : [])

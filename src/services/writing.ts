/** The forms that their users have begun and not left yet. */
export const begunForms = new Set<object>()

/** While a moment is being written or a form has begun, the app does not end by itself. */
export const isWriting = (): boolean => begunForms.size > 0

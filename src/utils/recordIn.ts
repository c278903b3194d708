/** The object in a JSON text, or null when the text holds none. */
export function recordIn<T extends object>(text: unknown): Partial<T> | null {
  if (typeof text !== 'string') return null
  try {
    const parsed: unknown = JSON.parse(text)
    return parsed && typeof parsed === 'object' ? parsed : null
  } catch {
    return null
  }
}

/** The keys of the platform's own entries begin with this; the app does not see these entries. */
export const OWN_PREFIX = 'platform/'

const LIMIT_KB = 5120
/** Entries that the browser refused to store. They last until the app ends. */
const refused = new Map<string, string>()

/** Some browsers store nothing, and throw as soon as a page looks for their storage. */
function browserStorage(): Storage | null {
  try {
    return localStorage
  } catch {
    return null
  }
}

function readText(key: string): string | null {
  return refused.get(key) ?? browserStorage()?.getItem(key) ?? null
}

/** Tells the key of each entry that another window of the app has changed; null when it has emptied the storage. */
export const onOtherWindow = (run: (key: string | null) => void): void =>
  addEventListener('storage', ({ key }) => run(key))

export const storage = {
  get<T = string>(key: string): T | '' {
    const text = readText(key)
    if (text === null) return ''
    try {
      return (JSON.parse(text) as T | null) ?? ''
    } catch {
      return text as T
    }
  },

  set(key: string, value: unknown): void {
    const text = JSON.stringify(value ?? null)
    try {
      localStorage.setItem(key, text)
      refused.delete(key)
    } catch (error) {
      refused.set(key, text)
      console.warn(`"${key}" is kept only until the app ends`, error)
    }
  },

  remove(key: string): void {
    refused.delete(key)
    browserStorage()?.removeItem(key)
  },

  /** Sizes in KB. */
  info(): { keys: string[]; currentSize: number; limitSize: number } {
    const keys = [...new Set([...Object.keys(browserStorage() ?? {}), ...refused.keys()])].filter(
      (key) => !key.startsWith(OWN_PREFIX),
    )
    const characters = keys.reduce((sum, key) => sum + key.length + (readText(key)?.length ?? 0), 0)
    return { keys, currentSize: Math.ceil((characters * 2) / 1024), limitSize: LIMIT_KB }
  },
}

/** Persistent storage. Texts are stored as they are, other values as JSON behind this prefix. */
const MARK = '\u0001json:'

/** In-memory fallback for values that could not be written. */
const unsaved = new Map<string, unknown>()

let onFull = () => {}
/** Registers a callback for the first failed write; later failures are not reported. */
export const whenStorageFull = (report: () => void) => (onFull = report)

/** False if the write failed: the value then lasts only while the app runs. */
export function setStorage(key: string, value: unknown) {
  try {
    localStorage.setItem(key, typeof value === 'string' ? value : MARK + JSON.stringify(value))
    unsaved.delete(key)
  } catch {
    if (!unsaved.size) onFull()
    unsaved.set(key, value)
  }
  return !unsaved.has(key)
}

export function getStorage(key: string): unknown {
  if (unsaved.has(key)) return unsaved.get(key)
  try {
    const stored = localStorage.getItem(key)
    if (!stored?.startsWith(MARK)) return stored ?? undefined
    return JSON.parse(stored.slice(MARK.length))
  } catch {
    return undefined
  }
}

export function removeStorage(key: string) {
  unsaved.delete(key)
  try {
    localStorage.removeItem(key)
  } catch {
    // Storage is unavailable, so there is nothing to remove.
  }
}

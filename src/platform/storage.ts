/** What the phone remembers across runs. Texts are kept as they are, everything else as marked JSON. */
const MARK = '\u0001json:'

/** Holds what the disk refused, so that the running app goes on with it. */
const unsaved = new Map<string, unknown>()

let onFull = () => {}
/** Reports the first refusal; the later ones change nothing for the user. */
export const whenStorageFull = (report: () => void) => (onFull = report)

/** False when the phone refused the value: it then lasts only while the app runs. */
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
    // Nothing is kept there either.
  }
}

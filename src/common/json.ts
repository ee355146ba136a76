/** Reads a value that may be JSON text, as fields of the backend and values stored by older versions are. Never fails. */
export function safeJsonParse<T>(value: unknown, fallback: T | null = null): T | null {
  if (value === undefined || value === null || value === '') return fallback
  if (typeof value !== 'string') return value as T
  try {
    return JSON.parse(value) as T
  } catch {
    return fallback
  }
}

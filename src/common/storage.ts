import { getStorage, removeStorage, setStorage } from '@/platform/storage'

export function setStore(key: string, value: unknown) {
  if (key) setStorage(key, typeof value === 'string' ? value : JSON.stringify(value))
}

/** As it is stored: all but texts come back as JSON text, for `safeJsonParse`. */
export const getStore = (key: string): unknown => (key ? getStorage(key) : undefined)

export function removeStore(key: string) {
  if (key) removeStorage(key)
}

/** Reads a stored value that may be JSON text. Never fails. */
export function safeJsonParse<T>(value: unknown, fallback: T | null = null): T | null {
  if (value === undefined || value === null || value === '') return fallback
  if (typeof value !== 'string') return value as T
  try {
    return JSON.parse(value) as T
  } catch {
    return fallback
  }
}

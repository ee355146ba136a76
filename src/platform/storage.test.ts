/*
 * Checks that values come back with their type intact, and that a refused write is kept in memory
 * until removed.
 */
import { expect, it, vi } from 'vitest'
import { getStorage, removeStorage, setStorage, whenStorageFull } from './storage'

// The text that looks like JSON must stay text, and the empty text must not become undefined.
it.each(['text', '{"a":1}', '', 7, true, null, { a: [1] }])('gives back %j as it was', (value) => {
  setStorage('key', value)
  expect(getStorage('key')).toEqual(value)
})

it('goes on with what a full storage refuses', () => {
  const report = vi.fn()
  whenStorageFull(report)
  const full = () => {
    throw new DOMException('full', 'QuotaExceededError')
  }
  // `getItem` finds nothing here, so the draft read back below can only come from memory.
  vi.stubGlobal('localStorage', { getItem: () => null, setItem: full, removeItem: () => {} })
  setStorage('draft', { text: '少辣' })
  expect(report).toHaveBeenCalledOnce()
  expect(getStorage('draft')).toEqual({ text: '少辣' })
  removeStorage('draft')
  expect(getStorage('draft')).toBeUndefined()
  vi.unstubAllGlobals()
})

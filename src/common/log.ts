import { config } from '@/common/config'
import { getStorage, setStorage } from '@/platform/storage'

const KEY = 'logs'
let entries: unknown[][] = []

function record(...args: unknown[]) {
  if (!config.logs) return
  entries.unshift(args)
  setStorage(KEY, entries)
}

/** Newest first, kept across runs, written only while the configuration's log flag is on. */
export const Log = {
  Log: record,
  Error: record,
  logsClear() {
    entries = []
  },
  start() {
    const stored = getStorage(KEY)
    if (Array.isArray(stored) && stored.length) entries = stored as unknown[][]
  },
}

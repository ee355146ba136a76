import { shallowRef } from 'vue'

/** A message that goes by itself. A newer one replaces it. */
export interface Notice {
  title: string
  icon: 'none' | 'success' | 'error'
  /** Blocks taps for a moment, to catch the second half of a double tap. */
  mask: boolean
}

export const notice = shallowRef<Notice>()
/** The text of the loading mask, which stands under any message and blocks taps and the back key. */
export const loading = shallowRef<{ title: string }>()
let timer: ReturnType<typeof setTimeout> | undefined

/** Long enough to read a short message, in milliseconds. */
const READING_TIME = 1000
/** Until then the page's own message stays, such as that an action has succeeded. */
let readableUntil = 0

interface ToastOptions {
  title: string
  icon?: Notice['icon']
  duration?: number
  mask?: boolean
}

export function showToast({ title, icon = 'none', duration = 1500, mask = false }: ToastOptions) {
  clearTimeout(timer)
  notice.value = title ? { title, icon, mask } : undefined
  readableUntil = mask ? Date.now() + READING_TIME : 0
  timer = setTimeout(hideToast, duration)
}

let pending: ReturnType<typeof setTimeout> | undefined

/**
 * Reports a failed request after `delay` milliseconds, unless `cancelPendingToast` is called first. An action is often
 * followed by a reading: if that fails, the user must still see that the action has succeeded.
 */
export function showFailure(options: ToastOptions, delay = 0) {
  const wait = Math.max(delay, readableUntil - Date.now())
  if (wait > 0) pending = setTimeout(() => showFailure(options), wait)
  else showToast(options)
}

/**
 * Lets the page's own message go as soon as it could be read: another action begins, and must not seem to have succeeded
 * already.
 */
export function retireToast() {
  if (!readableUntil) return
  clearTimeout(timer)
  timer = setTimeout(hideToast, readableUntil - Date.now())
}

export const cancelPendingToast = () => clearTimeout(pending)

export function hideToast() {
  notice.value = undefined
  readableUntil = 0
}

export function showLoading({ title = '加载中...' } = {}) {
  loading.value = { title }
}

/** Shows the loading mask. The returned function hides it, unless another one has replaced it since. */
export function showOwnLoading() {
  showLoading()
  const own = loading.value
  return () => {
    if (loading.value === own) hideLoading()
  }
}

export function hideLoading() {
  loading.value = undefined
}
